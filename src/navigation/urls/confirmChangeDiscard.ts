/** Asks whether unsaved changes may be lost. */
import { wait } from "../../core/common/debounce";
import { i18n } from "../../core/i18n/i18n";

/** Keeps the dialog's own steps in the history apart from those of the navigation. */
const PAUSE = 50;

/** A question that is still to come. The next one takes its place. */
let coming: { onKeep?: () => void } | undefined;

export async function confirmChangeDiscard(onDiscard?: () => void, onKeep?: () => void): Promise<void> {
  const question = { onKeep };
  coming?.onKeep?.();
  coming = question;
  const { Dialog } = await import("../../ui-kit/dialog/Dialog");
  await wait(PAUSE);
  if (coming !== question) return;
  coming = undefined;
  const text = (name: string) => i18n.get(`dialog.discard.${name}`);
  const later = (callback?: () => void) => () => void setTimeout(() => callback?.(), PAUSE);
  new Dialog(
    {
      type: "confirm",
      cssClass: "wide",
      headline: text("headline"),
      content: text("content"),
      okButtonText: text("ok"),
      cancelButtonText: text("cancel"),
      okButtonClass: "negative",
    },
    later(onDiscard),
    later(onKeep),
  );
}
