/** Asks for the name of an anchor. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { i18n } from "../../../core/i18n/i18n";
import { Dialog } from "../../../ui-kit/dialog/Dialog";
import { renderInto, unmountSafely } from "../../../ui-kit/dom/renderToFragment";
import { ConfigInputOption, useConfigRow } from "../../../ui-kit/form-kit/ConfigInputOption";
import { AnchorLinkField } from "./AnchorLinkField";

interface AnchorDialog {
  isEdit: boolean;
  id: string;
  urlPrefix: string;
  /** Names that the text has already. */
  taken: string[];
  onSubmit: (id: string) => void;
}

const text = (key: string) => i18n.get(`editor.field.rich-text.plugin.anchor.${key}`);

/**
 * The form and the dialog share no state of their own: each change in the form passes through
 * "change", which keeps the latest name for onSubmit and switches the OK button.
 */
export function openAnchorDialog({ isEdit, id, urlPrefix, taken, onSubmit }: AnchorDialog): void {
  const content = document.createElement("div");
  let current = id;
  const options = {
    type: "confirm",
    headline: text(isEdit ? "title.edit" : "title.add"),
    content,
    okButtonText: text("ok"),
    cancelButtonText: text("cancel"),
    // The form is a React tree inside a dialog that is not, so it has to be unmounted when the
    // dialog goes.
    onHide: () => unmountSafely(content),
  } as const;
  // It uses "dialog", which is declared further down. That works because the form calls it only on
  // input, not while it is first rendered.
  const change = (changed: string) => {
    current = changed;
    if (isValid(changed, taken)) dialog.enableOkButton();
    else dialog.disableOkButton();
  };
  renderInto(content, <AnchorForm {...{ id, urlPrefix, taken }} onChange={change} />);
  const dialog = new Dialog(options, () => onSubmit(current));
  // Sets the OK button for the first name: a suggestion that is empty or already taken cannot be
  // confirmed until it is changed.
  change(id);
}

/** As part of an address it needs no escaping. */
const isValid = (id: string, taken: string[]) => /^[\w-]+$/.test(id) && !taken.includes(id);

type AnchorFormProps = Pick<AnchorDialog, "id" | "urlPrefix" | "taken"> & { onChange: (id: string) => void };

function AnchorForm({ id: initialId, urlPrefix, taken, onChange }: AnchorFormProps): ReactNode {
  const t = useTranslate();
  const [id, setId] = useState(initialId);
  const change = (typed: string) => {
    // Blanks at either end are dropped and those within become hyphens, so "our team" turns into
    // "our-team". Other characters stay as typed and are left to isValid.
    const changed = typed.trim().replace(/\s+/g, "-");
    setId(changed);
    // The dialog gets the same cleaned name as the input, so what is confirmed is what is seen.
    onChange(changed);
  };
  // An empty name is not marked as invalid, yet it can be neither confirmed nor copied, since
  // isValid asks for at least one character.
  return (
    <>
      <ConfigInputOption label={t("editor.field.rich-text.plugin.anchor.name")} twoLines>
        <NameInput id={id} isInvalid={id !== "" && !isValid(id, taken)} onChange={change} />
      </ConfigInputOption>
      <AnchorLinkField urlPrefix={urlPrefix} id={id} disabled={!isValid(id, taken)} />
    </>
  );
}

interface NameInputProps {
  id: string;
  isInvalid: boolean;
  onChange: (id: string) => void;
}

function NameInput({ id, isInvalid, onChange }: NameInputProps): ReactNode {
  // The id comes from the surrounding row, so the input has to be rendered inside a
  // ConfigInputOption.
  const { fieldId } = useConfigRow();
  const change = (event: { target: HTMLInputElement }) => onChange(event.target.value);
  return <input id={fieldId} value={id} aria-invalid={isInvalid} onChange={change} />;
}
