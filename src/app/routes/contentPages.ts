/** Rules for what the company publishes: news, pages, plugins, chat and directories, and the search for them. */
import { decodeURLText } from "../../core/common/decodeURLText";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { navigationMgr } from "../../core/page/navigationMgr";
import { ChannelContentType } from "../../core/posts/newsEnums";
import { authMgr } from "../../core/session/authMgr";
import { plainText } from "../../ui-kit/html/sanitize";
import { searchPath } from "../../ui-kit/search-field/searchTerm";
import { prefersOlderPages } from "./gates";
import { pageLoaders } from "./pageLoaders";
import { join, pathWithoutDialogs, queryOf, type Destination, type Rule, type Visit } from "./Rule";

/**
 * Third segments that announce a single post, with its id after them. `post` accepts "collection"
 * too, but `hosted` does not open that as an overlay on phones.
 */
const postSegments = ["post", "article", "update", "picture"];
const defaultArchiveOffset = 3;

const isReader = () => Boolean(authMgr.getUser()) || App.isPublic;

/** Applies to a signed-in user or a visitor of the public area, and only below /content/{kind}. */
const content =
  (kind: string | undefined, rule: Rule): Rule =>
  (visit) => {
    const [area, plugin] = visit.segments;
    // Without a kind, every path below "content" passes, even one that ends there, so such rules
    // check for further segments themselves.
    const applies = area === "content" && (kind === undefined || plugin === kind) && isReader();
    return applies ? rule(visit) : undefined;
  };

const search: Rule = (visit) => {
  const [area, segment = ""] = visit.segments;
  if (area !== "search" || App.isMobile || !isReader()) return undefined;
  // The loader gets the segment as it was typed, together with the query. The page's own address
  // is built anew from the cleaned term and carries no query.
  const address = new URL(`/search/${segment}${queryOf(visit)}`, location.origin).href;
  // Decoding comes first, as encoded markup would otherwise pass `plainText` unseen: "R%26amp%3BD"
  // becomes "R&amp;D", then "R&D", and the address ends in "R%26D".
  const searchString = plainText(decodeURLText(segment));
  return {
    page: () => pageLoaders.searchResults(address),
    data: { searchString },
    url: searchPath(searchString),
  };
};

const mobileSearch: Rule = ({ segments: [area] }) => {
  // With the search already on top the rule does not apply, which keeps a second one from being
  // laid over it.
  const isOpen = navigationMgr()?.getPage()?.id === "search-page-mobile";
  const applies = area === "search-mobile" && App.isMobile && !isOpen && isReader();
  return applies ? { page: () => pageLoaders.mobileSearch() } : undefined;
};

/** The newer pages of news, content and web-component plugins. */
const hosted: Rule = ({ segments, data }) => {
  const [, kind = "", item] = segments;
  if (!item) return undefined;
  const isNewsOrPage = kind === "news" || kind === "page";
  if (isNewsOrPage) {
    const showsNewPages = !App.isMobile || FlagMgr.has(FeatureFlag.PAGES_REWORK);
    // Leaves the path to the older rules further down the list, such as `post` or `staticPage`.
    if (!showsNewPages || prefersOlderPages(data)) return undefined;
  } else if (!authMgr.getPlugin(kind)?.webcomponentPlugin) return undefined;

  // Built from the segments, which lack a trailing "overlay"; dialogs and photo views are cut off
  // here.
  const url = `/${pathWithoutDialogs(segments.join("/"))}`;
  // For a single post the third segment is its type, such as "article", and not an id.
  const opensPost = App.isMobile && postSegments.includes(item);
  // A `forceOverlay` given by the caller wins, even when it is false. Otherwise it is true for a
  // post on a phone and undefined elsewhere.
  const hostData = {
    url,
    menuItemID: isNewsOrPage && /[a-z0-9]{24}/i.test(item) ? item : undefined,
    forceOverlay: data.forceOverlay ?? (opensPost || undefined),
  };
  return { page: () => pageLoaders.contentHost(url, { ...data, ...hostData }), data: hostData, url };
};

const menuFolder: Rule = ({ segments: [, , menuItemID] }) =>
  menuItemID
    ? { page: pageLoaders.menuFolder, data: { menuItemID }, url: `/content/menu/${menuItemID}` }
    : undefined;

const post: Rule = ({ segments }) => {
  const [, , type = "", postID, view, commentID, commentView] = segments;
  if (!postID || ![...postSegments, "collection"].includes(type)) return undefined;
  const url = `/content/news/${type}/${postID}`;

  // Lists and statistics are pages of their own only for signed-in users on phones. For others
  // such a path shows the post itself, under the post's address.
  if (authMgr.getUser() && App.isMobile) {
    if (view === "likes") {
      return { page: pageLoaders.userList, data: { postID, type: "likes" }, url: `${url}/likes` };
    }
    if (view === "comments" && commentID && commentView === "likes") {
      // The list takes the comment's id under the name `postID`; `type` tells it which kind of id
      // it has.
      const data = { postID: commentID, type: "commentLikes" };
      return { page: pageLoaders.userList, data, url: `${url}/comments/${commentID}/likes` };
    }
    if (view === "statistics") {
      return { page: pageLoaders.statistics, data: { postID }, url: `${url}/statistics` };
    }
  }

  const showsComments = view === "comments";
  // "comments/create" sets `scrollToComments` and `focusComments`, "comments/c1" sets
  // `scrollToComments` and `commentID`. Spreading `false` adds nothing, so other views carry none
  // of the three.
  const data = {
    postID,
    postType: type === "post" ? null : type,
    referrer: navigationMgr()?.getPage()?.id,
    ...(showsComments && { scrollToComments: true }),
    ...(showsComments && (commentID === "create" ? { focusComments: true } : { commentID })),
  };
  return { page: pageLoaders.post, data, url };
};

const archive: Rule = ({ segments }) => {
  // An offset from the address is a string, the default a number, hence the `String` below.
  const [, , view = "", installationID, kind, offset = defaultArchiveOffset, last] = segments;
  if (!installationID || !["archive", "channel"].includes(view)) return undefined;
  // An unknown or absent kind leaves `type` undefined, and the address then says "posts".
  const type = Object.values(ChannelContentType).find((contentType) => contentType === kind);
  const asPage = last === "page";
  return {
    page: pageLoaders.archive,
    data: { installationID, type, offset, asPage },
    url: join("/content/news", view, installationID, type ?? "posts", String(offset), asPage && "page"),
  };
};

/**
 * Takes any third segment for a menu item, so it has to stand behind `post` and `archive`.
 */
const feed: Rule = ({ segments: [, , menuItemID] }) =>
  menuItemID
    ? { page: pageLoaders.feed, data: { menuItemID }, url: `/content/news/${menuItemID}` }
    : undefined;

const journeyPost: Rule = ({ segments: [, , view, postID, last] }) => {
  if (view !== "posts") return undefined;
  const isPreview = last === "preview";
  return {
    page: pageLoaders.journeyPost,
    data: { postID, isPreview },
    url: join("/content/journeys/posts", postID, isPreview && "preview"),
  };
};

/** A page that stands for a menu item, or with the marker "i" for an installation. */
interface Place {
  /**
   * `placeOf` sets exactly one of the two ids.
   */
  data: { menuItemID?: string; installationID?: string };
  url: string;
  /** What follows in the address. */
  rest: string[];
}

function placeOf({ segments }: Visit): Place | undefined {
  const [, kind = "", id, marker, ...rest] = segments;
  if (!id) return undefined;
  const url = `/content/${kind}/${id}`;
  // `content/chat/x1/i/user/c1` gives the installation "x1", the address `/content/chat/x1/i` and
  // the rest "user", "c1".
  if (marker === "i") return { data: { installationID: id }, url: `${url}/i`, rest };
  // Here the fourth segment is no marker but part of the rest, so it is cut from the segments
  // again: `content/forms/x1/a/b` leaves "a", "b".
  return { data: { menuItemID: id }, url, rest: segments.slice(3) };
}

/**
 * Turns a function of a place into a rule that does not apply when the path has no id.
 */
const inPlace =
  (destination: (place: Place, visit: Visit) => Destination | undefined): Rule =>
  (visit) => {
    const place = placeOf(visit);
    return place && destination(place, visit);
  };

const staticPage = inPlace(({ data, url }, { segments: [, pageType] }) => ({
  page: pageLoaders.staticPage,
  data: { ...data, pageType },
  url,
}));

const network = inPlace(({ data, url }) => {
  // A visitor of the public area falls through to `plugin`, which shows the network as an ordinary
  // plugin.
  if (!authMgr.getUser()) return undefined;
  if (FlagMgr.has(FeatureFlag.NEW_EMPLOYEE_DIRECTORY))
    return { page: pageLoaders.employeeDirectory, data, url };
  if (FlagMgr.has(FeatureFlag.PREVIEW_EMPLOYEE_DIRECTORY_SEARCH_DESKTOP)) {
    return { page: pageLoaders.directorySearch, data, url };
  }
  return { page: pageLoaders.network, data, url };
});

const chat = inPlace(({ data, url, rest: [kind, id] }, { segments: [, , place] }) => {
  if (!authMgr.getUser()) return undefined;
  if (authMgr.isChatOptOut()) return { page: pageLoaders.chatDeactivated, data, url: join(url, kind) };
  const basePath = `/content/chat/${place}`;
  // A conversation needs both its kind and its id; with one of them missing the chat opens without
  // a conversation.
  if (!kind || !id) return { page: () => pageLoaders.chat({ basePath }), data, url };
  const options = { basePath, defaultConversation: { id, kind } };
  return { page: () => pageLoaders.chat(options), data, url: join(url, kind, id) };
});

const plugin = inPlace(({ data, url, rest }, visit) => ({
  page: pageLoaders.plugin,
  data: { ...data, pluginID: visit.segments[1], deepLink: rest.join("/") + queryOf(visit) },
  url,
}));

/**
 * The first rule that answers wins, so the order matters. `hosted` goes before the older pages
 * that it replaces, and `plugin` comes last because it accepts every content path with an id.
 */
export const contentPages: Rule[] = [
  search,
  mobileSearch,
  content(undefined, hosted),
  content("menu", menuFolder),
  content("news", post),
  content("news", archive),
  content("news", feed),
  content("journeys", journeyPost),
  content("page", staticPage),
  content("embed", staticPage),
  content("network", network),
  content("chat", chat),
  content(undefined, plugin),
];
