/** What the settings below a post know and answer. */
import type { Channel, Enabled, Id, Iso, Post, Topic } from "../../core/api/records";
import { dateIsPast } from "../../ui-kit/date/formatDate";
import { getShareURL } from "../../ui-kit/links/shareLinks";
import { hasProtocol, isURL } from "../../ui-kit/text/urls";
import type { Schedule } from "./schedule";

/** In ms. What is published this soon is published now. */
const publicationMargin = -3000;

export const isReached = (moment: Iso): boolean => dateIsPast(moment, new Date(), publicationMargin);

/** A post, or only the channel in which a new one is written. */
export type EditedPost = Partial<Post> & { channel?: Channel };

export type ShareType = "" | "source" | "direct" | "url";

/** The user's choices. A section is there once its controls are. */
export interface SettingsSections {
  notifications?: { push?: boolean; email?: boolean };
  options: Enabled;
  sharing: { url: string; type: ShareType; oldURL?: string };
  scheduling?: Schedule;
  campaign?: { campaignId: Id | null };
  ghostwriting?: { authorID?: Id };
  /** Where an imported text comes from. */
  embedSource?: Post["source"];
}

/** What the user has changed of them. */
export type SettingsChoices = Partial<SettingsSections>;

/** What the controls of the settings are given. */
export interface SettingsProps {
  post: EditedPost;
  settings: SettingsSections;
  onChange: (changed: Partial<SettingsSections>) => void;
}

/** What the settings say now. */
export interface ToolbarSettings extends Enabled {
  /** true: now, false: no longer, null: the schedule is off, a time: then. */
  publish?: boolean | string | null;
  unpublish?: boolean | string | null;
  /** "push", "email", "push, email" or nothing. */
  push?: string;
  sharingURL?: string;
  source?: Post["source"];
  campaignId?: Id | null;
  authorID?: Id;
}

/** The settings that are to be stored, by their names in the save record but for the first three. */
export type ToolbarChanges = Omit<ToolbarSettings, "sharingURL"> & { sharingURLs?: string };

export interface OptionKind {
  /** Part of the keys of its texts. */
  name: "comments" | "likes" | "acknowledgement" | "sharing" | "highlighting";
  /** Tenants address its row by it. Default: the name. */
  className?: string;
  topic: Topic | "highlighting";
  field: keyof Enabled;
}

/** In the order of their rows. */
const optionKinds: OptionKind[] = [
  { name: "comments", topic: "commenting", field: "commentingEnabled" },
  { name: "likes", topic: "liking", field: "likingEnabled" },
  {
    name: "acknowledgement",
    className: "acknowledge",
    topic: "acknowledging",
    field: "acknowledgingEnabled",
  },
  { name: "sharing", topic: "sharing", field: "sharingEnabled" },
  { name: "highlighting", topic: "highlighting", field: "highlighted" },
];

/** A post that says nothing of an option does as its channel. */
export function withChannelDefaults(post: EditedPost): EditedPost {
  const { channel } = post;
  const options = optionKinds.map(({ topic, field }) => ({
    [`${topic}Allowed`]: post[`${topic}Allowed`] ?? channel?.[`${topic}Allowed`],
    [field]: post[field] ?? channel?.[`${topic}EnabledDefault`],
  }));
  return Object.assign({ ...post }, ...options) as EditedPost;
}

export const isLink = (text: string): boolean => isURL(text) && hasProtocol(text);

/** Whose address can be shared. */
export function getShareTypes({ source, channel }: EditedPost): ShareType[] {
  const types: (ShareType | false)[] = [
    source?.type === "feed" && "source",
    channel?.visibleInPublicArea === true && "direct",
    "url",
  ];
  return types.filter((type) => type !== false);
}

/** Whose address is shared as the post is stored. */
export function getStoredShareType(post: EditedPost): ShareType {
  const { id, channel, source, sharingURLs } = post;
  const link = sharingURLs?.default;
  const sourceLink = source?.externalLink;
  const kind = channel?.contentType.slice(0, -1);
  const isSource = Boolean(sourceLink) && (!link || link === sourceLink);
  const isDirect = !link || !id || link.includes(`${kind}/${id}`);
  const stored = isSource ? "source" : isDirect ? "direct" : "url";
  return getShareTypes(post).includes(stored) ? stored : "url";
}

export const getAllowedOptions = (post: EditedPost): OptionKind[] =>
  optionKinds.filter(({ topic }) => post[`${topic}Allowed`]);

/** The ways in which readers of the channel can be told of a post. */
export function getNotificationChannels({ channel }: EditedPost) {
  return (["push", "email"] as const).filter((name) => channel?.notificationChannelsAllowed?.includes(name));
}

/** A link that was typed comes back with its choice. */
export function chooseShareType(
  { id, channel }: EditedPost,
  sharing: SettingsSections["sharing"],
  type: ShareType,
): SettingsSections["sharing"] {
  const { type: former, url, oldURL = "" } = sharing;
  if (type === former) return sharing;
  const typed = former === "url" ? url : oldURL;
  const direct = (id && getShareURL({ entityType: "post", id, channel })) || "";
  return { type, url: type === "url" ? typed : type === "direct" ? direct : url, oldURL: typed };
}
