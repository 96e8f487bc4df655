/** Deletes the account of whoever writes out that this is wanted. */
import { api } from "../../../core/api/api";
import { inTime } from "../../../core/api/inTime";
import { App } from "../../../core/config/App";
import { i18n } from "../../../core/i18n/i18n";
import { ActivityTracker } from "../../../core/reporting/ActivityTracker";
import { yq } from "../../../core/yq";
import { Dialog } from "../../../ui-kit/dialog/Dialog";
import { createElement } from "../../../ui-kit/dom/createElement";
import { highlight } from "../../../ui-kit/dom/highlight";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { htmlFragment } from "../../../ui-kit/html/writeHtml";
import { sanitize } from "../../../ui-kit/html/sanitize";
import "../settings.css";

const text = (name: string) => i18n.get(`settings.account.delete.${name}`);

/**
 * Opens a dialog with a text field. Confirming it compares the entry with the expected phrase and
 * either hands the dialog to `remove` or points to the field, leaving the dialog open for another
 * try.
 */
export function deleteAccount(): void {
  // Comes first, so that in simulated mode neither the dialog opens nor an attempt is tracked.
  if (yq.simulated) {
    defaultOnError({ type: "callNotAllowedInSimulatedMode" });
    return;
  }
  ActivityTracker.trackActivity("DELETE_ACCOUNT", { type: "attempted" });
  const field = document.createElement("input");
  // Must be set before `withLabel` runs, which copies it to the label's `htmlFor`.
  field.id = "deleteAccountTextField";
  field.placeholder = text("placeholder");
  field.setAttribute("aria-label", text("placeholder"));
  field.autocomplete = "off";
  const dialog = new Dialog(
    {
      type: "confirm",
      cssClass: "delete-account",
      headline: text("headline"),
      content: withLabel(field),
      cancelButtonText: text("cancel"),
      okButtonText: text("ok"),
      okButtonClass: "negative",
      nativeUI: false,
      autoHide: false,
    },
    () => {
      // The placeholder doubles as the phrase to write, in the language of the user. The
      // comparison is exact: a different case or a trailing space counts as wrong.
      if (field.value === text("placeholder")) void remove(dialog);
      else highlight(field);
    },
  );
}

function withLabel(field: HTMLInputElement): HTMLElement {
  const label = document.createElement("label");
  label.htmlFor = field.id;
  const explanation = i18n.get("settings.account.delete.text", [text("placeholder"), text("ok")]);
  label.append(htmlFragment(sanitize(explanation)));
  return createElement("div", "", label, field);
}

/**
 * A failure is reported and gives the button back for another try. After a success the button is
 * left in its loading state.
 */
async function remove(dialog: Dialog): Promise<void> {
  dialog.okButtonLoading(true, App.isCompact ? undefined : text("loading"));
  // Tracked before the request, so it counts confirmed deletions, including those whose request
  // then fails.
  ActivityTracker.trackActivity("DELETE_ACCOUNT", { type: "finished" });
  try {
    await inTime(api.deleteAccount());
  } catch (error) {
    defaultOnError(error);
    dialog.okButtonLoading(false);
  }
}
