/** What the editor asks before it does something that others notice. */
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { yq } from "../../core/yq";
import { Dialog } from "../../ui-kit/dialog/Dialog";
import { DomUtil } from "../../ui-kit/dom/DomUtil";
import "./outdated-warning.css";

type OnConfirm = () => unknown;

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
  new Dialog(options, onConfirm);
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
  new Dialog(options, onConfirm);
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
  new Dialog(options, onConfirm);
}

export type OutdatedAnswer = "cancel" | "refresh" | "save";

/** Somebody else has changed what is edited. Only a save can be what the user wants to do in spite of it. */
export function askAboutOutdatedContent(canSave: boolean): Promise<OutdatedAnswer> {
  const text = (key: string) => i18n.get(`editor.outdated.confirm.${key}`);
  const answers: OutdatedAnswer[] = ["cancel", "refresh", ...(canSave ? ["save" as const] : [])];
  const content = DomUtil.createEl("div");
  DomUtil.createEl("p", null, null, null, content).append(text("content.header"));
  const list = DomUtil.createEl("ul", "outdated-answers", null, null, content);
  for (const answer of answers) {
    DomUtil.createEl("li", null, null, null, list).append(text(`content.item.${answer}`));
  }
  const occasion = canSave ? "on-save" : "on-app-resume";
  return new Promise((resolve) => {
    new Dialog(
      {
        type: "select",
        cssClass: `outdated-editor-warning ${occasion} ${bottomClass()}`,
        headline: text(`title.${occasion}`),
        content,
        items: answers.map((id) => ({ id, text: text(`action.${id}`) })),
        // After the answer, if there was one.
        onHide: () => resolve("cancel"),
      },
      (_event, id) => resolve(id as OutdatedAnswer),
    );
  });
}
