/** The tenant's menu as its reader may see it, with unread markers, and the news pages that stand in it. */
import { createHash } from "node:crypto";
import type { Channel, MenuNode } from "../../../src/core/api/records";
import type { StoredInstallation, StoredMenuNode } from "../../state";
import { channelWithPosts } from "../news/channelWithPosts";
import { newestFirst, postRecord } from "../news/postRecord";
import type { Platform } from "../platform/Platform";
import type { Reader } from "../platform/Reader";
import { titleMatches } from "../texts/titles";
import type { Api } from "../transport/Call";
import { resultPage, wholeNumber } from "../transport/paging";
import { channelsOf, childrenOf, menuNodes, nodeRecord, visibleNode } from "./menuNodes";
import { unreadMarker } from "./unreadMarker";

/**
 * Registers the menu routes that only read: the root with its first level, quick links, news
 * pages, one entry with its children, and the channels or posts beneath an entry. A request by id
 * passes through visibleNode before anything is collected, and channelsOf then gathers the
 * channels below that entry. Nothing is cached, so each answer reflects the stored state at that
 * moment. The quicklinks route has to be registered ahead of `/api/menu/:id`, because that pattern
 * would match its path too.
 */
export function addMenu(api: Api, platform: Platform): void {
  api.get("/api/menu", (c) => c.json(rootNode(c.var.reader)));

  api.get("/api/menu/quicklinks", (c) => {
    const { reader } = c.var;
    const links = platform.state.quicklinks.filter(({ installationID }) => {
      const installation = platform.installation(installationID);
      // A link for which no installation is found stays in the list; only an installation that the
      // reader may not see removes it.
      return !installation || reader.sees(installation);
    });
    return c.json({ data: reader.user ? links.map((node) => nodeRecord(reader, node)) : [] });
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
    // The query wins over the entry's own setting, and 3 applies when neither is there. A limit of
    // 0 is kept by `??`, and channelWithPosts then sends totals without posts.
    const postLimit = wholeNumber(c, "postLimit") ?? node.dashboardChannelPostLimit ?? 3;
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
    // The filter makes a new array, so the sort does not reorder the stored posts.
    const posts = platform.state.posts
      .filter((post) => channelIDs.includes(post.channelID) && platform.isPublished(post))
      .sort(newestFirst);
    return c.json(resultPage(c, posts, { show: (post) => postRecord(reader, post) }));
  });
}

/** The first level with its numbers. `etag` names everything but the total, which may change alone. */
function rootNode(reader: Reader): MenuNode {
  const { branch, posts } = reader.platform.state;
  const data = menuNodes(reader, undefined);
  // The hash is taken over all visible levels, although the answer carries only the first. A
  // change deep inside a folder therefore changes the etag as well.
  const tree = JSON.stringify(visibleTree(reader, undefined));
  const etag = createHash("sha256").update(tree).digest("base64url").slice(0, 16);
  const unread = reader.user?.unreadIDs ?? [];
  // Ids of posts that the reader may not see are left out of the number: five unread ids, two of
  // them out of sight, give a marker of 3.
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

function visibleTree(reader: Reader, parentID: string | undefined): unknown[] {
  return childrenOf(reader, parentID).map((node) => [nodeRecord(reader, node), visibleTree(reader, node.id)]);
}

function nodeWithChildren(reader: Reader, node: StoredMenuNode): MenuNode {
  const data = menuNodes(reader, node.id);
  // The record from nodeRecord has `children` with a total only, so the full list must come after
  // the spread to replace it.
  return { ...nodeRecord(reader, node), children: { data, total: data.length } };
}
