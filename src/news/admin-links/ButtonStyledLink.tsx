/** A link that looks like the kit's button. */
import styled from "@emotion/styled";
import { ColorPalette } from "../../ui-kit/theme/ColorPalette";
import { readablePair } from "../../ui-kit/theme/tenantColors";
import { tokens } from "../../ui-kit/theme/tokens";

export const ButtonStyledLink = styled("a", { shouldForwardProp: (name) => name !== "flavor" })<{
  flavor?: "default" | "light";
}>`
  display: inline-flex;
  align-items: center;
  justify-content: center;
  min-height: 40px;
  padding: 0 8px;
  border-radius: 3px;
  font: ${tokens.font.small};
  white-space: nowrap;
  text-decoration: none;
  transition: opacity ${tokens.motion.fast};

  .yq-icon {
    font-size: 22px;
  }

  .button-text {
    margin: 0 6px;
  }

  &:hover {
    opacity: 0.6;
  }

  ${({ theme, flavor }) => {
    const { bgColor = ColorPalette.blue, textColor } = theme;
    const { background, text } =
      flavor === "light"
        ? readablePair(textColor || ColorPalette.backgroundLevel1, bgColor || ColorPalette.blue)
        : readablePair(bgColor || ColorPalette.blue, textColor || ColorPalette.textLight);
    return { background, color: text };
  }}
`;
