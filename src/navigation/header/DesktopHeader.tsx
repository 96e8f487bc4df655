/**
 * The bar at the top of large screens, right of the page's own header: the search, and what belongs to the user
 * rather than to a page.
 */
import type { ComponentType, ReactNode } from "react";
import { createRoot } from "react-dom/client";
import { wait } from "../../core/common/debounce";
import { App } from "../../core/config/App";
import { lazyPart } from "../../ui-kit/lazy/lazyPart";
import { AppProviders } from "../../ui-kit/page/AppProviders";
import { isLaunchpadEnabled } from "../launchpad/launchpadApps";
import { shellParts } from "../shellParts";
import "./header-bar.css";
import { HeaderSearch } from "./HeaderSearch";

/** Quick links that take longer than this come later, and move the search field. */
const QUICK_LINKS_WAIT_MS = 1000;

export function DesktopHeader({ loggedIn }: { loggedIn: boolean }): ReactNode {
  return loggedIn ? <Controls /> : App.isPublic && <HeaderSearch />;
}

/** They appear together: one that came later would move the others away from under the pointer. */
const Controls = lazyPart(async () => {
  const loads = [loadQuickLinks, loadLaunchpad, shellParts.notificationDropdown, loadUserSettings];
  const pieces = loads.map((load) => lazyPart(load));
  await Promise.all(pieces.map((Piece) => Piece.preload()));
  return () => (
    <>
      <HeaderSearch />
      {pieces.map((Piece, index) => (
        <Piece key={index} />
      ))}
    </>
  );
});

async function loadQuickLinks(): Promise<ComponentType> {
  const [{ HeaderQuickLinks }, { QuickLinksStore }] = await Promise.all([
    import("../quick-links/HeaderQuickLinks"),
    import("../quick-links/QuickLinksStore"),
  ]);
  await Promise.race([QuickLinksStore.fetchQuicklinks(), wait(QUICK_LINKS_WAIT_MS)]);
  return HeaderQuickLinks;
}

async function loadLaunchpad(): Promise<ComponentType | undefined> {
  if (!isLaunchpadEnabled()) return undefined;
  return (await import("../launchpad/LaunchpadHeaderButton")).LaunchpadHeaderButton;
}

async function loadUserSettings(): Promise<ComponentType> {
  return (await import("../user-menu/UserSettingsMenu")).UserSettingsMenu;
}

export function renderDesktopHeader(parent: HTMLElement, properties: { loggedIn: boolean }): void {
  createRoot(parent).render(
    <AppProviders>
      <DesktopHeader {...properties} />
    </AppProviders>,
  );
}
