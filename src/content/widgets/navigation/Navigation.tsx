/** The menu, or what stands in one of its folders, within a page. */
import type { ReactNode } from "react";
import type { Id } from "../../../core/api/records";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { inOneLine } from "../../../ui-kit/form-kit/inOneLine";
import type { CommonConfigProps, ConfigMessageKeys } from "../../config/commonConfig";
import { ConfigForm } from "../../config/ConfigForm";
import { ContentWidget } from "../ContentWidget";
import type { WidgetConfig, WidgetValues } from "../manager/LegacyWidget";
import { registerWidget } from "../manager/registerWidget";
import { writePlaceholder } from "../placeholder";
import type { NavigationConfigValues } from "./navigationConfigProps";
import { type NavigationNode, loadLevel, loadNodes, readLevel } from "./navigationNodes";
import { NavigationWidget } from "./NavigationWidget";

const id = "quillmere.content.widgets.Navigation";

interface NavigationValues extends WidgetValues {
  rootId?: Id;
  /** "true" for yes. */
  showIcons?: string | boolean;
  /**
   * Text when read from a placeholder; _prepareInitialValues makes booleans of the flags for the
   * form.
   */
  expandableFolders?: string | boolean;
  highlightCurrentPage?: string | boolean;
}

const key = (name: string) => `widgets.config.navigation.${name}`;

const hint =
  "To display menu items with the navigation widget,<0/>you need the ID of the folder for which the child items should be displayed.<0/>The ID is the last part of the folder URL.<0/>Leave this field empty if you want the entire menu to be displayed in the widget";

/**
 * The hint stands here twice, as it is and in one line for the aria-label. Both names are computed
 * from the constant, so a new wording reaches both.
 */
const messages: ConfigMessageKeys = {
  "Navigation widget": key("heading"),
  "Navigation widget settings": key("settings-heading"),
  "Folder ID": key("folder-id.label"),
  [hint]: key("folder-id.hint"),
  [inOneLine(hint)]: key("folder-id.hint.aria-label"),
  "Highlight current page": key("highlight-current-page.label"),
  "Show icons": key("show-icons.label"),
  "Expandable folders": key("expandable-folders.label"),
};

/**
 * Settings travel two ways. On a page, readValues takes them from the placeholder and _initUI
 * hands them to the tree. In the editor, _prepareInitialValues fills the form, and readForm turns
 * its answers back into the values that getCode writes. The form says folderId where the values
 * say rootId.
 */
export default class Navigation extends ContentWidget<NavigationValues, NavigationConfigValues> {
  protected override readonly id = id;
  protected override readonly className = "navigation-wrapper";
  protected override readonly messages = messages;
  /** The editor takes the markup as it is, so all of it has to be there. */
  #staticNodes?: NavigationNode[];

  /**
   * The names are those of the attributes without their prefix, so they have to stay in step with
   * getCode. A missing attribute gives undefined.
   */
  protected override readValues(config: WidgetConfig) {
    return {
      rootId: config["root-id"],
      showIcons: config["show-icons"],
      expandableFolders: config["expandable-folders"],
      highlightCurrentPage: config["highlight-current-page"],
    };
  }

  /**
   * In the editor the nodes have to be loaded before the element is made, because _initUI passes
   * on whatever is there by then. A second call on the same instance uses the nodes it already
   * has. Elsewhere they stay undefined and the tree loads its own.
   */
  override async getWidget(): Promise<HTMLElement> {
    if (this.config.isEditor) this.#staticNodes ??= await this.#loadNodes(this.config["root-id"]);
    return super.getWidget();
  }

  /** Folders that don't open keep what is in them to themselves. */
  get #loadNodes(): typeof loadNodes {
    // The getter answers one of two module functions, not a new closure. The effect in
    // NavigationWidget depends on loadNodes, and a function that changed with each rendering would
    // make it load again.
    return this.config["expandable-folders"] === "true" ? loadNodes : loadLevel;
  }

  /**
   * Static nodes win over known ones, which only bridge the time until loading is done. A flag is
   * on for the text "true" alone; "false" and a missing setting both turn it off.
   */
  protected override _initUI(): HTMLElement {
    const { rootId, showIcons, expandableFolders, highlightCurrentPage } = this.readValues(this.config);
    return this.createElement(
      "navigation-widget",
      <NavigationWidget
        loadNodes={this.#loadNodes}
        rootNodeId={rootId}
        staticNodes={this.#staticNodes}
        knownNodes={readLevel(rootId)}
        currentNodeId={navigationMgr()?.getPage()?.menuItemID}
        showIcons={showIcons === "true"}
        expandableFolders={expandableFolders === "true"}
        highlightCurrentPage={highlightCurrentPage === "true"}
        isEditor={this.config.isEditor}
      />,
    );
  }

  getCode(values: NavigationValues): string {
    return writePlaceholder(id, values, {
      "data-widget-conf-root-id": values.rootId,
      "data-widget-conf-show-icons": values.showIcons,
      "data-widget-conf-expandable-folders": values.expandableFolders,
      "data-widget-conf-highlight-current-page": values.highlightCurrentPage,
    });
  }

  /**
   * A new widget has no values and gets undefined.
   */
  override async _prepareInitialValues(values?: NavigationValues) {
    if (!values) return undefined;
    // The widget's own settings are taken out here, so the base class sees only the shared ones
    // and the form gets no rootId beside its folderId.
    const { rootId, showIcons, expandableFolders, highlightCurrentPage, ...rest } = values;
    // Takes both true and "true"; undefined becomes the text "undefined" and so counts as off.
    const isOn = (value?: string | boolean) => String(value) === "true";
    return {
      ...(await super._prepareInitialValues(rest)),
      folderId: rootId,
      showIcons: isOn(showIcons),
      expandableFolders: isOn(expandableFolders),
      highlightCurrentPage: isOn(highlightCurrentPage),
    };
  }

  protected override renderForm(form: CommonConfigProps<NavigationConfigValues>): ReactNode {
    return <ConfigForm form="NavigationWidgetConfig" {...form} />;
  }

  protected override readForm(form: NavigationConfigValues): NavigationValues {
    const { folderId, showIcons, expandableFolders, highlightCurrentPage } = form;
    // An emptied field gives "", which becomes undefined: no root folder, and so the entire menu.
    return { rootId: folderId || undefined, showIcons, expandableFolders, highlightCurrentPage };
  }
}

// Runs on import. WidgetLoader relies on it, as it imports the module first and then looks the
// class up by its id in the global object.
registerWidget(id, Navigation);
