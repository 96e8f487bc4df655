/*
 * Shows a row of buttons, each of which opens one sample dialog. A sample is either plain options,
 * from which a press builds a new `Dialog`, or a function, for samples that must build something
 * at each press or go on working with the open dialog. Timers of 1.5 seconds stand in for loading
 * and saving.
 */
import { Spinner } from "../spinner/Spinner";
import { Dialog } from "./Dialog";
import type { DialogItem, DialogOptions } from "./DialogOptions";

export const title = "Dialogs";

const text =
  "<p>The post disappears for <strong>all 2,418 readers</strong>. You can publish it again later.</p>";
const items: DialogItem[] = [
  { id: "edit", text: "Edit comment" },
  { id: "report", text: "Report to the editors" },
  { id: "delete", text: "Delete comment" },
];

/**
 * The input sits inside its label, which ties the two together without an id.
 */
function createForm(): HTMLElement {
  const label = document.createElement("label");
  label.append("Type DELETE to confirm", document.createElement("input"));
  return label;
}

function showLoadingList(): void {
  const row = document.createElement("div");
  new Spinner({ parent: row });
  const dialog = new Dialog({
    type: "select",
    headline: "Choose a channel",
    items: [{ id: "loading", el: row }],
  });
  // `renderListItems` replaces the whole list, and the row with the spinner goes with it.
  setTimeout(() => dialog.renderListItems(items), 1500);
}

function showSaving(): void {
  // With `autoHide` false neither button closes the dialog by itself, so both handlers must. They
  // may refer to `dialog` because they run only on a press, after the constructor has returned.
  const dialog = new Dialog(
    { type: "confirm", headline: "Publish post?", content: text, okButtonText: "Publish", autoHide: false },
    () => {
      dialog.okButtonLoading(true, "Publishing ...");
      setTimeout(() => dialog.hide(), 1500);
    },
    () => dialog.hide(),
  );
}

const examples: Record<string, DialogOptions | (() => unknown)> = {
  Confirm: { type: "confirm", headline: "Unpublish post?", content: text, okButtonText: "Unpublish" },
  Destroy: {
    type: "confirm",
    headline: "Beitrag unwiderruflich löschen?",
    content: text,
    okButtonText: "Unwiderruflich löschen",
    cancelButtonText: "Beitrag doch behalten",
    okButtonClass: "negative",
  },
  Alert: { type: "alert", headline: "Welcome!", content: "<p>You are signed in.</p>" },
  Select: { type: "select", headline: "Comment", items },
  "Loading list": showLoadingList,
  Saving: showSaving,
  // A function, so that each opening gets a fresh form. An element kept in the options would come
  // back with what was typed before.
  Form: () => new Dialog({ type: "confirm", headline: "Delete account", content: createForm() }),
  Long: {
    type: "alert",
    headline: "Terms of use",
    content: `<p>${"Everybody may read, discuss and share what is published here. ".repeat(60)}</p>`,
    cssClass: "wide",
    fullCoverWithLogo: true,
  },
};

export default function Dialogs() {
  return (
    <div className="kit-row">
      {Object.entries(examples).map(([name, example]) => (
        <button
          key={name}
          type="button"
          className="button"
          onClick={() => (typeof example === "function" ? example() : new Dialog(example))}
        >
          {name}
        </button>
      ))}
    </div>
  );
}
