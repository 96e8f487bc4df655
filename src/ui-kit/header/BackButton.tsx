/** Leads back from a page of the kit; as high as the header it stands in. */
import styled from "@emotion/styled";
import type { ReactNode } from "react";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { Icon } from "../icons/Icon";

export interface BackButtonProps {
  /** Visible beside the arrow. */
  label?: string;
  onClick: (event: Event) => unknown;
}

export function BackButton({ label, onClick }: BackButtonProps): ReactNode {
  return (
    <BackButtonStyled
      type="button"
      className="back"
      hasLabel={Boolean(label)}
      aria-label={label ?? i18n.get("back")}
      onClick={(event) => void onClick(event.nativeEvent)}
    >
      <Icon name={App.isAndroid ? "backAndroid" : "backIos"} />
      {label && <span className="back-text">{label}</span>}
    </BackButtonStyled>
  );
}

const BackButtonStyled = styled("button", { shouldForwardProp: (name) => name !== "hasLabel" })<{
  hasLabel: boolean;
}>`
  width: auto;
  height: 100%;
  font: inherit;
  padding: 0 ${() => (App.isAndroid ? 10 : 3)}px 0
    ${({ hasLabel }) => (App.isAndroid ? 15 : hasLabel ? 10 : 3)}px;

  .yq-icon {
    font-size: ${() => (App.isAndroid ? 15 : 18)}px;
  }
`;
