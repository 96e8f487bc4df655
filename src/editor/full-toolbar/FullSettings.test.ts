import { expect, test, vi } from "vitest";
import { api } from "../../core/api/api";
import type { Channel, Post } from "../../core/api/records";
import { PluginInstallationsClient } from "../../core/installations/PluginInstallationsClient";
import { Toolbar } from "../toolbar/Toolbar";
// The settings wait for it.
import "./FullSettings";

const channel = { id: "c", contentType: "updates" } as Channel;
const draft = { id: "p", channelID: "c", channel, updated: "2026-02-01T00:00:00Z" } as Post;

test("a draft that is moved with unsaved changes stays a draft", async () => {
  const other = { ...channel, id: "other" };
  vi.spyOn(PluginInstallationsClient.prototype, "getInstallations").mockResolvedValue({ data: [other] });
  const update = vi.spyOn(api, "updateArticle").mockResolvedValue(draft);
  const save = vi.fn();
  const toolbar = new Toolbar();
  toolbar._clientMode = false;
  toolbar.update(draft, { save, hasChanged: () => true });
  document.body.append(toolbar.getWidget());
  const press = (selector: string) =>
    vi.waitFor(() => {
      const button = document.querySelector<HTMLElement>(selector);
      expect(button).not.toBeNull();
      button?.click();
    });
  await press(".toolbar-widget > .light");
  await press(".ok-button");
  await vi.waitFor(() => expect(update).toHaveBeenCalledWith("p", { channelID: "other" }));
  expect(save.mock.lastCall?.[1]).not.toHaveProperty("publish");
  toolbar.dispose();
});
