/** What the pages for people of a menu entry share: they find the entry, and with it the people's installation. */
import type { ReactNode } from "react";
import { api } from "../../core/api/api";
import type { Id, Installation, MenuNode } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { NavigationData } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import type { HeldMenuNode } from "../../core/session/HeldMenu";
import { FramedPage } from "../../navigation/frame/FramedPage";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { LoaderSpinner } from "../../ui-kit/spinner/LoaderSpinner";

/**
 * `show` needs the id of a menu entry or of an installation. If the session holds the entry with
 * its installation, `#take` fills the fields at once; otherwise `#load` asks the server and
 * renders again when the answer is there. `render` shows the people, a spinner or an error
 * accordingly. Subclasses supply `renderPeople`.
 */
export abstract class NetworkPage extends FramedPage {
  menuItemID?: Id;
  menuItemData?: HeldMenuNode;
  installationID?: Id;
  installationData?: Installation;
  /**
   * The latest search, kept so that `#load` can tell whether its answer is still wanted.
   */
  #search?: Promise<MenuNode | undefined>;
  #hasFailed = false;

  constructor() {
    super("network", "menu.network");
  }

  protected override contentClassNames = "page-column";

  /**
   * Called only when the installation is known.
   */
  protected abstract renderPeople(installation: Installation): ReactNode;

  override get title(): string {
    // An empty title gives way to the base class's one, whereas an empty `headerTitle` is kept,
    // since `??` passes over null and undefined only.
    return this.#titles?.title || super.title;
  }

  override get headerTitle(): string {
    return this.#titles?.headerTitle ?? super.title;
  }

  /**
   * Nothing until the installation is known and has a localization; both titles then fall back to
   * the base class.
   */
  get #titles() {
    const localization = this.installationData?.config?.localization;
    return localization && navigationMgr()?.getPageTitles(this, localization);
  }

  /** Phones show entries of the menu's top level as pages. */
  protected override opensAsOverlay(data: NavigationData): boolean {
    // An entry not yet loaded does not count as top level.
    const isTopLevel = Boolean(this.menuItemData && !this.menuItemData.parent);
    return super.opensAsOverlay({ ...data, asPage: isTopLevel });
  }

  override show(data: NavigationData = {}): unknown {
    this.menuItemID = data.menuItemID as Id | undefined;
    this.installationID = data.installationID as Id | undefined;
    // With neither id there is nothing to look for.
    if (!this.menuItemID && !this.installationID) return this.leaveForHome();
    const held = authMgr.getMenuItem(this.menuItemID ?? "");
    // A held entry without its installation is not enough to show people, so it is loaded like an
    // unknown one.
    if (held?.installation) this.#take(held);
    else void this.#load();
    return super.show(data);
  }

  /**
   * Fills in both ids, whichever of them the page was opened with. The installation's id comes
   * from the entry, or else from the installation itself.
   */
  #take(menuItem: HeldMenuNode): void {
    this.menuItemData = menuItem;
    this.menuItemID = menuItem.id;
    this.installationData = menuItem.installation;
    this.installationID = menuItem.installationID ?? menuItem.installation?.id;
    this.classNames = `plugin-${this.installationID} plugin-${this.menuItemID}`;
  }

  async #load(): Promise<void> {
    const search = this.#findMenuItem();
    this.#search = search;
    this.#hasFailed = false;
    const found = await search.catch(defaultOnError);
    // Another `#load` or `dispose` has replaced the search during the wait, so this answer is
    // dropped.
    if (this.#search !== search) return;
    if (found?.installation) this.#take(found);
    else this.#hasFailed = true;
    // The page was shown before the answer came, so the new class names are added to its element
    // here. Blank parts are filtered out because `classList.add` throws on an empty string.
    this.widget?.classList.add(...this.classNames.split(" ").filter(Boolean));
    this.renderTree();
    this.refreshHeader();
    this.afterShow();
    navigationMgr()?.updateTitle(this);
  }

  /**
   * The menu entry's id takes precedence. With an installation's id alone, the first of its
   * entries stands for it.
   */
  async #findMenuItem(): Promise<MenuNode | undefined> {
    if (this.menuItemID) return api.getMenuItem(this.menuItemID);
    return (await api.getInstallationMenuItems(this.installationID ?? "")).data?.[0];
  }

  protected render(): ReactNode {
    const { installationData } = this;
    if (installationData) return this.renderPeople(installationData);
    // No installation and no failure means that the search is still under way.
    if (!this.#hasFailed) return <LoaderSpinner />;
    return <ErrorBlankSlate errorMessage={i18n.get("network.error")} onReloadClick={() => this.#load()} />;
  }

  /** The entry decides how wide its page is, and on what it stands. */
  afterShow(): void {
    navigationMgr()?.togglePageSpecificStates(this.installationData, { pageEl: this.widget });
  }

  override dispose(): void {
    // An answer that comes after this no longer matches in `#load`, so it renders nothing.
    this.#search = undefined;
    navigationMgr()?.togglePageSpecificStates(null, { pageEl: this.widget }, true);
    super.dispose();
  }
}
