/** The page of a plugin that the menu leads to: in a frame, or on iOS in a tab of its own where the plugin needs it. */
import type { ReactNode } from "react";
import type { TabHandle } from "../../core/adapters/runtime";
import { getRuntimeAdapter } from "../../core/adapters/runtime";
import { api } from "../../core/api/api";
import type { Id } from "../../core/api/records";
import { App } from "../../core/config/App";
import type { NavigationData } from "../../core/page/Page";
import { razo } from "../../core/razo";
import { PluginCommunicator } from "../../content/plugins/PluginCommunicator";
import { PluginUtil } from "../../content/plugins/PluginUtil";
import { MenuItemPage } from "../../navigation/frame/MenuItemPage";
import { opensOverFolder } from "../../navigation/menu/opensOverFolder";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { FramedPlugin } from "./FramedPlugin";
import { pluginAddress } from "./pluginAddress";
import { PluginInTab } from "./PluginInTab";

/**
 * Shows a menu item's plugin in an iframe or, where iOS and PluginUtil call for it, in a separate
 * tab. show settles that choice first, and opensAsOverlay, init and render go by it. For a tab,
 * init starts #openTab, while render puts PluginInTab on the page, whose button calls the same
 * method. The communicator started with the tab is disposed of when the tab closes or the page is
 * disposed.
 */
export class PluginPage extends MenuItemPage {
  override id = "plugin";
  protected override classNames = "iframe";
  requiresNativeView = false;
  /**
   * Filled as the ref of FramedPlugin, so it stays null while the plugin is in a tab. native.ts
   * reads it through iframe to tell the plugin of a return to the app.
   */
  readonly #frame: { current: HTMLIFrameElement | null } = { current: null };
  #tab?: TabHandle;
  /** The widget whose tab is on its way. */
  #opening?: HTMLElement | null;
  #communicator?: PluginCommunicator;

  /** Shows the plugin, unless it is in a tab. */
  get iframe(): HTMLIFrameElement | null {
    return this.#frame.current;
  }

  override show(data: NavigationData = {}): unknown {
    this.requiresNativeView = App.isIOS && PluginUtil.requiresNativeView(String(data.pluginID));
    return super.show(data);
  }

  /** One in a tab stands beside the open menu. */
  protected override opensAsOverlay({ menuItemID }: NavigationData): boolean {
    return !this.requiresNativeView && opensOverFolder(menuItemID as Id | undefined);
  }

  override init(...item: Parameters<MenuItemPage["init"]>): void {
    super.init(...item);
    if (this.requiresNativeView) void this.#openTab();
  }

  get #address(): string | undefined {
    // Without an installation or a link the address is undefined: render then shows the error
    // slate and #openTab does nothing.
    const link = this.installation && api.getPluginLink(this.installation, "frontend");
    return link && pluginAddress(link, this.data.deepLink as string | undefined);
  }

  #openTab = async (): Promise<void> => {
    const address = this.#address;
    const { widget } = this;
    // A second click while the tab is on its way, or while it is open, must not bring another. An
    // opening begun for a former widget does not hold this one up.
    if (!address || this.#opening === widget || (this.#tab && !this.#tab.isClosed)) return;
    this.#opening = widget;
    try {
      const tab = await getRuntimeAdapter()
        .openTab({ url: address, title: this.title, navbarEnabled: false })
        .finally(() => {
          // By now another widget may have begun its own opening, whose mark has to stay. Running
          // after failures too, this lets the button try again.
          if (this.#opening === widget) this.#opening = undefined;
        });
      // The page has been given up or built anew while the tab was opening, so the late tab is
      // closed instead of becoming the current one.
      if (this.widget !== widget) {
        await tab.close();
        return;
      }
      this.#tab = tab;
      const communicator = new PluginCommunicator(true);
      this.#communicator = communicator;
      // Compared with the current communicator, so that the late closing of an old tab does not
      // cut off its successor. Listening before start also covers a tab closed during the start.
      tab.addListener("closed", () => communicator === this.#communicator && this.#hangUp());
      await communicator.start(tab);
    } catch (error) {
      defaultOnError(error);
    }
  };

  /** Once: the next plugin in a tab uses the same line. */
  #hangUp(): void {
    void this.#communicator?.dispose();
    this.#communicator = undefined;
  }

  protected render(): ReactNode {
    const address = this.#address;
    if (!address || !this.installation) return <ErrorBlankSlate />;
    if (this.requiresNativeView) return <PluginInTab title={this.title} onOpen={this.#openTab} />;
    const { pluginID } = this.installation;
    return (
      <FramedPlugin
        key={address}
        ref={this.#frame}
        pluginId={pluginID}
        address={address}
        title={this.title}
      />
    );
  }

  protected override renderError(): ReactNode {
    return <ErrorBlankSlate onReloadClick={() => this.show(this.data)} />;
  }

  override dispose(): void {
    // Comes before closing the tab: the "closed" event then finds no current communicator and does
    // nothing more.
    this.#hangUp();
    // Nobody waits for the closing, so its failure is swallowed here rather than left as an
    // unhandled rejection.
    if (this.#tab && !this.#tab.isClosed) this.#tab.close().catch(() => undefined);
    this.#tab = undefined;
    super.dispose();
  }
}

razo.setModule("yq.ui.plugin", PluginPage);
