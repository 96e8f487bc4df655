/*
 * Takes the one shared store through a failed first load, a menu change and a later failure. The
 * steps depend on their order, as each starts from the links that the one before has left.
 */
import { expect, test, vi } from "vitest";
import { MenuClient } from "../../core/menu/MenuClient";
import { authMgr } from "../../core/session/authMgr";
import { yq } from "../../core/yq";
import { QuickLinksStore } from "./QuickLinksStore";

yq._test = true;

test("the links follow the menu, and a failure leaves them as they were", async () => {
  const get = vi.spyOn(MenuClient.prototype, "get").mockRejectedValueOnce(new Error("offline"));
  const onChange = vi.fn();
  const ids = () => QuickLinksStore.getQuicklinks()?.map(({ id }) => id);
  expect(ids()).toBeUndefined();
  await QuickLinksStore.fetchQuicklinks();
  // With no former links to fall back on, a failed first load still turns undefined into an empty
  // list.
  expect(ids()).toEqual([]);

  QuickLinksStore.on("quicklinksChanged", onChange);
  authMgr.emit("menuChanged", []);
  expect(get).toHaveBeenCalledTimes(1);
  vi.spyOn(authMgr, "isOlderThanMenu").mockReturnValue(true);
  vi.spyOn(authMgr, "hasUser").mockReturnValue(true);
  get.mockResolvedValueOnce({ data: [{ id: "chat", nodeType: "folder" }] });
  authMgr.emit("menuChanged", []);
  await vi.waitFor(() => expect(onChange).toHaveBeenCalled());
  expect(ids()).toEqual(["chat"]);

  // The raw nodes of the present links stand in for the lost answer.
  get.mockRejectedValueOnce(new Error("offline"));
  await QuickLinksStore.fetchQuicklinks();
  expect(ids()).toEqual(["chat"]);
});
