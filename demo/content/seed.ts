/** Puts the whole tenant together: a company named Zavik, whose employee app is called Tarvolina. */
import type { Id } from "../../src/core/api/records";
import type { DemoState, Origins, StoredInstallation, StoredUser } from "../state";
import { createApps } from "./company/apps";
import { createInbox } from "./forYou/inbox";
import { createChats } from "./forYou/chats";
import { createJourneys } from "./forYou/journeys";
import { campaigns } from "./news/campaigns";
import { channelID, channelPlans, createChannel } from "./news/channels";
import { accounts, colleagues, createUser, userID } from "./company/colleagues";
import { createGroups, groupsOf } from "./company/groups";
import { createLegalConfig } from "./company/legal";
import { createLibrary } from "./company/library";
import { mediaLibrary } from "./writing/mediaLibrary";
import { createMenu, createMenuTargets, createQuicklinks, menuID, pageEntries } from "./navigation/menu";
import { createPosts, postID } from "./news/newsPosts";
import { type Newsroom, readTexts } from "./writing/texts";
import { createPages } from "./navigation/pages";
import { createOfficeAccounts } from "./company/officeAccounts";
import { createPluginInstallations, createPlugins } from "./company/plugins";
import { scenarios } from "./scenarios";
import { createRecurringNews } from "./news/series/recurringNews";
import { day } from "./news/times";
import { createAppConfig, createTenant } from "./company/tenant";

/**
 * Builds the state in the order of its dependencies: users and posts first, because the inbox is
 * made from them, then the unread marks, which need posts and inbox, and the scenario at the very
 * end. An unknown scenario throws.
 */
export function createSeed(origins: Origins, scenario?: string): DemoState {
  // Read once and handed on, so that posts, journeys, chats and inbox count from the same moment.
  const now = new Date();
  const media = mediaLibrary(origins.b);
  // Texts name their targets in short form; this turns "page:canteen" into a full address on the
  // app's origin.
  const newsroom: Newsroom = { media, now, resolveLink: (target) => `${origins.a}${pathOf(target)}` };
  // Channels, menu targets, plugin installations and the library share this date, 400 days before
  // the start.
  const opened = new Date(now.getTime() - 400 * day).toISOString();

  // The position in `colleagues` goes into both the user and the choice of groups, so reordering
  // that list can change more than the order.
  const users = colleagues.map((colleague, index) => {
    const user = createUser(colleague, index, media);
    return { ...user, groupIDs: groupsOf(user, index) };
  });
  // Written articles and recurring news go through one call, which returns their posts and
  // comments together.
  const { posts, comments } = createPosts(
    [...readTexts("news/articles"), ...createRecurringNews(now)],
    newsroom,
  );
  const channels = channelPlans.map((plan) => createChannel(plan, opened));
  // Channels, pages, menu targets and plugins share one list, in which posts and menu nodes find
  // their installation by id.
  const installations: StoredInstallation[] = [
    ...channels,
    ...createPages(pageEntries(), newsroom),
    ...createMenuTargets(origins, opened),
    ...createPluginInstallations(origins, opened),
  ];

  const state: DemoState = {
    app: createAppConfig(origins),
    branch: createTenant(media, createLegalConfig(newsroom), [`${origins.b}/blocks/countdown.js`]),
    options: {},
    files: [],
    users,
    groups: createGroups(),
    menu: createMenu(media),
    quicklinks: createQuicklinks(media),
    installations,
    plugins: createPlugins(origins),
    apps: createApps(media),
    posts,
    comments,
    journeys: createJourneys(now),
    campaigns,
    inbox: createInbox({ posts, comments, users, now }),
    accounts: createOfficeAccounts(now),
    media: createLibrary(media, opened),
    messages: createChats(now),
    mails: [],
    rules: [],
    ids: namedIDs(),
  };
  // Has to come before the scenario: `empty` clears these marks again and would otherwise be
  // undone.
  for (const user of users) markUnread(user, state);
  if (scenario) {
    const chosen = scenarios[scenario];
    if (!chosen)
      throw new Error(`No scenario "${scenario}". There are: ${Object.keys(scenarios).join(", ")}`);
    chosen.change(state);
  }
  return state;
}

/** The newest news and three notifications wait for everybody; what they put on their reading list is older. */
function markUnread(user: StoredUser, { posts, inbox }: DemoState) {
  // Nothing is sorted here: the first seven are the newest only as long as `createPosts` puts the
  // newest first. A user's own posts are left out.
  const recent = posts.filter((post) => post.authorID !== user.id).slice(0, 7);
  // Liked articles serve as the source of the reading list. The slice below skips the first three
  // and takes up to five: of six liked articles, the last three are kept.
  const liked = posts.filter((post) => post.contentType === "articles" && post.likedBy?.includes(user.id));
  // The fourth entry for this user; its time becomes `inboxSeen`, so the three before it are newer
  // if the inbox runs from new to old. With fewer than four entries `inboxSeen` is not set.
  const seen = inbox.filter((entry) => entry.recipientID === user.id)[3];
  // Changes the user object itself, which is the one that `state.users` holds.
  Object.assign(user, {
    unreadIDs: recent.map((post) => post.id),
    bookmarkIDs: liked.slice(3, 8).map((post) => post.id),
    ...(seen && { inboxSeen: seen.createdAt }),
  });
}

/** The path of the app behind "page:canteen", "channel:board", "post:solar-brno" or "person:lena-hofer". */
function pathOf(target: string): string {
  // "page:canteen" gives the kind "page" and the key "canteen"; without a colon the key is empty.
  const [kind = "", key = ""] = target.split(":");
  // Functions rather than finished strings, so that only the id for the requested kind is worked
  // out.
  const paths: Record<string, () => string> = {
    page: () => `/content/page/${menuID(key)}`,
    channel: () => `/content/news/channel/${channelID(key)}/posts/0`,
    post: () => `/content/news/post/${postID(key)}`,
    person: () => `/profile/${userID(key)}`,
  };
  const path = paths[kind];
  // Only the kind is checked here; the key is left to the id function.
  if (!path) throw new Error(`Nothing is called "${target}"`);
  return path();
}

/**
 * Gives fixed names to ids that are otherwise hard to tell apart. Channels are added from their
 * plans: the key "board" becomes `boardChannel`, so a renamed key renames its entry too.
 */
function namedIDs(): Record<string, Id> {
  return {
    employee: userID(accounts.employee),
    editor: userID(accounts.editor),
    admin: userID(accounts.admin),
    newsPage: menuID("news"),
    communityPage: menuID("community"),
    aboutPage: menuID("about"),
    todayPage: menuID("today"),
    restaurantPage: menuID("restaurant"),
    locationsPage: menuID("locations"),
    colleaguesPage: menuID("colleagues"),
    chatPage: menuID("chat"),
    shiftsPage: menuID("shifts"),
    shuttlePage: menuID("shuttle"),
    ...Object.fromEntries(channelPlans.map(({ key }) => [`${key}Channel`, channelID(key)])),
  };
}
