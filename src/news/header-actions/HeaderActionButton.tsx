/** A button for editors in the header of a content screen: an icon, with its name beside it on large screens. */
import type { MouseEvent, ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { ButtonStyled } from "../../ui-kit/button/ButtonStyled";

export interface HeaderActionButtonProps {
  className: string;
  /** Key of the name. */
  label: string;
  glyph: string;
  testId?: string;
  onClick: (event: MouseEvent) => unknown;
}

export function HeaderActionButton(props: HeaderActionButtonProps): ReactNode {
  const t = useTranslate();
  const label = t(props.label);
  return (
    <ButtonStyled
      className={`header-button ${props.className}`}
      tabIndex={0}
      label={label}
      title={label}
      text={App.isMobile ? undefined : label}
      char={props.glyph}
      data-testid={props.testId}
      onClick={props.onClick}
    />
  );
}
