/** A video's picture with a play button, until somebody starts it. */
import { useTranslate } from "../../../core/adapters/i18n";
import styled from "@emotion/styled";
import type { ReactNode } from "react";
import { IconButtonStyled } from "../../button/IconButton";
import { sanitizeURL } from "../../html/sanitize";

export interface VideoPlaceholderProps {
  small?: boolean;
  thumbnailUrl?: string;
  /** Without it there is nothing to play, and no button. */
  onPlayVideo?: () => unknown;
}

export function VideoPlaceholder({ small, thumbnailUrl, onPlayVideo }: VideoPlaceholderProps): ReactNode {
  const t = useTranslate();
  const picture = sanitizeURL(thumbnailUrl);
  return (
    <StyledVideoPlaceholder
      small={small}
      style={picture ? { backgroundImage: `url("${picture}")` } : undefined}
      // The button inside gives it to the keyboard.
      onClick={onPlayVideo}
    >
      {onPlayVideo && (
        <StyledPlayButton type="button" className="play" name="play" label={t("video.play")} small={small} />
      )}
    </StyledVideoPlaceholder>
  );
}

const isStyleOnly = { shouldForwardProp: (name: string) => name !== "small" };

export const StyledVideoPlaceholder = styled("div", isStyleOnly)<{ small?: boolean }>`
  position: ${({ small }) => (small ? "relative" : "absolute")};
  inset: 0;
  width: 100%;
  height: 100%;
  background: center / cover no-repeat;
  cursor: pointer;
`;

export const StyledPlayButton = styled(IconButtonStyled, isStyleOnly)<{ small?: boolean }>`
  position: absolute;
  inset: 0;
  width: ${({ small }) => (small ? 60 : 70)}px;
  height: 60px;
  margin: auto;
  font-size: ${({ small }) => (small ? 44 : 55)}px;
  line-height: 60px;
  color: #fff;
  text-shadow: 0 0 3px rgb(0 0 0 / 50%);
  isolation: isolate;

  &:hover {
    opacity: 1;
  }

  /* On light pictures the glyph alone would be lost. */
  &::before {
    content: "";
    position: absolute;
    inset: 50% auto auto 50%;
    z-index: -1;
    width: 72px;
    height: 72px;
    border-radius: 50%;
    background: rgb(17 21 26 / 62%);
    translate: -50% -50%;
  }
`;
