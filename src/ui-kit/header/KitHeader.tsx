/**
 * The header of component pages: a bar of its own on phones, a part of the app's header bar on large screens. On
 * phones it brings the way back or, on top-level pages, the way to the navigation itself.
 */
import { useTranslate } from "../../core/adapters/i18n";
import { createElement, Fragment, type ReactNode } from "react";
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import { authMgr } from "../../core/session/authMgr";
import { startParameters } from "../../core/session/startParameters";
import { Icon } from "../icons/Icon";
import { useKitTheme } from "../theme/ThemeStore";
import { BackButton } from "./BackButton";
import "./header.css";
import { leavePage } from "./leavePage";
import { unreadAttributes, useUnreadBadge } from "./unreadMarker";

type Handler = (event: Event) => unknown;

export interface KitHeaderProps {
  title?: ReactNode;
  /** Elements beside the title, and at the far end. */
  left?: ReactNode;
  right?: ReactNode;
  /** The page is an overlay: it is left by the back button, and does not lead to the navigation. */
  asOverlay?: boolean;
  /** Marks the button of the navigation. Default: whether anything in the app is unread. */
  hasUnreads?: boolean;
  /** null: no back button. Left out, overlays close. */
  onBack?: Handler | null;
  backLabel?: string;
  onOpenSidebar?: Handler;
  onOpenMenu?: Handler;
  children?: ReactNode;
}

export function KitHeader(props: KitHeaderProps): ReactNode {
  const { title, left, right, asOverlay = false, onBack, backLabel, children } = props;
  const goesBack = onBack !== null && (asOverlay || onBack !== undefined);
  const isTopLevel = !asOverlay && !goesBack;
  const { start, end } = isTopLevel ? topLevelParts(props) : {};
  return (
    <div className={`header-container${isTopLevel ? " with-logo" : ""}`}>
      <div className="header-start">
        {goesBack && <BackButton label={backLabel} onClick={onBack ?? leavePage} />}
        {start}
        {App.isMobile && inOrder(left)}
      </div>
      {title && <h1 className="title">{title}</h1>}
      {!App.isMobile && inOrder(left)}
      {children}
      <div className="header-end">
        {inOrder(right)}
        {end}
      </div>
    </div>
  );
}

/**
 * The logo, and on phones the ways to the navigation, where each platform's users look for them. A page that frames the
 * app has a navigation of its own.
 */
function topLevelParts(props: KitHeaderProps): { start?: ReactNode; end?: ReactNode } {
  if (!App.isMobile || startParameters.embedMode) return { start: <Logo /> };
  if (!App.isAndroid) return { start: <Logo />, end: <SidebarButton {...props} /> };
  const start = (
    <>
      <SidebarButton {...props} />
      <Logo />
    </>
  );
  return { start, end: App.isPublic ? <AboutButton /> : <MenuButton {...props} /> };
}

/** The elements of a list keep their places, so that they need no keys. */
const inOrder = (elements: ReactNode) => createElement(Fragment, null, ...[elements].flat());

function SidebarButton({ hasUnreads, onOpenSidebar }: KitHeaderProps): ReactNode {
  const t = useTranslate();
  const isAnythingUnread = useUnreadBadge();
  const open = onOpenSidebar ?? ((event: Event) => navigationMgr()?.openSidebar(event));
  return (
    <button
      type="button"
      className="menu-button"
      aria-label={t("sidebar.title")}
      onClick={(event) => void open(event.nativeEvent)}
      {...unreadAttributes(hasUnreads ?? isAnythingUnread)}
    >
      <Icon name="menu" />
    </button>
  );
}

/** The user's own menu, for who has signed in. */
function MenuButton({ onOpenMenu }: KitHeaderProps): ReactNode {
  const t = useTranslate();
  if (!onOpenMenu && !authMgr.hasUser()) return null;
  const open = onOpenMenu ?? (() => navigationMgr()?.openMenu());
  return (
    <button
      type="button"
      className="menu-button"
      aria-label={t("menu.title")}
      onClick={(event) => void open(event.nativeEvent)}
    >
      <Icon name="verticalEllipsis" />
    </button>
  );
}

/** Tells visitors of the public area who runs the app. */
function AboutButton(): ReactNode {
  const t = useTranslate();
  return (
    <button
      type="button"
      className="public-info-button"
      aria-label={t("menu.about")}
      onClick={() => navigationMgr()?.goTo("/about")}
    >
      <Icon name="info" />
    </button>
  );
}

function Logo(): ReactNode {
  const { logoURL } = useKitTheme();
  const name = authMgr.getBranch(true)?.name ?? "";
  if (App.isMobile) return logoURL && <img className="logo" src={logoURL} alt="" />;
  return (
    <a className="home-link" href={App.homeLink ?? "/"}>
      {logoURL ? <img className="logo" src={logoURL} alt={name} /> : name}
    </a>
  );
}

export const ComponentPageHeader = KitHeader;
