/** What can be added to a text, as tiles. */
import type { ReactNode } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { sanitizeURL } from "../../../ui-kit/html/sanitize";
import { Icon } from "../../../ui-kit/icons/Icon";
import type { IconName } from "../../../ui-kit/icons/IconName";
import "./widget-menu.css";

/**
 * `type` and `label` together form the React key of a tile, so the pair has to be unique within
 * one menu. External blocks share one type and are told apart by their labels alone.
 */
export interface WidgetMenuEntry {
  label: string;
  /** A widget type, "personalization", "animation", "customIcon" or "externalSVG". */
  type: string;
  /** One of the three. */
  icon?: IconName;
  iconUrl?: string;
  customIcon?: ReactNode;
  onClick: () => void;
}

interface WidgetMenuProps {
  entries: WidgetMenuEntry[];
  className?: string;
  onCancel: () => void;
}

/**
 * Keeps no state and closes nothing by itself: a tile runs the `onClick` of its entry, and closing
 * is up to whoever built the entries or passed `onCancel`.
 */
export function WidgetMenu({ entries, className = "", onCancel }: WidgetMenuProps): ReactNode {
  const t = useTranslate();
  return (
    <div className={`widget-menu ${className}`}>
      <h2>{t("editor.toolbar.widgets.menu.add-widget")}</h2>
      <div className="widget-menu-entries">
        {entries.map((entry) => (
          <button key={entry.type + entry.label} type="button" data-type={entry.type} onClick={entry.onClick}>
            <span className="widget-menu-icon" aria-hidden>
              <EntryIcon entry={entry} />
            </span>
            {entry.label}
          </button>
        ))}
      </div>
      <button type="button" className="button" onClick={onCancel}>
        {t("editor.toolbar.widgets.menu.cancel")}
      </button>
    </div>
  );
}

/**
 * A ready-made icon goes first, then the image, then the named icon. An address of which
 * sanitizing leaves nothing falls through to the named icon, and without one to "space".
 */
function EntryIcon({ entry: { customIcon, iconUrl, icon } }: { entry: WidgetMenuEntry }): ReactNode {
  const address = sanitizeURL(iconUrl);
  if (customIcon) return customIcon;
  return address ? <img src={address} width={28} height={28} alt="" /> : <Icon name={icon ?? "space"} />;
}
