/** Where those who move by keyboard can jump to. It comes first on the screen and shows only while it has the focus. */
import { type KeyboardEvent, type MouseEvent, type ReactNode, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import { authMgr } from "../../core/session/authMgr";
import { renderInto } from "../../ui-kit/dom/renderToFragment";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import { blur } from "../../ui-kit/focus/inputFocus";
import { type Area, focusArea } from "./focusArea";
import "./quick-nav.css";

/**
 * An entry has either an area or a link. Where there is a link, it decides both the href and what
 * activation does.
 */
interface Entry {
  /** Part of its texts' keys. */
  name: "content" | "header" | "sidebar" | "settings";
  area?: Area;
  link?: string;
}

/** The page begins to change before its content can take the focus. */
const PAGE_CHANGE_MS = 10;

export function KeyboardQuickNav(): ReactNode {
  const t = useTranslate();
  // The entries are worked out once per mount, so a later login or a change of the
  // `with-mega-menu` class has no effect until the panel is mounted anew.
  const [entries] = useState(createEntries);
  return (
    <div className="keyboard-quick-nav--wrapper" onKeyDown={leaveByEscape}>
      <div role="navigation" className="keyboard-quick-nav--list">
        {entries.map((entry) => (
          <a
            key={entry.name}
            className="keyboard-quick-nav--item text-color"
            tabIndex={0}
            href={entry.link ?? `#${entry.area}`}
            aria-label={t(`KeyboardQuickNav.${entry.name}.label`)}
            onClick={(event) => activate(entry, event)}
            onKeyDown={(event) => activate(entry, event)}
          >
            {t(`KeyboardQuickNav.${entry.name}.title`)}
          </a>
        ))}
      </div>
    </div>
  );
}

function createEntries(): Entry[] {
  const hasMegaMenu = document.documentElement.classList.contains("with-mega-menu");
  const entries: Entry[] = [
    { name: "content", area: "content" },
    { name: "header", area: "header" },
    { name: "sidebar", area: hasMegaMenu ? "mega-menu" : "sidebar" },
  ];
  if (!App.isPublic && authMgr.hasUser()) entries.push({ name: "settings", link: "/settings" });
  return entries;
}

function activate({ area, link }: Entry, event: KeyboardEvent | MouseEvent): void {
  // Clicks and key presses both end here. Leaving before `preventDefault` lets events that trigger
  // nothing keep the browser's own action.
  if (!AccessibilityHelper.isTriggerEvent(event)) return;
  event.preventDefault();
  if (link) {
    const navigation = navigationMgr();
    // The current URL is compared without a leading slash, so "/settings" is looked for as
    // "settings". If that page is open already, only the focus moves.
    if (navigation?.getCurrentURL() !== link.slice(1)) navigation?.goTo(link);
    // The timer passes no argument, so `focusArea` falls back to "content".
    setTimeout(focusArea, PAGE_CHANGE_MS);
  } else focusArea(area);
}

/** Without the focus the panel is gone. */
function leaveByEscape({ key }: KeyboardEvent): void {
  // Key presses bubble up from the links, so one handler on the wrapper serves them all.
  if (key === "Escape") blur();
}

export function renderKeyboardQuickNav(parent: HTMLElement): void {
  renderInto(parent, <KeyboardQuickNav />);
}
