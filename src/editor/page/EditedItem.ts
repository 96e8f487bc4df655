/** What the editor was opened for: a post, a new post in a channel, or a page. */
import { api } from "../../core/api/api";
import { inTime } from "../../core/api/inTime";
import type { Channel, Id, Installation, MenuNode, Post, PostContent } from "../../core/api/records";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import type { NavigationData } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { cacheMgr } from "../../core/state/cacheMgr";
import { decodeHTML, encodeHTML } from "../../ui-kit/html/sanitize";
import { stripTags } from "../../ui-kit/text/stripTags";
import type { FormContentType } from "../fields/createFields";
import type { LocalizedContents } from "../fields/Form";

export interface EditorOpenOptions extends NavigationData {
  contentType?: "post" | "page";
  /** The post to edit. */
  postID?: Id;
  postType?: Channel["contentType"];
  /** Where a new post is written. */
  channelID?: Id;
  channelData?: Channel;
  menuItemID?: Id;
  menuItemData?: MenuNode;
  installationID?: Id;
  /** Leads to the full editor of the admin area. */
  fullEditorLink?: string;
}

export interface EditedItem {
  contentType: "post" | "page";
  postID?: Id;
  post?: Post;
  postType?: Channel["contentType"];
  channelID?: Id;
  channel?: Channel;
  menuItemID?: Id;
  installationID?: Id;
  installation?: Installation;
  /** The server did not answer: others may have stored it anew since. */
  isRemembered?: boolean;
}

/** With all that is known already. Nothing when the options name nothing to edit. */
export function findItem(options: EditorOpenOptions): EditedItem | undefined {
  const { postID, channelID, menuItemID } = options;
  if (postID || channelID) {
    const post = postID ? cacheMgr.getPost(postID) : undefined;
    const channel = options.channelData ?? post?.channel;
    // A channel that lists know of may lack what its editors can do there.
    const postType = options.postType ?? (channel ?? cacheMgr.getChannel(channelID ?? ""))?.contentType;
    return { contentType: "post", postID, post, postType, channelID, channel };
  }
  if (!menuItemID && !options.installationID) return undefined;
  const menuItem = options.menuItemData ?? (menuItemID ? authMgr.getMenuItem(menuItemID) : undefined);
  const installation = menuItem?.installation;
  const installationID = options.installationID ?? menuItem?.installationID;
  return { contentType: "page", menuItemID, installationID, installation };
}

export const isNewPost = ({ contentType, postID }: EditedItem): boolean => contentType === "post" && !postID;

function isLoaded({ contentType, postID, post, channel, installation }: EditedItem): boolean {
  if (contentType === "page") return installation?.contents !== undefined;
  return channel !== undefined && (!postID || post !== undefined);
}

/** What this device remembers may be hours old, and saving it would undo what others have stored since. */
export async function openItem(item: EditedItem): Promise<EditedItem> {
  const isKnown = isLoaded(item);
  if (isKnown && !storedRecord(item)) return item;
  try {
    return await loadItem(item);
  } catch (error) {
    if (isKnown) return { ...item, isRemembered: true };
    throw error;
  }
}

export const loadItem = (item: EditedItem): Promise<EditedItem> =>
  inTime(load({ ...item, isRemembered: false }));

async function load(item: EditedItem): Promise<EditedItem> {
  const { contentType, postID, channelID = "", menuItemID, installationID = "" } = item;
  if (contentType === "post") {
    const post = postID ? await api.getArticle(postID) : undefined;
    const channel = postID ? post?.channel : await api.getInstallation(channelID);
    if (!(postID ? post : channel)?.id) throw new Error("There is no such post or channel");
    return { ...item, post, channel, postType: channel?.contentType ?? "articles" };
  }
  const menuItem = menuItemID
    ? await api.getMenuItem(menuItemID)
    : (await api.getInstallationMenuItems(installationID)).data?.[0];
  const installation = menuItem?.installation;
  if (!installation) throw new Error("There is no such page");
  return { ...item, menuItemID: menuItem.id, installationID: installation.id, installation };
}

/** The record as it was stored; none for a new post. */
export const storedRecord = ({ post, installation }: EditedItem): Post | Installation | undefined =>
  post ?? installation;

/** Texts that a machine translated for one reader are no content of the item. */
export function contentsOf(item: EditedItem): LocalizedContents {
  const contents = Object.entries(storedRecord(item)?.contents ?? {});
  const own = contents.filter(([, content]) => !content?.translated);
  return Object.fromEntries(
    own.map(([locale, texts]) => [locale, withText(item, texts)]),
  ) as LocalizedContents;
}

/** Where readers look for the text of a post without content: older posts have it there. */
function formerPlaces({ postType }: EditedItem): ("title" | "teaser")[] {
  if (postType === "updates") return ["title", "teaser"];
  return postType === "pictures" && FlagMgr.has(FeatureFlag.HASHTAGS) ? ["title"] : [];
}

function withText(item: EditedItem, texts: PostContent): PostContent {
  const text = formerPlaces(item)
    .map((place) => texts[place])
    .find(Boolean);
  if (texts.content || !text) return texts;
  return { ...texts, content: item.postType === "pictures" ? `<p>${encodeHTML(text)}</p>` : text };
}

/** Readers would go on finding the words there that have been changed or deleted. */
export function renewFormerPlaces(item: EditedItem, changed: LocalizedContents): LocalizedContents {
  const shown = contentsOf(item);
  const entries = Object.entries(changed).map(([locale, texts]) => {
    const places = formerPlaces(item).filter((place) => shown[locale]?.[place]);
    if (!texts || texts.content === shown[locale]?.content) return [locale, texts];
    const words = decodeHTML(stripTags(texts.content as string | null, { cleanWhitespace: true })) || null;
    return [locale, { ...texts, ...Object.fromEntries(places.map((place) => [place, words])) }];
  });
  return Object.fromEntries(entries) as LocalizedContents;
}

/** Whether it was stored with these contents, as by a save whose answer got lost. */
export function holdsContents(
  item: EditedItem,
  contents: LocalizedContents = {},
  describe: (value: unknown) => string = (value) => JSON.stringify(value ?? null),
): boolean {
  const stored = contentsOf(item);
  const values = Object.entries(contents).flatMap(([locale, texts]) =>
    Object.entries(texts ?? {}).map(([slug, value]) => [value, stored[locale]?.[slug]]),
  );
  return values.length > 0 && values.every(([sent, found]) => describe(sent) === describe(found));
}

export function formContentType({ contentType, postType = "articles" }: EditedItem): FormContentType {
  return contentType === "page" ? "static_page" : (`${postType.slice(0, -1)}_post` as FormContentType);
}
