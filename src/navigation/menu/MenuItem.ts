/** The one view of a menu node: titles in the reader's language and as plain text, pictures, tests. */
import type { Channel, Images, Installation, MenuNode, Titled, UnreadMarker } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { plainText } from "../../ui-kit/html/sanitize";
import { isInFolder } from "./isInFolder";

/**
 * The values are the strings that the server's nodes carry in nodeType, so they can be compared
 * with them directly.
 */
export enum MenuNodeType {
  DIVIDER = "divider",
  FOLDER = "folder",
  INSTALLATION = "installation",
  OTHER = "internal-page",
}

/** When the channels of a news page are listed below it in the sidebar. */
export enum SidebarChannelListMode {
  ALWAYS = "always",
  NEVER = "never",
  ACTIVE = "active",
}

type NodeConfig = NonNullable<MenuNode["config"]>;

/**
 * A read-only copy of a node's fields, made once. Later changes to the node do not reach the
 * copied fields, and the texts stay in the language that was chosen when the item was made.
 */
export class MenuItem {
  /**
   * Kept for isTopLevelItem, which hands the node itself to isInFolder().
   */
  readonly raw: MenuNode;
  readonly id: string;
  readonly etag?: string;
  readonly nodeType: MenuNode["nodeType"];
  readonly level?: number;
  readonly contentType?: Channel["contentType"];
  readonly restrictedPluginId?: string;
  readonly sidebarChannelList?: MenuNode["sidebarChannelList"];
  readonly feedTypes: NonNullable<MenuNode["feedTypes"]>;
  readonly dashboardChannelPostLimit?: number;
  readonly parentId?: string;
  readonly installation?: Installation;
  readonly installationId?: string;
  readonly pluginId?: string;
  readonly spaceId?: string;
  readonly targetUrl?: string;
  readonly config?: NodeConfig;
  readonly unreadCount?: number;
  readonly reference?: string;
  readonly icon?: string;
  readonly logo?: Images;
  readonly logoDark?: Images;
  readonly title: string;
  readonly description: string;
  readonly image?: string;
  readonly marker?: boolean;
  readonly unreadMarker?: UnreadMarker;
  readonly hasChildren: boolean;
  readonly link?: string;
  readonly target?: string;

  /**
   * Private, so items are made through fromResponseItem().
   */
  private constructor(node: MenuNode) {
    const { installation } = node;
    // Later spreads win: the node's own settings, then the installation's, then the plugin's. With
    // icon "p" in the plugin, "i" in the installation and "n" in the node, the icon is "n". The
    // merge is shallow, so a localization in the node replaces the installation's as a whole, not
    // language by language.
    const config: NodeConfig = { ...installation?.plugin?.config, ...installation?.config, ...node.config };
    const texts = i18n.getContent(config.localization) as Localization | undefined;

    this.raw = node;
    this.id = node.id;
    this.etag = node.etag;
    this.nodeType = node.nodeType;
    this.level = node.level;
    this.contentType = (installation as Channel | undefined)?.contentType;
    this.restrictedPluginId = node.restrictedPluginID;
    this.sidebarChannelList = node.sidebarChannelList;
    this.feedTypes = node.feedTypes ?? [];
    this.dashboardChannelPostLimit = node.dashboardChannelPostLimit;
    this.parentId = node.parentID;
    this.installation = installation;
    // The node's own field comes first; the embedded installation's id fills in when it is absent.
    this.installationId = node.installationID ?? installation?.id;
    this.pluginId = node.pluginID;
    this.spaceId = node.spaceID;
    this.targetUrl = installation?.targetURL;
    // Holds only the node's own settings, unlike icon, logos and texts, which come from the merged
    // ones.
    this.config = node.config;
    this.unreadCount = node.unreadCount;
    this.reference = node.reference;
    this.icon = config.icon;
    this.logo = config.logo;
    this.logoDark = config.logoDark;
    this.title = plainText(texts?.title);
    this.description = plainText(texts?.description);
    this.image = texts?.image?.compact?.url;
    this.marker = node.marker;
    this.unreadMarker = node.unreadMarker;
    // Goes by the reported total, not by the children at hand: a folder with a total of 2 and no
    // data still has children, and without a total it has none.
    this.hasChildren = (node.children?.total ?? 0) > 0;
  }

  static fromResponseItem(node: MenuNode): MenuItem {
    return new MenuItem(node);
  }

  /**
   * True when the node names no parent or when its parent is the branch itself.
   */
  get isTopLevelItem(): boolean {
    return !isInFolder(this.raw);
  }

  /** The logo for the given background, else the other one. */
  getLogo(dark = false): Images | undefined {
    return dark ? (this.logoDark ?? this.logo) : (this.logo ?? this.logoDark);
  }
}

type Localization = NonNullable<Titled["localization"]>[string];
