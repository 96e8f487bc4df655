/** The launchpad as a page of its own, as phones show it. */
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import { fetchLaunchpadApps, renderLaunchpadApps } from "./launchpadApps";
import { unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import { Header } from "../../ui-kit/header/Header";
import type { HeaderOptions } from "../../ui-kit/header/HeaderOptions";
import { IconName } from "../../ui-kit/icons/IconName";
import { Spinner } from "../../ui-kit/spinner/Spinner";
import { TitledPage } from "../TitledPage";
import { LAUNCHPAD_ID } from "./launchpadAddress";

/**
 * The widget, header, content and grid are built together by the first `getWidget` and given up
 * together by `dispose`. After that the same instance can be shown again and builds new ones.
 */
class LaunchpadPage extends TitledPage {
  header: HTMLElement | null = null;
  content: HTMLElement | null = null;
  #header?: Header;
  #grid?: HTMLElement;

  constructor() {
    super({ id: LAUNCHPAD_ID, title: "launchpad.title" });
  }

  show(): unknown {
    // Fills `header` and `content` before the page is handed to the navigation manager; both are
    // null until the widget exists.
    this.getWidget();
    return navigationMgr()?.showPage(this);
  }

  getWidget(): HTMLElement {
    return (this.widget ??= this.#create());
  }

  #create(): HTMLElement {
    const widget = createDiv("page launchpad");
    this.#header = new Header({
      title: { text: this.title },
      buttons: headerButtons(),
      withLogo: true,
      asOverlay: false,
    });
    this.header = this.#header.getWidget();
    // On large screens the header stays outside the widget and is reachable only through the
    // `header` field. That is why `dispose` removes it separately.
    if (App.isMobile) widget.append(this.header);
    AccessibilityHelper.focusHeader(this.header);

    this.content = createDiv("page-content scrolling no-bottom-padding");
    this.#grid = createDiv("launchpad-wrapper");
    this.content.append(this.#grid);
    widget.append(this.content);
    // Not awaited, so the widget is returned at once, with the spinner in its grid while the apps
    // load.
    void this.#showApps(this.#grid);
    return widget;
  }

  async #showApps(grid: HTMLElement): Promise<void> {
    const spinner = new Spinner({ parent: grid });
    const apps = await fetchLaunchpadApps();
    spinner.hide();
    // The page may have been disposed while the request ran. Then `#grid` is undefined, or a new
    // element if the page was built again, and the late answer must not be drawn into the old
    // grid.
    if (grid === this.#grid) await renderLaunchpadApps(apps, grid, "mobile");
  }

  dispose(): void {
    this.#header?.dispose();
    // Needs `#grid`, so it comes before the fields are cleared. Clearing `widget` makes the next
    // `getWidget` build anew, and clearing `#grid` turns away an answer that is still on its way.
    unmountSafely(this.#grid);
    this.widget?.remove();
    this.header?.remove();
    this.widget = this.header = this.content = null;
    this.#grid = undefined;
  }
}

/** The way to the navigation, where each platform's users look for it. Large screens need no buttons. */
function headerButtons(): HeaderOptions["buttons"] {
  if (!App.isMobile) return [null];
  const sidebar = {
    label: i18n.get("sidebar.title"),
    action: (event: Event) => navigationMgr()?.openSidebar(event),
  };
  if (App.isAndroid) return [sidebar];
  // Android has the button in the first place of the list. On other phones null holds that place,
  // and the button comes second, as an icon.
  return [null, { ...sidebar, type: "menu-button right yq-icon", text: IconName.menu }];
}

function createDiv(className: string): HTMLElement {
  const element = document.createElement("div");
  element.className = className;
  return element;
}

export const launchpadPage = new LaunchpadPage();
export default launchpadPage;
