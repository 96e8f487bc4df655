/**
 * The bar at the top of large screens, right of the page's own header: the search, and what belongs to the user
 * rather than to a page.
 */
import { type ComponentType, lazy, type ReactNode, Suspense } from "react";
import { createRoot } from "react-dom/client";
import { App } from "../../core/config/App";
import { isLaunchpadEnabled } from "../../core/start/launchpadApps";
import { AppProviders } from "../../ui-kit/page/AppProviders";
import { shellParts } from "../shellParts";
import "./header-bar.css";
import { HeaderSearch } from "./HeaderSearch";

const QuickLinks = piece(async () => (await import("../quick-links/HeaderQuickLinks")).HeaderQuickLinks);
const Launchpad = piece(async () =>
  isLaunchpadEnabled()
    ? (await import("../launchpad/LaunchpadHeaderButton")).LaunchpadHeaderButton
    : undefined,
);
const Notifications = piece(() => shellParts.notificationDropdown());
const UserSettings = piece(async () => (await import("../user-menu/UserSettingsMenu")).UserSettingsMenu);

export function DesktopHeader({ loggedIn }: { loggedIn: boolean }): ReactNode {
  if (!loggedIn) return App.isPublic && <HeaderSearch />;
  return (
    <>
      <HeaderSearch />
      {[QuickLinks, Launchpad, Notifications, UserSettings].map((Piece, index) => (
        <Suspense key={index}>
          <Piece />
        </Suspense>
      ))}
    </>
  );
}

/** Loaded when it is first shown. One that is switched off or cannot be loaded leaves no gap. */
function piece(load: () => Promise<ComponentType | undefined>): ComponentType {
  return lazy(async () => ({ default: (await load().catch(() => undefined)) ?? (() => null) }));
}

export function renderDesktopHeader(parent: HTMLElement, properties: { loggedIn: boolean }): void {
  createRoot(parent).render(
    <AppProviders>
      <DesktopHeader {...properties} />
    </AppProviders>,
  );
}
