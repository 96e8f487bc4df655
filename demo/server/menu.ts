/** The tenant's menu as its reader may see it, with unread markers, and the news pages that stand in it. */
import { createHash } from "node:crypto";
import type { Channel, MenuNode, ResultPage } from "../../src/core/api/records";
import type { StoredInstallation, StoredMenuNode } from "../state";
import { channelWithPosts, installationRecord } from "./installations";
import { resultPage } from "./paging";
import type { Platform } from "./Platform";
import { isPublished, type Reader } from "./Reader";
import { found } from "./Refusal";
import { newestFirst, postRecord } from "./posts";
import { titleMatches } from "./titles";
import type { Api } from "./transport";
import { unreadMarker } from "./unreads";

export function addMenu(api: Api, platform: Platform): void {
  api.get("/api/menu", (c) => c.json(rootNode(c.var.reader)));

  // This path would fit the pattern "/api/menu/:id" too, so it is registered ahead of it.
  api.get("/api/menu/quicklinks", (c) => {
    const { reader } = c.var;
    // A link that belongs to no known installation passes; the others depend on whether the reader
    // sees their installation.
    const links = platform.state.quicklinks.filter(({ installationID }) => {
      const installation = installationOf(platform, installationID);
      return !installation || reader.sees(installation);
    });
    // Without a signed-in user the list is empty, whatever the filter let through.
    return c.json({ data: reader.user ? links : [] });
  });

  api.get("/api/menu/restrictedPluginID/news", (c) => {
    const { reader } = c.var;
    const query = c.req.query("query");
    const pages = platform.state.menu.filter(
      (node) =>
        node.restrictedPluginID === "news" && reader.seesNode(node) && titleMatches(node.config, query),
    );
    return c.json(resultPage(c, pages, { show: (node) => nodeRecord(reader, node) }));
  });

  api.get("/api/menu/:id", (c) => {
    const { reader } = c.var;
    return c.json(nodeWithChildren(reader, visibleNode(reader, c.req.param("id"))));
  });

  api.get("/api/menu/:id/dashboard", (c) => {
    const { reader } = c.var;
    const node = visibleNode(reader, c.req.param("id"));
    // The request decides first, then the node's own setting, then 3.
    const postLimit = Number(c.req.query("postLimit") ?? node.dashboardChannelPostLimit ?? 3);
    const channels = channelsOf(reader, node);
    return c.json(
      resultPage<StoredInstallation, Channel>(c, channels, {
        show: (channel) => channelWithPosts(reader, channel, postLimit),
        defaultLimit: 100,
      }),
    );
  });

  api.get("/api/menu/:id/posts", (c) => {
    const { reader } = c.var;
    const channelIDs = channelsOf(reader, visibleNode(reader, c.req.param("id"))).map(({ id }) => id);
    // `filter` makes a new array, so sorting in place leaves the stored order of the posts alone.
    const posts = platform.state.posts
      .filter((post) => channelIDs.includes(post.channelID) && isPublished(post))
      .sort(newestFirst);
    return c.json(resultPage(c, posts, { show: (post) => postRecord(reader, post) }));
  });
}

/** The first level with its numbers. `etag` names everything but the total, which may change alone. */
function rootNode(reader: Reader): MenuNode {
  const { branch, posts } = reader.platform.state;
  const data = menuNodes(reader, undefined);
  // The lower levels go into the etag although they are not sent, so a change deep in the menu is
  // noticed by a client that holds only the first level.
  const deeper = JSON.stringify(visibleTree(reader, undefined));
  const etag = createHash("sha256")
    .update(JSON.stringify(data))
    .update(deeper)
    .digest("base64url")
    .slice(0, 16);
  const unread = reader.user?.unreadIDs ?? [];
  // This counts posts directly and not the numbers of the menu entries. A post whose channel
  // stands in two places counts once here but once in each of those entries, and one whose channel
  // is not in the menu counts too if the reader sees it. The total may therefore differ from the
  // sum of the first level.
  const visible = unread.filter((id) => reader.seesPost(posts.find((post) => post.id === id)));
  return {
    id: branch.id,
    nodeType: "folder",
    level: 0,
    etag,
    unreadMarker: unreadMarker(reader, branch.id, visible.length),
    children: { data, total: data.length },
  };
}

/** The nodes below a folder, or the first level, each without its own children. */
export function menuNodes(reader: Reader, parentID: string | undefined): MenuNode[] {
  return childrenOf(reader, parentID).map((node) => nodeRecord(reader, node));
}

/**
 * A first-level entry is stored either without a parent or with the branch as its parent, and both
 * are read as undefined. Callers must pass undefined for the first level: the branch's own ID
 * matches nothing. The stored order is kept.
 */
function childrenOf(reader: Reader, parentID: string | undefined): StoredMenuNode[] {
  const { menu, branch } = reader.platform.state;
  const isBelow = (node: StoredMenuNode) =>
    (node.parentID === branch.id ? undefined : node.parentID) === parentID;
  return menu.filter((node) => isBelow(node) && isVisible(reader, node));
}

/**
 * Both the node and the installation it stands for must be open to the reader. Folders above are
 * not looked at here; visibleNode does that.
 */
function isVisible(reader: Reader, node: StoredMenuNode): boolean {
  if (!reader.seesNode(node)) return false;
  return (
    node.installationID === undefined || reader.sees(installationOf(reader.platform, node.installationID))
  );
}

/**
 * Input for the etag only. On the first level the record's place stays undefined, because rootNode
 * hashes those records already. A hidden folder is not entered, so changes beneath it do not alter
 * the reader's etag.
 */
function visibleTree(reader: Reader, parentID: string | undefined): unknown[] {
  return childrenOf(reader, parentID).map((node) => [
    parentID && nodeRecord(reader, node),
    visibleTree(reader, node.id),
  ]);
}

/**
 * The call for the parent is made for its refusal alone and its result is dropped. It climbs until
 * a node has no parent or lies directly under the branch, so one hidden or unknown folder on the
 * way is enough to refuse the node.
 */
function visibleNode(reader: Reader, id: string): StoredMenuNode {
  const { menu, branch } = reader.platform.state;
  const node = found(menu.find((candidate) => candidate.id === id && isVisible(reader, candidate)));
  // A withdrawn folder takes everything in it along.
  if (node.parentID && node.parentID !== branch.id) visibleNode(reader, node.parentID);
  return node;
}

function nodeWithChildren(reader: Reader, node: StoredMenuNode): MenuNode {
  const data = menuNodes(reader, node.id);
  // The order matters: nodeRecord supplies `children` with a total only, and this replaces it with
  // the nodes themselves.
  return { ...nodeRecord(reader, node), children: { data, total: data.length } };
}

export function nodeRecord(reader: Reader, node: StoredMenuNode): MenuNode {
  // The two fields that are taken out stay on the server; the rest of the stored node is sent on.
  const { groupIDs: _, public: __, ...fields } = node;
  const installation = installationOf(reader.platform, node.installationID);
  // Only the number of children, counted for this reader, so that a client can tell whether there
  // is something to open.
  const children: ResultPage<MenuNode> = { total: childrenOf(reader, node.id).length };
  const unread = channelsOf(reader, node).map((channel) => unreadPostsIn(reader, channel.id));
  // A folder sums up the channels beneath it, so two channels with 2 and 3 unread posts make 5. A
  // channel that stands there twice is counted twice.
  const count = unread.reduce((sum, number) => sum + number, 0);
  // If there is no marker, the marker, the count and the reference are left out together.
  const marker = unreadMarker(reader, node.id, count);
  return {
    ...fields,
    level: levelOf(reader.platform, node),
    parentID: node.parentID ?? reader.platform.state.branch.id,
    ...(installation && {
      installation: installationRecord(reader, installation),
      pluginID: installation.pluginID,
      spaceID: installation.spaceID,
    }),
    ...(marker && { unreadMarker: marker, unreadCount: count, reference: marker.ref }),
    children,
  };
}

/**
 * The root has level 0, so an entry whose parent is no menu node gets 1, and one in a first-level
 * folder gets 2. The recursion ends only if no folder lies within itself.
 */
function levelOf(platform: Platform, node: StoredMenuNode): number {
  const parent = platform.state.menu.find(({ id }) => id === node.parentID);
  return parent ? levelOf(platform, parent) + 1 : 1;
}

/** The channels of a news page or of any folder, and the one channel that an entry stands for. */
export function channelsOf(reader: Reader, node: StoredMenuNode): StoredInstallation[] {
  // An entry with an installation ends the search: it yields its own channel, or nothing if it is
  // something other than news. Its visibility is not tested here, so callers pass a node that they
  // have already checked. Nodes further down come from childrenOf, which leaves hidden ones out.
  const own = installationOf(reader.platform, node.installationID);
  if (own) return own.pluginID === "news" ? [own] : [];
  return childrenOf(reader, node.id).flatMap((child) => channelsOf(reader, child));
}

/**
 * Without a user there are no unread IDs and the count is 0. Posts that are not published are
 * skipped, as they are in the list of a node's posts.
 */
export function unreadPostsIn(reader: Reader, channelID: string): number {
  const unread = reader.user?.unreadIDs ?? [];
  const { posts } = reader.platform.state;
  return posts.filter((post) => post.channelID === channelID && unread.includes(post.id) && isPublished(post))
    .length;
}

/**
 * No ID and an unknown ID both give undefined, so callers cannot tell a plain folder from an entry
 * whose installation is gone.
 */
export function installationOf(platform: Platform, id: string | undefined): StoredInstallation | undefined {
  return id === undefined
    ? undefined
    : platform.state.installations.find((installation) => installation.id === id);
}
