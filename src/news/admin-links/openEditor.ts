/** Opens the editor for pages and posts: a page of its own on phones, a layer above the page elsewhere. */
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import { pages } from "../../core/page/pages";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { tellOfLatePart } from "../../ui-kit/lazy/retries";

/** `options` say what to edit. */
export async function openEditor(options: object): Promise<void> {
  if (App.isMobile) {
    navigationMgr()?.goTo("/editor", { ...options });
    return;
  }
  try {
    const editor = await tellOfLatePart(pages().editor());
    // The press that opens the editor must not reach it.
    setTimeout(() => editor.show({ ...options }), 10);
  } catch (error) {
    defaultOnError(error);
  }
}
