import { beforeEach, expect, test, vi } from "vitest";
import { authMgr } from "../../core/session/authMgr";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { yq } from "../../core/yq";
import { type UnsavedWork, unsavedWork } from "./unsavedWork";

yq._test = true;
const signIn = (id: string) => vi.spyOn(authMgr, "getUserId").mockReturnValue(id);
const write = (id: string, title: string): UnsavedWork => ({
  id,
  subject: "channel",
  contents: { en_US: { title } },
});

beforeEach(() => {
  localStorage.clear();
  signIn("anna");
  unsavedWork.keep(write("first tab", "One"));
});

test("two tabs that write for the same channel leave each other's texts alone", async () => {
  unsavedWork.keep(write("second tab", "Two"));
  unsavedWork.drop("third tab");
  expect(await unsavedWork.find("channel")).toMatchObject({ id: "second tab" });
  unsavedWork.drop("second tab");
  expect(await unsavedWork.find("channel")).toEqual(write("first tab", "One"));
});

test("texts are for their author only, and go with the sign-out", async () => {
  signIn("ben");
  expect(await unsavedWork.find("channel")).toBeUndefined();
  unsavedWork.drop("first tab");
  signIn("anna");
  expect(await unsavedWork.find("channel")).toBeDefined();
  PrefixedStorage.clearPersonal();
  expect(JSON.stringify(localStorage)).not.toContain("One");
});

test("who has signed out in another tab and goes on writing here finds the text again", async () => {
  PrefixedStorage.clearPersonal();
  vi.spyOn(authMgr, "getUserId").mockReturnValue(undefined);
  unsavedWork.keep(write("first tab", "One more"));
  signIn("anna");
  expect(await unsavedWork.find("channel")).toEqual(write("first tab", "One more"));
});
