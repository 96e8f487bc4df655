/*
 * Lays out the buttons for comparison, in one row without flavorLight and one with it. Both rows
 * run through the values of ButtonFlavor, so a flavor added there appears here by itself, with its
 * value as the text.
 */
import { IconName } from "../icons/IconName";
import { ButtonFlavor, ButtonStyled } from "./ButtonStyled";
import { IconButton } from "./IconButton";

export const title = "Buttons";

/**
 * Buttons that show only an icon are given a label, as they have no text.
 */
export default function Buttons() {
  return (
    <>
      {[false, true].map((flavorLight) => (
        <div key={String(flavorLight)} className="kit-row" css={{ marginBottom: 16 }}>
          {Object.values(ButtonFlavor).map((flavor) => (
            <ButtonStyled key={flavor} {...{ flavor, flavorLight }} text={flavor} char={IconName.edit2} />
          ))}
          <ButtonStyled {...{ flavorLight }} text="Text only" />
          <ButtonStyled {...{ flavorLight }} char={IconName.add} label="Add" />
          <ButtonStyled {...{ flavorLight }} text="Disabled" disabled />
        </div>
      ))}
      <h3>Icon buttons</h3>
      <div className="kit-row">
        <IconButton name="reload" label="Reload" />
        <IconButton name="verticalEllipsis" label="More" />
        <IconButton name="trash" label="Delete" disabled />
      </div>
    </>
  );
}
