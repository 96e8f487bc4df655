/** The editor's small operations as code from outside finds them: `quillmere.editor.util`. */
import type { Channel, Localized, Post } from "../../core/api/records";
import { razo } from "../../core/razo";
import {
  removeElementOnConfirm,
  updateContentBlocksRenderingCounter,
} from "../../content/blocks/base/contentEditor";
import { extractWidgetType } from "../../content/widgets/placeholder";
import { readField } from "../fields/readField";
import {
  computeToolbarHeight,
  createBookmark,
  getUndoLevelContent,
  scrollToNode,
  scrollToSelection,
} from "./caret";
import {
  getDataByContentType,
  isOutdatedContent,
  outdatedContentDialogContent,
  outdatedContentDialogSaveItems,
  outdatedContentDialogSavePostRender,
} from "./outdatedContent";

/**
 * The module is imported by the first bulk action, not together with this object. Later calls get
 * the same module again. If the import fails, the promise of the called function rejects and
 * `onDone` is not called from here.
 */
const bulkActions = () => import("../full-toolbar/bulkActions");

type OnDone = (error?: unknown) => unknown;

export const editorUtil = {
  // Takes the slug first, while `readField` takes the contents first, so the two can't be
  // exchanged for one another.
  getContentsBySlug: (slug: string, contents: Localized<Record<string, unknown> | null>) =>
    readField(contents, slug),
  extractWidgetType,
  scrollToSelection,
  scrollToNode,
  computeToolbarHeight,
  createBookmark,
  getUndoLevelContent,
  isOutdatedContent,
  getDataByContentType,
  outdatedContentDialogContent,
  outdatedContentDialogSaveItems,
  outdatedContentDialogSavePostRender,
  updateContentBlocksRenderingCounter,
  removeElementOnConfirm,

  publishPosts: async (posts: Post[], channel: Channel, onDone?: OnDone) =>
    (await bulkActions()).publishPosts(posts, channel, onDone),
  unpublishPosts: async (posts: Post[], onDone?: OnDone) =>
    (await bulkActions()).unpublishPosts(posts, onDone),
  deletePosts: async (posts: Post[], onDone?: OnDone) => (await bulkActions()).deletePosts(posts, onDone),
  // `before` is only handed on, like `onDone`: nothing here waits for its answer or acts on it.
  copyPosts: async (posts: Post[], channel: Channel, onDone?: OnDone, before?: () => Promise<boolean>) =>
    (await bulkActions()).copyPosts(posts, channel, onDone, before),
  movePosts: async (posts: Post[], channel: Channel, onDone?: OnDone, before?: () => Promise<boolean>) =>
    (await bulkActions()).movePosts(posts, channel, onDone, before),
};

// Code that finds the object by this name does so at run time. A renamed key or a changed order of
// parameters therefore breaks it without an error from the type check.
razo.setModule("quillmere.editor.util", editorUtil);
