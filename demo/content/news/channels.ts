/** The news channels: what they carry, who writes in them, what readers may do there. */
import type { Id, Locale } from "../../../src/core/api/records";
import type { StoredInstallation } from "../../state";
import { accounts, userID } from "../company/colleagues";
import { idOf } from "../ids";

interface ChannelPlan {
  /**
   * Three places have to agree on this key: the channel entries of the menu, the head of each news
   * text, and channelID.
   */
  key: string;
  /**
   * Decides what createContent makes of a text in this channel, and whether its news are pushed:
   * only articles are.
   */
  contentType: NonNullable<StoredInstallation["contentType"]>;
  en: [title: string, description: string];
  de: [title: string, description: string];
  icon: string;
  /**
   * Overrides the defaults in createChannel. The spread is shallow, so a nested value such as
   * layout is replaced as a whole.
   */
  settings?: Partial<StoredInstallation>;
}

/**
 * createPost looks up a channel here by its key and throws if there is none. The menu reads
 * visibleInPublicArea from here too, so a change to it also changes who sees the menu entry.
 */
export const channelPlans: ChannelPlan[] = [
  {
    key: "company",
    contentType: "articles",
    en: ["Company news", "Decisions, figures and everything that concerns all of us"],
    de: ["Unternehmen", "Entscheidungen, Zahlen und alles, was uns alle angeht"],
    icon: "N",
    settings: { visibleInPublicArea: true, layout: { primaryMedia: "big-first" } },
  },
  {
    key: "stores",
    contentType: "articles",
    en: ["From our stores", "Openings, ideas and good days on the shop floor"],
    de: ["Aus den Märkten", "Eröffnungen, Ideen und gute Tage auf der Fläche"],
    icon: "H",
    settings: { visibleInPublicArea: true, layout: { primaryMedia: "big" } },
  },
  {
    key: "people",
    contentType: "articles",
    en: ["People", "Who we are, what we learn, how we work"],
    de: ["Menschen", "Wer wir sind, was wir lernen, wie wir arbeiten"],
    icon: "p",
    settings: { layout: { primaryMedia: "small" } },
  },
  {
    key: "green",
    contentType: "articles",
    en: ["Green steps", "Energy, materials and a garden that hums"],
    de: ["Grüne Schritte", "Energie, Materialien und ein Garten, der summt"],
    icon: "l",
    settings: { visibleInPublicArea: true, layout: { primaryMedia: "big-first" } },
  },
  {
    key: "safety",
    contentType: "articles",
    en: ["Safe and sound", "Safety at work, IT security and good habits"],
    de: ["Sicher ist sicher", "Arbeitssicherheit, IT-Sicherheit und gute Gewohnheiten"],
    icon: "!",
    settings: { layout: { primaryMedia: "small" }, acknowledgingEnabledDefault: true },
  },
  {
    key: "snapshots",
    contentType: "pictures",
    en: ["Snapshots", "One picture, one sentence, one good moment"],
    de: ["Schnappschüsse", "Ein Bild, ein Satz, ein guter Moment"],
    icon: "I",
    settings: { contributorIDs: "everyone", displayAuthor: true },
  },
  {
    key: "canteen",
    contentType: "updates",
    en: ["Staff restaurant", "This week's menu and what Rosa thinks of it"],
    de: ["Betriebsrestaurant", "Der Speiseplan der Woche und was Rosa dazu meint"],
    icon: "f",
    settings: { displayAuthor: true },
  },
  {
    key: "board",
    contentType: "updates",
    en: ["Notice board", "Looking for, giving away, coming along: written by all of us"],
    de: ["Schwarzes Brett", "Suche, verschenke, komme mit: geschrieben von uns allen"],
    icon: "3",
    settings: { contributorIDs: "everyone", displayAuthor: true },
  },
];

/**
 * Menu nodes, posts and the channel's own record all take the id from here, which is what links
 * them.
 */
export const channelID = (key: string): Id => idOf("channel", key);

export function createChannel(plan: ChannelPlan, published: string): StoredInstallation {
  // Turns the pair from the plan into the named fields of the record.
  const localization = ([title, description]: [string, string]) => ({ title, description });
  // The plan's settings come last and win over the defaults. For safety,
  // acknowledgingEnabledDefault is first false, then true from the plan, while sharingAllowed is
  // false because of the key. For stores, visibleInPublicArea turns from false to true.
  // sharingEnabledDefault depends on that same setting but is computed before the spread, so it
  // has to read plan.settings itself. A Locale added later fails to compile at the localization
  // until it has a text here.
  return {
    id: channelID(plan.key),
    entityType: "installation",
    pluginID: "news",
    contentType: plan.contentType,
    published,
    updated: published,
    config: {
      icon: plan.icon,
      localization: { en_US: localization(plan.en), de_DE: localization(plan.de) } satisfies Record<
        Locale,
        object
      >,
    },
    displayAuthor: true,
    visibleInPublicArea: false,
    commentingAllowed: true,
    likingAllowed: true,
    acknowledgingAllowed: true,
    sharingAllowed: plan.key !== "safety",
    highlightingAllowed: true,
    commentingEnabledDefault: true,
    likingEnabledDefault: true,
    acknowledgingEnabledDefault: false,
    // Elsewhere, whoever shares a post says which address.
    sharingEnabledDefault: plan.settings?.visibleInPublicArea === true,
    highlightingEnabledDefault: false,
    notificationChannelsAllowed: ["push", "email"],
    notificationChannelsDefault: plan.contentType === "articles" ? ["push"] : [],
    adminIDs: [userID(accounts.editor), userID("eva-horvathova")],
    ...plan.settings,
  };
}
