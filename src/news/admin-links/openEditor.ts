/** Opens the editor for pages and posts: a page of its own on phones, a layer above the page elsewhere. */
import { askAhead } from "../../core/api/askedAhead";
import { path } from "../../core/api/path";
import type { Id } from "../../core/api/records";
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import { pages } from "../../core/page/pages";
import { openLate } from "../../ui-kit/lazy/openLate";

/** `options` say what to edit. */
export async function openEditor(options: { channelID?: Id; postID?: Id }): Promise<void> {
  const { channelID, postID } = options;
  // What may be written there comes while the editor's code does.
  if (channelID && !postID) askAhead({ endpoint: path`/api/installations/${channelID}` });
  if (App.isMobile) {
    navigationMgr()?.goTo("/editor", { ...options });
    return;
  }
  // The press that opens the editor must not reach it.
  await openLate(pages().editor, (editor) => setTimeout(() => editor.show({ ...options }), 10));
}
