/** Plays a sound file and offers it for download. */
import { useTranslate } from "../../core/adapters/i18n";
import type { ReactNode } from "react";
import { sanitizeURL } from "../../ui-kit/html/sanitize";
import { Icon } from "../../ui-kit/icons/Icon";
import { openLink } from "../../ui-kit/links/openLink";
import { leavesApp } from "../../navigation/links/confirmExternalLink";
import "./audio-player.css";

export interface AudioPlayerProps {
  src: string;
  title?: string;
  subTitle?: string;
  size?: string;
  /**
   * Decides on the link below the player only; the browser's own download control is switched off
   * either way.
   */
  allowDownload?: boolean;
}

export function AudioPlayer(props: AudioPlayerProps): ReactNode {
  const t = useTranslate();
  const { title, subTitle, size, allowDownload } = props;
  // Player and link share the sanitized address. If nothing is left of it, the link is not drawn,
  // even with allowDownload.
  const src = sanitizeURL(props.src);
  // Without a title the subtitle moves up and is left out of the details, so it never shows twice:
  // "A", "B", "3 MB" give "A" above "B · 3 MB", without "A" it is "B" above "3 MB".
  const name = title || subTitle;
  return (
    <div className="audio-player">
      <div className="audio-title">{name}</div>
      <div className="audio-details">{[title && subTitle, size].filter(Boolean).join(" · ")}</div>
      <audio controls controlsList="nodownload" preload="none" src={src} aria-label={name} />
      {allowDownload && src && (
        <a
          href={src}
          target="_blank"
          rel="noopener"
          aria-label={t("audio.download", name)}
          // Inside shells no browser would follow it.
          onClick={(event) => openLink({ useDefault: leavesApp() }, event)}
        >
          <Icon name="download" />
        </a>
      )}
    </div>
  );
}
