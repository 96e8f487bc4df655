/** Lays a page out in columns, and tells whether it stands on a card. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { ToggleSwitch } from "../../../ui-kit/form-kit/ToggleSwitch";
import { Tooltip } from "../../../ui-kit/form-kit/Tooltip";
import { IconButtonBar } from "./IconButtonBar";
import "./sections-toolbar.css";

/** The widths of the columns, in percent. */
export const sectionTypes = ["100", "50-50", "66-33", "33-66", "33-33-33", "25-25-25-25"];

export interface SectionsToolbarProps {
  /**
   * Only the state at the start; later the switch follows its own.
   */
  isCard: boolean;
  onCardChange: (isCard: boolean) => void;
  hidesSwitch?: boolean;
  /**
   * Widths joined by hyphens, as in sectionTypes. They become both the icon and the spoken name,
   * so no type may occur twice.
   */
  sections: { type: string; onClick: () => void }[];
}

export function SectionsToolbar(props: SectionsToolbarProps): ReactNode {
  const { isCard, onCardChange, hidesSwitch, sections } = props;
  const t = useTranslate();
  const [isOn, setOn] = useState(isCard);
  // The switch moves at once, without waiting for the owner to pass a new isCard.
  const change = (changed: boolean) => {
    setOn(changed);
    onCardChange(changed);
  };
  // "66-33" is announced with "66 / 33" in its name.
  const buttons = sections.map(({ type, onClick }) => ({
    icon: <SectionIcon type={type} />,
    ariaLabel: t("editor.toolbar.sections.section", type.replaceAll("-", " / ")),
    onClick,
  }));
  return (
    <div className="sections-toolbar">
      <IconButtonBar buttons={buttons} />
      {!hidesSwitch && (
        <div className="sections-toolbar-card">
          <span aria-hidden>{t("editor.toolbar.sections.show-as-card")}</span>
          <ToggleSwitch
            checked={isOn}
            onChange={change}
            ariaLabel={t("editor.toolbar.sections.show-as-card")}
          />
          <Tooltip
            content={t("editor.toolbar.sections.show-as-card.label")}
            ariaLabel={t("editor.toolbar.sections.show-as-card.aria-label")}
          />
        </div>
      )}
    </div>
  );
}

/** The columns, in their widths. */
function SectionIcon({ type }: { type: string }): ReactNode {
  const widths = type.split("-").map(Number);
  const gap = 2;
  // The drawing is 30 wide with a margin of 1 on either side, which leaves 28 for columns and
  // gaps. Two columns share 26, four share 22.
  const room = 28 - gap * (widths.length - 1);
  const sumOf = (some: number[]) => some.reduce((sum, width) => sum + width, 0);
  // Divides by the real sum and not by 100, because three times 33 makes 99 and the last column
  // would end short of the margin.
  const scale = room / sumOf(widths);
  // A column starts behind the widths and gaps of those before it. For "50-50" the scale is 0.26,
  // so the columns are 13 wide and start at 1 and 16; the second ends at 29.
  const columns = widths.map((width, index) => ({
    x: 1 + sumOf(widths.slice(0, index)) * scale + gap * index,
    width: width * scale,
  }));
  return (
    <svg viewBox="0 0 30 24" width={30.146} height={24} aria-hidden>
      {columns.map(({ x, width }) => (
        <rect key={x} x={x} y={4} width={width} height={16} rx={1.5} />
      ))}
    </svg>
  );
}
