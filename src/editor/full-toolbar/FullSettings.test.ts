/*
 * Runs the toolbar and the news import in the document, with API calls replaced by mocks, and
 * works them through clicks and input events as a user would. open builds a Toolbar outside client
 * mode and appends it; find then waits until an element turns up, and press and type build on
 * that. The toolbar is kept in a shared variable, so that it is disposed of after a test even if
 * the test fails.
 */
import { afterEach, expect, test, vi } from "vitest";
import { api } from "../../core/api/api";
import type { Channel, Post } from "../../core/api/records";
import { PluginInstallationsClient } from "../../core/installations/PluginInstallationsClient";
import { Toolbar } from "../toolbar/Toolbar";
import type { ToolbarHost } from "../toolbar/ToolbarHost";
// The settings wait for it.
import "./FullSettings";
import { openNewsImport } from "./NewsImport";

const channel = { id: "c", contentType: "updates" } as Channel;
const draft = { id: "p", channelID: "c", channel, updated: "2026-02-01T00:00:00Z" } as Post;

let toolbar: Toolbar | undefined;
afterEach(() => toolbar?.dispose());

function open(host: ToolbarHost = {}): Toolbar {
  toolbar = new Toolbar();
  toolbar._clientMode = false;
  toolbar.update(draft, host);
  document.body.append(toolbar.getWidget());
  return toolbar;
}

const find = <E extends HTMLElement>(selector: string) =>
  vi.waitFor(() => {
    const element = document.querySelector<E>(selector);
    // waitFor calls again as long as this throws; after its time limit the selector becomes the
    // error's message.
    if (!element) throw new Error(selector);
    return element;
  });
const press = async (selector: string) => (await find(selector)).click();

async function type(selector: string, text: string): Promise<HTMLInputElement> {
  const field = await find<HTMLInputElement>(selector);
  // As the browser does it, behind the component's back.
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, "value")?.set?.call(field, text);
  field.dispatchEvent(new Event("input", { bubbles: true }));
  // React listens to focusout for onBlur, so this counts as leaving the field.
  field.dispatchEvent(new Event("focusout", { bubbles: true }));
  return field;
}

test("a draft that is moved with unsaved changes stays a draft", async () => {
  const other = { ...channel, id: "other" };
  vi.spyOn(PluginInstallationsClient.prototype, "getInstallations").mockResolvedValue({ data: [other] });
  const update = vi.spyOn(api, "updateArticle").mockResolvedValue(draft);
  const save = vi.fn();
  open({ save, hasChanged: () => true });
  await press(".toolbar-widget > .light");
  await press(".ok-button:not([disabled])");
  await vi.waitFor(() => expect(update).toHaveBeenCalledWith("p", { channelID: "other" }));
  // The second argument of save holds the settings; publish must be absent from them.
  expect(save.mock.lastCall?.[1]).not.toHaveProperty("publish");
});

test("a time that is too early gives way to the one that counts, as often as it is typed", async () => {
  const { settings } = open();
  const publish = new Date(new Date().getFullYear() + 1, 4, 4, 10, 30);
  toolbar?.update(draft, {}, { ...settings, scheduling: { publish, unpublish: publish } });
  // 10:31 is one minute after the publication at 10:30. The corrected value is the same each time,
  // so the field has to go back to it even when the result equals the former one.
  for (const time of ["09:00", "08:00", ""]) {
    const field = await type(".plan-unpublish [type=time]", time);
    await vi.waitFor(() => expect(field.value).toBe("10:31"));
  }
});

test("while another web page is looked up, the former one cannot be imported", async () => {
  const call = vi.spyOn(api, "call").mockResolvedValueOnce({ url: "https://a.example", title: "A" });
  openNewsImport(vi.fn());
  await type(".news-import [type=url]", "https://a.example");
  await find(".news-import .ok-button:not([disabled])");
  // Never settles, so the lookup is still running when the button is checked.
  call.mockReturnValueOnce(new Promise(() => undefined) as never);
  await type(".news-import [type=url]", "https://b.example");
  await find(".news-import .ok-button[disabled]");
});
