/** Tells whether somebody else has changed what is edited, and how the user can answer to that. */
import type { Installation, Iso, Post } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import type { Dialog } from "../../ui-kit/dialog/Dialog";
import type { DialogItem } from "../../ui-kit/dialog/DialogOptions";
import { createElement } from "../../ui-kit/dom/createElement";
import "./outdated-content.css";

/** What code from outside knows of an editor. */
export interface EditorState {
  /**
   * Marks a post that exists already: without it, `isOutdatedContent` answers false, whatever the
   * times are. `_installationID` does the same for a page.
   */
  _postID?: string;
  _postData?: Partial<Post>;
  _installationID?: string;
  _installationData?: Partial<Installation>;
}

export type OutdatedAnswer = "cancel" | "refresh" | "save";

const text = (key: string) => i18n.get(`editor.outdated.confirm.${key}`);

/** The server's times are in order as texts, too. */
export const isNewer = (latest?: Iso, stored: Iso = ""): boolean => latest !== undefined && latest > stored;

/**
 * Anything but a post is read from the installation. A missing state and missing data both give
 * null, so callers have one empty case to handle.
 */
export const getDataByContentType = (contentType: "post" | "page", state?: EditorState | null) =>
  (contentType === "post" ? state?._postData : state?._installationData) ?? null;

/**
 * With a stored "2026-01" and a latest "2026-02" the answer is true; with equal times it is false,
 * as only a strictly later text counts as newer.
 */
export function isOutdatedContent(
  contentType: "post" | "page",
  state: EditorState,
  latest?: EditorState | null,
): boolean {
  const isExisting = contentType === "post" ? state._postID : state._installationID;
  // The order matters: the latest state comes first, the editor's own second. A missing `updated`
  // stays undefined here. `isNewer` then takes it for "" on the stored side, which is older than
  // any time, but answers false when the latest one lacks it.
  const [newest, stored] = [latest, state].map((one) => getDataByContentType(contentType, one)?.updated);
  return Boolean(isExisting) && isNewer(newest, stored);
}

/** What the answers mean. */
export function outdatedContentDialogContent(withSave = false): HTMLElement {
  const answers: OutdatedAnswer[] = ["cancel", "refresh", ...(withSave ? ["save" as const] : [])];
  const items = answers.map((answer) => createElement("li", "", text(`content.item.${answer}`)));
  return createElement(
    "div",
    withSave ? "content" : "",
    createElement("p", "", text("content.header")),
    createElement("ul", "outdated-answers", ...items),
  );
}

/**
 * The ids are the same words as the answers explained in `outdatedContentDialogContent`, and each
 * one also picks its text and its class, such as `action-save`.
 */
export const outdatedContentDialogSaveItems = (): DialogItem[] =>
  (["cancel", "refresh", "save"] satisfies OutdatedAnswer[]).map((id) => ({
    id,
    el: createElement("span", `action-${id}`, text(`action.${id}`)),
  }));

/**
 * Works on a dialog that is already rendered, since it looks for its heading and list. Where one
 * of them is missing, that step is skipped.
 */
export function outdatedContentDialogSavePostRender(dialog?: Dialog): void {
  dialog?.widget.querySelector("h3")?.after(outdatedContentDialogContent(true));
  dialog?.widget.querySelector(".ma-list")?.classList.replace("ma-list", "ma-list-buttons");
}
