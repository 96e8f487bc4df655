/** Plays a sound file and offers it for download. */
import { css } from "@emotion/react";
import type { ReactNode } from "react";
import { i18n } from "../../core/i18n/i18n";
import { sanitizeURL } from "../../ui-kit/html/sanitize";
import { Icon } from "../../ui-kit/icons/Icon";
import { openLink } from "../../ui-kit/links/openLink";
import { tokens } from "../../ui-kit/theme/tokens";
import { leavesApp } from "../../navigation/links/confirmExternalLink";

export interface AudioPlayerProps {
  src: string;
  title?: string;
  subTitle?: string;
  size?: string;
  allowDownload?: boolean;
}

export function AudioPlayer(props: AudioPlayerProps): ReactNode {
  const { title, subTitle, size, allowDownload } = props;
  const src = sanitizeURL(props.src);
  const name = title || subTitle;
  return (
    <div css={look}>
      <div className="audio-title">{name}</div>
      <div className="audio-details">{[title && subTitle, size].filter(Boolean).join(" · ")}</div>
      <audio controls controlsList="nodownload" preload="none" src={src} aria-label={name} />
      {allowDownload && src && (
        <a
          href={src}
          target="_blank"
          rel="noopener"
          aria-label={i18n.get("audio.download", name)}
          // Inside shells no browser would follow it.
          onClick={(event) => openLink({ useDefault: leavesApp() }, event)}
        >
          <Icon name="download" />
        </a>
      )}
    </div>
  );
}

const look = css`
  display: grid;
  grid-template-columns: 1fr auto;
  gap: 0 ${tokens.space[2]};
  align-items: center;
  padding: ${tokens.space[3]};
  border: 1px solid ${tokens.color.hairline};
  border-radius: ${tokens.radius.small};
  font: ${tokens.font.small};

  .audio-title {
    grid-column: 1 / -1;
    font: ${tokens.font.smallStrong};
  }

  .audio-details {
    grid-column: 1 / -1;
    color: ${tokens.color.textSecondary};
  }

  audio {
    width: 100%;
    height: 40px;
    margin-top: ${tokens.space[2]};
  }

  a {
    display: grid;
    place-items: center;
    width: 44px;
    height: 44px;
    margin-top: ${tokens.space[2]};
    font-size: 20px;
    text-decoration: none;
  }
`;
