/** What the editor asks before it does something that others notice. */
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { yq } from "../../core/yq";
import { Dialog } from "../../ui-kit/dialog/Dialog";
import {
  type OutdatedAnswer,
  outdatedContentDialogContent,
  outdatedContentDialogSaveItems,
  outdatedContentDialogSavePostRender,
} from "../util/outdatedContent";

type OnConfirm = () => unknown;

/** Once the question has given the focus back: after a failure the keyboard goes on there. */
const afterwards = (onConfirm: OnConfirm) => () => queueMicrotask(onConfirm);

const bottomClass = () => (yq.minimalUI ? "bottom-dialog" : "");

export function confirmNotifications(channels: string, onConfirm: OnConfirm): void {
  const kind = channels.includes(",") ? "both" : channels;
  const options = {
    type: "confirm",
    cssClass: bottomClass(),
    headline: i18n.get("editor.notification.title"),
    content: i18n.get(`editor.notification.confirm.${kind}`),
    cancelButtonText: i18n.get("editor.notification.cancel"),
    okButtonText: i18n.get("editor.notification.confirm.send"),
  } as const;
  new Dialog(options, afterwards(onConfirm));
}

export function confirmUnpublishing(onConfirm: OnConfirm): void {
  const text = (key: string) => i18n.get(`editor.toolbar.postoptions.${key}`);
  const options = {
    type: "confirm",
    headline: text("unpublish"),
    content: text("unpublish.warning"),
    okButtonText: text("unpublish.short"),
    okButtonClass: "negative",
    cancelButtonText: text("cancel"),
  } as const;
  new Dialog(options, afterwards(onConfirm));
}

/** Where there is a trash, a deleted post can still be found. */
export function getDeleteTexts() {
  const keys = authMgr.canAccessTrash()
    ? ["trash.delete", "posts.trash.headline", "posts.trash.text", "posts.trash.ok", "posts.trash.cancel"]
    : ["delete", "delete", "delete.warning", "delete.short", "cancel"].map(
        (key) => `editor.toolbar.postoptions.${key}`,
      );
  const [label = "", headline, content, ok, cancel] = keys.map((key) => i18n.get(key));
  return { label, headline, content, ok, cancel };
}

export function confirmDeletion(onConfirm: OnConfirm): void {
  const { headline, content, ok, cancel } = getDeleteTexts();
  const options = {
    type: "confirm",
    headline,
    content,
    okButtonText: ok,
    okButtonClass: "negative",
    cancelButtonText: cancel,
  } as const;
  new Dialog(options, afterwards(onConfirm));
}

/** Somebody else has changed what is edited. Only a save can be what the user wants to do in spite of it. */
export function askAboutOutdatedContent(isSaving: boolean): Promise<OutdatedAnswer> {
  const text = (key: string) => i18n.get(`editor.outdated.confirm.${key}`);
  const occasion = isSaving ? "on-save" : "on-app-resume";
  return new Promise((resolve) => {
    const common = {
      cssClass: `outdated-editor-warning ${occasion} ${bottomClass()}`,
      headline: text(`title.${occasion}`),
      // After the answer, if there was one.
      onHide: () => resolve("cancel"),
    };
    if (isSaving) {
      const items = outdatedContentDialogSaveItems();
      const answer = (_event: Event, id?: string) => resolve(id as OutdatedAnswer);
      outdatedContentDialogSavePostRender(new Dialog({ ...common, type: "select", items }, answer));
      return;
    }
    const options = {
      ...common,
      type: "confirm",
      content: outdatedContentDialogContent(),
      cancelButtonText: text("action.cancel"),
      okButtonText: text("action.refresh"),
      okButtonClass: "negative",
    } as const;
    new Dialog(options, () => resolve("refresh"));
  });
}
