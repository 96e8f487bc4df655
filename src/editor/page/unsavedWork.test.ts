/*
 * Checks who finds an unsaved text again, and where it is stored meanwhile. Each test starts with
 * empty local storage and one text by "anna", then switches users through signIn() and ends a
 * user's storage with ownDeviceStorage.close(), as a sign-out does. Between these steps it keeps,
 * drops and looks up texts for the same subject, "channel". Some tests also search the raw
 * storage, since a text that find() no longer returns could still lie there.
 */
import { beforeEach, expect, test } from "vitest";
import type { UserRecord } from "../../core/api/records";
import { authMgr } from "../../core/session/authMgr";
import { ownDeviceStorage } from "../../core/storage/ownDeviceStorage";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { yq } from "../../core/yq";
import { type UnsavedWork, unsavedWork } from "./unsavedWork";

yq._test = true;
/**
 * Replaces the session without closing the storage of the user before, so it stands for a change
 * of user and not for a sign-out.
 */
const signIn = (id: string) => authMgr.takeSession({ sessionID: `of ${id}`, user: { id } as UserRecord });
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
  // Dropping an id that was not kept must leave the others as they are.
  unsavedWork.drop("third tab");
  // The newest text stands first, so the second tab wins until its text is dropped.
  expect(await unsavedWork.find("channel")).toMatchObject({ id: "second tab" });
  unsavedWork.drop("second tab");
  expect(await unsavedWork.find("channel")).toEqual(write("first tab", "One"));
});

test("texts are for their author only, and go with the sign-out", async () => {
  signIn("ben");
  expect(await unsavedWork.find("channel")).toBeUndefined();
  // Ben's call sees just his own texts, so Anna's survives although the id matches.
  unsavedWork.drop("first tab");
  signIn("anna");
  expect(await unsavedWork.find("channel")).toBeDefined();
  ownDeviceStorage.close("anna");
  expect(JSON.stringify(localStorage)).not.toContain("One");
});

test("texts wait for their author while others sign in, write and sign out", async () => {
  signIn("ben");
  unsavedWork.keep(write("third tab", "Three"));
  ownDeviceStorage.close("ben");
  signIn("anna");
  expect(await unsavedWork.find("channel")).toEqual(write("first tab", "One"));
});

test("a text that an older version kept is found", async () => {
  // The older form is one entry with an owner and a list of works. Ben writes before Anna returns,
  // which must not overwrite her part of it.
  PrefixedStorage.setItem("unsavedWork", { owner: "anna", works: [write("old", "Old")] });
  signIn("ben");
  unsavedWork.keep(write("new", "New"));
  signIn("anna");
  expect(await unsavedWork.find("channel")).toEqual(write("old", "Old"));
});

test.each([
  ["has not noticed", () => {}],
  ["has noticed", () => authMgr.takeSession({})],
])("after a sign-out in another tab, a text lives in this one, which %s", async (_what, notice) => {
  // These two lines do what another tab does on signing out: Anna's storage is closed and the
  // stored session is gone. In the first case authMgr here still has her as the user, in the
  // second it has nobody.
  ownDeviceStorage.close("anna");
  PrefixedStorage.setItem("sessionInfo", null);
  notice();
  unsavedWork.keep(write("first tab", "One more"));
  // Covers both the text from beforeEach and the new one, as "One more" contains "One" too.
  expect(JSON.stringify(localStorage)).not.toContain("One");
  signIn("anna");
  expect(await unsavedWork.find("channel")).toEqual(write("first tab", "One more"));
  ownDeviceStorage.close("anna");
  signIn("ben");
  expect(await unsavedWork.find("channel")).toBeUndefined();
  // The text that was held in this tab must be gone for the next user, not just hidden from
  // find().
  expect(JSON.stringify(sessionStorage)).not.toContain("One");
});
