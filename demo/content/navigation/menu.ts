/** What stands in the navigation: one tree, written as it is read, and the records made of it. */
import type { Id } from "../../../src/core/api/records";
import type { Origins, StoredInstallation, StoredMenuNode } from "../../state";
import { channelID, channelPlans } from "../news/channels";
import { groupID } from "../company/groups";
import { idOf } from "../ids";
import type { MediaLibrary } from "../writing/mediaLibrary";

/**
 * One line of the navigation as it is written by hand. menuNode turns it into a StoredMenuNode,
 * and for links and plugins createMenuTargets makes a StoredInstallation as well. Order and parent
 * follow from the place in the tree, so neither is a field here.
 */
export interface MenuEntry {
  /**
   * Has to be unique in the tree, because the ids of the node and its installation are derived
   * from it. For a page it is also the key of its text, for a channel the key of its plan in
   * channelPlans.
   */
  key: string;
  en: string;
  de: string;
  icon?: string;
  /**
   * Decides in menuNode what is stored: news and folder become nodes of type folder, a divider
   * keeps nothing but its id, and the other kinds point to an installation.
   */
  kind: "news" | "folder" | "page" | "channel" | "link" | "plugin" | "divider";
  /** Where a link leads; what plugin a page belongs to. */
  target?: string;
  /**
   * In this tree only news and folder entries have children. createMenu uses menuID(key) as their
   * parent id, which would not fit a channel, since a channel's node id has a prefix.
   */
  children?: MenuEntry[];
  /** Shown where the menu has room for it. */
  picture?: string;
  /** Above the entries of a folder: English, German. */
  about?: [string, string];
  /** Visitors without an account see it, too, where the company has a public area. */
  public?: boolean;
  /** Only these people see it. */
  groupIDs?: Id[];
  /** Place in the toolbar at the bottom of a phone. */
  toolbar?: number;
  /** German title there, where the usual one has no room. */
  shortDe?: string;
  /**
   * Spread over the common fields at the end, so it overrides what menuNode has put there; a
   * config given here would replace the whole config, icon and titles included. Node type and
   * plugin fields are set later and win over it.
   */
  settings?: Partial<StoredMenuNode>;
}

/**
 * Reads the public flag from the channel's plan, so that it is kept in one place: company has
 * visibleInPublicArea and becomes public, people has not and gets false, which menuNode leaves
 * out. The titles are written here and in the plan, so a new name has to be entered twice.
 */
const channel = (key: string, en: string, de: string): MenuEntry => ({
  key,
  en,
  de,
  kind: "channel",
  public: channelPlans.some((plan) => plan.key === key && plan.settings?.visibleInPublicArea),
});
const page = (key: string, en: string, de: string, icon = "n"): MenuEntry => ({
  key,
  en,
  de,
  icon,
  kind: "page",
});
const divider = (key: string): MenuEntry => ({ key, en: "", de: "", kind: "divider" });

/**
 * The public flag is not inherited: zavik is public, but of its children only about and locations
 * are. Toolbar places run from 1 to 5, each used once. The array is built while the module loads,
 * so the const helpers it calls have to stand above it.
 */
const tree: MenuEntry[] = [
  {
    key: "news",
    en: "News",
    de: "Neuigkeiten",
    icon: "N",
    kind: "news",
    toolbar: 1,
    settings: {
      feedTypes: ["posts", "dashboard"],
      dashboardChannelPostLimit: 3,
      sidebarChannelList: "active",
    },
    public: true,
    children: [
      channel("company", "Company news", "Unternehmen"),
      channel("stores", "From our stores", "Aus den Märkten"),
      channel("people", "People", "Menschen"),
      channel("green", "Green steps", "Grüne Schritte"),
      channel("safety", "Safe and sound", "Sicher ist sicher"),
    ],
  },
  {
    key: "community",
    en: "Community",
    de: "Gemeinschaft",
    icon: "3",
    kind: "news",
    toolbar: 2,
    settings: { feedTypes: ["posts"], sidebarChannelList: "always" },
    children: [
      channel("snapshots", "Snapshots", "Schnappschüsse"),
      channel("board", "Notice board", "Schwarzes Brett"),
      channel("canteen", "Staff restaurant", "Betriebsrestaurant"),
    ],
  },
  page("today", "Today at Zavik", "Heute bei Zavik", "ß"),
  divider("after-news"),
  {
    key: "zavik",
    en: "Our company",
    de: "Unser Unternehmen",
    icon: "H",
    picture: "store-7",
    about: [
      "Where we come from, where to find us, and who speaks for you.",
      "Woher wir kommen, wo Sie uns finden und wer für Sie spricht.",
    ],
    kind: "folder",
    public: true,
    children: [
      { ...page("about", "This is Zavik", "Das ist Zavik", "i"), public: true },
      page("values", "What we stand for", "Wofür wir stehen", "h"),
      { ...page("locations", "Stores and sites", "Märkte und Standorte", "L"), public: true },
      {
        key: "bodies",
        en: "Who speaks for you",
        de: "Wer für Sie spricht",
        icon: "g",
        picture: "office-8",
        about: ["You do not have to solve everything alone.", "Sie müssen nicht alles allein lösen."],
        kind: "folder",
        children: [
          page("works-council", "Works council", "Betriebsrat", "g"),
          page("trust", "People you can trust", "Vertrauenspersonen", "["),
        ],
      },
    ],
  },
  {
    key: "working",
    en: "Working here",
    de: "Arbeiten bei uns",
    icon: "F",
    picture: "team-6",
    about: [
      "Shifts, leave, money, health: what you need to know, and whom to ask.",
      "Schichten, Urlaub, Geld, Gesundheit: was Sie wissen müssen und wen Sie fragen können.",
    ],
    kind: "folder",
    toolbar: 3,
    shortDe: "Arbeiten",
    children: [
      page("time", "Shifts, leave, time off", "Schichten, Urlaub, Freizeit", "k"),
      page("benefits", "Benefits", "Zusatzleistungen", "{"),
      page("start", "Your first hundred days", "Ihre ersten hundert Tage", "o"),
      {
        key: "health",
        en: "Health and safety",
        de: "Gesundheit und Sicherheit",
        icon: "!",
        picture: "safety-5",
        about: ["Everybody goes home in one piece. Every day.", "Alle gehen heil nach Hause. Jeden Tag."],
        kind: "folder",
        children: [
          page("emergency", "In an emergency", "Im Notfall", "!"),
          page("ladders", "Ladders, lifts, loads", "Leitern, Stapler, Lasten", "i"),
          page("back", "A back for life", "Ein Rücken fürs Leben", "h"),
        ],
      },
      {
        key: "learning",
        en: "Learning",
        de: "Lernen",
        icon: "e",
        picture: "desk-6",
        about: [
          "Ten paid hours a year, and nobody asks what for.",
          "Zehn bezahlte Stunden im Jahr, und niemand fragt, wofür.",
        ],
        kind: "folder",
        children: [
          page("academy", "Zavik Academy", "Zavik-Akademie", "e"),
          {
            key: "courses",
            en: "Course catalogue",
            de: "Kurskatalog",
            icon: "q",
            kind: "link",
            target: "https://academy.zavik.example/courses",
          },
        ],
      },
    ],
  },
  {
    key: "services",
    en: "Services",
    de: "Service",
    icon: "?",
    picture: "phone-8",
    about: [
      "What makes the working day easier, from the printer to the soup.",
      "Was den Arbeitstag leichter macht, vom Drucker bis zur Suppe.",
    ],
    kind: "folder",
    children: [
      page("it-help", "Help with devices and apps", "Hilfe zu Geräten und Apps", "?"),
      page("restaurant", "Staff restaurant", "Betriebsrestaurant", "f"),
      page("travel", "Travelling for Zavik", "Dienstreisen", "/"),
      {
        key: "shuttle",
        en: "Shuttle bus",
        de: "Werksbus",
        icon: "/",
        kind: "plugin",
        target: "embed",
      },
      page("house-style", "House style and logo", "Gestaltung und Logo", "2"),
      {
        key: "workwear",
        en: "Order workwear",
        de: "Arbeitskleidung bestellen",
        icon: "q",
        kind: "link",
        target: "https://workwear.zavik.example",
      },
    ],
  },
  divider("after-services"),
  {
    key: "colleagues",
    en: "Colleagues",
    de: "Kolleginnen und Kollegen",
    icon: "ü",
    kind: "plugin",
    target: "network",
    toolbar: 4,
    shortDe: "Personen",
  },
  { key: "chat", en: "Chat", de: "Chat", icon: "D", kind: "plugin", target: "chat", toolbar: 5 },
  {
    key: "shifts",
    en: "Shift planner",
    de: "Schichtplaner",
    icon: "k",
    kind: "plugin",
    target: "shifts",
  },
  {
    ...page("leads", "For team leads", "Für Teamleitungen", "y"),
    groupIDs: [groupID("team-leads")],
  },
];

/**
 * Nodes are found again by calling this with the same key, as createMenu does for parents and
 * createQuicklinks for its selection. That works only as long as idOf gives the same id for the
 * same arguments.
 */
export const menuID = (key: string): Id => idOf("menu", key);
/**
 * createPages and createMenuTargets give their records this id, and menuNode points to it;
 * channels use channelID instead.
 */
export const installationID = (key: string): Id => idOf("installation", key);

/** Display order, parents before their children. */
export function createMenu(media: MediaLibrary): StoredMenuNode[] {
  const nodes: StoredMenuNode[] = [];
  const add = (entry: MenuEntry, parentID?: Id) => {
    // Entries at the top level have no parentID field at all.
    nodes.push({ ...menuNode(entry, media), ...(parentID && { parentID }) });
    // Recursing right after the push puts a whole branch before the next sibling. The node of
    // courses, for instance, follows learning and academy and has menuID("learning") as its
    // parent.
    entry.children?.forEach((child) => add(child, menuID(entry.key)));
  };
  // The arrow function matters: forEach also passes the index, which add would otherwise take for
  // a parentID.
  tree.forEach((entry) => add(entry));
  return nodes;
}

function menuNode(entry: MenuEntry, media: MediaLibrary): StoredMenuNode {
  // The flag public is read from entry further down, because public is a reserved word in modules
  // and cannot be a variable name.
  const { key, en, de, icon, kind, picture, about, toolbar, shortDe, groupIDs, settings } = entry;
  const [english, german] = about ?? [];
  // The prefix keeps a channel apart from another entry with the same key: company becomes
  // "channel-company" here, while its installation is still found under channelID("company").
  const id = menuID(kind === "channel" ? `channel-${key}` : key);
  // Leaves before anything else is computed, so a divider's empty titles are never stored.
  if (kind === "divider") return { id, nodeType: "divider" };
  // The same picture serves both languages; without one, nothing is added to either.
  const image = picture ? { image: media.images(picture) } : {};
  // Optional fields are spread in only if they have a value, so a missing one leaves no key
  // behind. A toolbar place of 0 would count as missing, which is why places start at 1.
  const common = {
    id,
    config: {
      ...(icon && { icon }),
      localization: {
        en_US: { title: en, ...(english && { description: english }), ...image },
        de_DE: {
          title: de,
          ...(german && { description: german }),
          ...(shortDe && { shortTitle: shortDe }),
          ...image,
        },
      },
      ...(toolbar && { showInToolbar: true, toolbarPosition: toolbar }),
    },
    ...(entry.public && { public: true }),
    ...(groupIDs && { groupIDs }),
    ...settings,
  };
  // A news entry is a folder tied to the news plugin; its feed settings come in through common.
  if (kind === "news") return { ...common, nodeType: "folder", restrictedPluginID: "news", pluginID: "news" };
  if (kind === "folder") return { ...common, nodeType: "folder" };
  // Only channel, page, link and plugin get this far, so the lookup needs just these four. A new
  // kind needs a key in it or a return of its own above. For a plugin, target is the plugin's id,
  // such as "chat".
  return {
    ...common,
    nodeType: "installation",
    pluginID: { channel: "news", page: "page", link: "link", plugin: entry.target ?? "" }[kind],
    installationID: kind === "channel" ? channelID(key) : installationID(key),
  };
}

/** Every entry of the tree with its children, in display order. */
function allEntries(entries = tree): MenuEntry[] {
  // The empty array for entries without children is essential: undefined would bring in the
  // default value, the whole tree, and the recursion would never end.
  return entries.flatMap((entry) => [entry, ...allEntries(entry.children ?? [])]);
}

/** Where the neighbours keep the pages of plugins. */
const pluginPages: Record<string, string> = { shifts: "/plugins/shifts", embed: "/sites/shuttle" };

/** The links and plugin pages that the menu shows; pages and channels have texts of their own. */
export function createMenuTargets({ b: origin }: Origins, published: string): StoredInstallation[] {
  // An empty target, the default, is not a key of pluginPages and so adds no pluginURL. Of the
  // plugins, shifts and embed get one, made of the origin and their path; chat and network do not.
  return allEntries().flatMap(({ key, en, de, icon, kind, target = "" }): StoredInstallation[] => {
    // An empty list makes flatMap drop the entry, so filtering and converting happen in one pass.
    if (kind !== "link" && kind !== "plugin") return [];
    // The id is the one menuNode stores as installationID, which connects node and record. For a
    // link, target is the address to open; for a plugin it is the plugin's id.
    return [
      {
        id: installationID(key),
        entityType: "installation",
        pluginID: kind === "link" ? "link" : target,
        published,
        updated: published,
        config: { ...(icon && { icon }), localization: { en_US: { title: en }, de_DE: { title: de } } },
        ...(kind === "link" && { targetURL: target, enforceNewWindow: true }),
        ...(target in pluginPages && { pluginURL: `${origin}${pluginPages[target]}` }),
      },
    ];
  });
}

/**
 * Pages come from all levels of the tree, in display order, and each needs a text under its key:
 * createPages throws if there is none.
 */
export function pageEntries(): MenuEntry[] {
  return allEntries().filter((entry) => entry.kind === "page");
}

/** The entries beside the user's picture, where the megamenu shows them as icons. */
export function createQuicklinks(media: MediaLibrary): StoredMenuNode[] {
  // The order of these keys has no effect. The result follows the tree: emergency, it-help, chat,
  // shifts. A key that is not in the tree is passed over silently.
  const keys = ["chat", "shifts", "emergency", "it-help"];
  // Nodes carry no key, so they are compared by id. They keep the parentID they have in the menu,
  // emergency for example that of health.
  return createMenu(media).filter((node) => keys.some((key) => menuID(key) === node.id));
}
