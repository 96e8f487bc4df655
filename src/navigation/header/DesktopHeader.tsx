/**
 * The bar at the top of large screens, right of the page's own header: the search, and what belongs to the user
 * rather than to a page.
 */
import { type ComponentType, lazy, type ReactNode, Suspense } from "react";
import { createRoot } from "react-dom/client";
import { App } from "../../core/config/App";
import { isLaunchpadEnabled } from "../launchpad/launchpadApps";
import { AppProviders } from "../../ui-kit/page/AppProviders";
import { shellParts } from "../shellParts";
import "./header-bar.css";
import { HeaderSearch } from "./HeaderSearch";

/** Quick links that take longer than this come later, and move the search field. */
const QUICK_LINKS_WAIT_MS = 1000;

export function DesktopHeader({ loggedIn }: { loggedIn: boolean }): ReactNode {
  if (!loggedIn) return App.isPublic && <HeaderSearch />;
  return (
    <Suspense>
      <Controls />
    </Suspense>
  );
}

/**
 * They appear together: one that came later would move the others away from under the pointer. One that is switched
 * off or cannot be loaded leaves no gap.
 */
const Controls = lazy(async () => {
  const loads: Promise<ComponentType | undefined>[] = [
    loadQuickLinks(),
    loadLaunchpad(),
    shellParts.notificationDropdown(),
    loadUserSettings(),
  ];
  const pieces = await Promise.all(loads.map((load) => load.catch(() => undefined)));
  return {
    default: () => (
      <>
        <HeaderSearch />
        {pieces.map((Piece, index) => Piece && <Piece key={index} />)}
      </>
    ),
  };
});

async function loadQuickLinks(): Promise<ComponentType> {
  const [{ HeaderQuickLinks }, { QuickLinksStore }] = await Promise.all([
    import("../quick-links/HeaderQuickLinks"),
    import("../quick-links/QuickLinksStore"),
  ]);
  const timeout = new Promise((resolve) => void setTimeout(resolve, QUICK_LINKS_WAIT_MS));
  await Promise.race([QuickLinksStore.fetchQuicklinks(), timeout]);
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
