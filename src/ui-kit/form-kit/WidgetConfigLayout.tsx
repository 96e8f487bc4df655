/** The parts that every configuration dialog is built of. */
import { css } from "@emotion/react";
import styled from "@emotion/styled";
import { type ComponentProps, type ReactNode, useEffect, useId, useRef } from "react";
import { tokens } from "../theme/tokens";
import { themeBgColor, themeTextColor } from "./KitStyles";
import { BREAKPOINT_SMALL, UI_COMMONS_PREFIX, UiCommonsColors } from "./uiCommons";

const headingColor = "#464b50";

export const BaseConfigWrapper = styled.div`
  width: 550px;
  max-width: 100%;
  padding: 40px 50px 50px;
  border-radius: 5px;
  color: ${tokens.color.text};
  background: #fefefe;

  @media (max-width: ${BREAKPOINT_SMALL}px) {
    padding: 24px 16px;
  }
`;

const Title = styled.h2`
  font-size: 19px;
  font-weight: 600;
  text-align: center;
  color: ${headingColor};
`;

/** Also names the dialog that it stands in. */
export function BaseConfigTitle(props: ComponentProps<"h2">): ReactNode {
  const id = useId();
  const title = useRef<HTMLHeadingElement>(null);
  useEffect(() => {
    // The dialog takes its content in when this is done.
    queueMicrotask(() => {
      const dialog = title.current?.closest("[role='dialog']");
      dialog?.setAttribute("aria-labelledby", id);
      // A form whose code comes late finds the focus at the way out.
      if (dialog?.querySelector(".close-button:focus"))
        dialog.querySelector<HTMLElement>(".dialog-content input")?.focus({ preventScroll: true });
    });
  }, [id]);
  return <Title ref={title} id={id} className="widget-config-title" {...props} />;
}

export function BaseConfigSection(props: ComponentProps<"section">): ReactNode {
  return <section css={sectionLook} {...props} className={`${UI_COMMONS_PREFIX}base-config-section`} />;
}

const sectionLook = css`
  margin-top: 40px;

  & ~ & {
    margin-top: 20px;
    padding-top: 20px;
    border-top: 1px solid ${tokens.color.hairline};
  }
`;

export const BaseSectionTitle = styled.h3`
  margin-bottom: 20px;
  font-size: 16px;
  font-weight: 600;
  color: ${headingColor};
`;

/** How the kit's text inputs look. */
export const inputLook = css`
  width: 100%;
  border: 1px solid ${UiCommonsColors.COLOR_BORDER};
  font-size: 15px;
  background-color: #fbfbfb;

  &:disabled {
    background-color: transparent;
  }

  &:placeholder-shown {
    text-overflow: ellipsis;
  }
`;

export const BaseInput = styled.input`
  ${inputLook}
  height: 48px;
`;

export const BaseConfigFooter = styled.div`
  display: flex;
  gap: 20px;
  margin-top: 30px;
`;

export const BaseActionButton = styled.button<{ primary?: boolean }>`
  flex: 1 1 0;
  min-height: 44px;
  padding: 8px 12px;
  border: 1px solid ${(props) => (props.primary ? "transparent" : UiCommonsColors.COLOR_BORDER)};
  border-radius: ${tokens.radius.small};
  font: ${tokens.font.smallStrong};
  text-align: center;
  color: ${(props) => (props.primary ? themeTextColor(props) : "#444")};
  background: ${(props) => (props.primary ? themeBgColor(props) : "#fcfcfc")};
  transition: background-color ${tokens.motion.fast};

  &:hover:not(:disabled) {
    background: ${(props) => (props.primary ? tokens.color.primaryHover : "#fafafa")};
  }

  &:disabled {
    opacity: 0.6;
  }
`;
