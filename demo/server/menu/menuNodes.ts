/** The entries of the menu as their reader may see them, with unread markers. */
import type { MenuNode, ResultPage } from "../../../src/core/api/records";
import type { StoredInstallation, StoredMenuNode } from "../../state";
import { omit } from "../platform/omit";
import type { Platform } from "../platform/Platform";
import type { Reader } from "../platform/Reader";
import { found } from "../platform/Refusal";
import { installationRecord } from "./installationRecord";
import { unreadMarker, unreadPostsIn } from "./unreadMarker";

/** The nodes below a folder, or the first level, each without its own children. */
export function menuNodes(reader: Reader, parentID: string | undefined): MenuNode[] {
  return childrenOf(reader, parentID).map((node) => nodeRecord(reader, node));
}

/**
 * Passing undefined asks for the first level. The id of the branch does not work as `parentID`,
 * since it matches no entry here.
 */
export function childrenOf(reader: Reader, parentID: string | undefined): StoredMenuNode[] {
  const { menu, branch } = reader.platform.state;
  // First-level entries may be stored without a parent or with the branch as parent; both are
  // treated as undefined.
  const isBelow = (node: StoredMenuNode) =>
    (node.parentID === branch.id ? undefined : node.parentID) === parentID;
  return menu.filter((node) => isBelow(node) && isVisible(reader, node));
}

function isVisible(reader: Reader, node: StoredMenuNode): boolean {
  if (!reader.seesNode(node)) return false;
  // An entry that stands for an installation needs both checks to pass, its own and that of the
  // installation.
  return node.installationID === undefined || reader.sees(reader.platform.installation(node.installationID));
}

/**
 * Finds an entry by id and then climbs through its parents, as childrenOf checks one level only.
 * The result of the recursive call is dropped: it is made for the refusal that `found` raises when
 * a parent is absent or not visible.
 */
export function visibleNode(reader: Reader, id: string): StoredMenuNode {
  const { menu, branch } = reader.platform.state;
  const node = found(menu.find((candidate) => candidate.id === id && isVisible(reader, candidate)));
  // A withdrawn folder takes everything in it along.
  if (node.parentID && node.parentID !== branch.id) visibleNode(reader, node.parentID);
  return node;
}

export function nodeRecord(reader: Reader, node: StoredMenuNode): MenuNode {
  const installation = reader.platform.installation(node.installationID);
  // Only the number of children is given here; callers that want the entries themselves add them.
  const children: ResultPage<MenuNode> = { total: childrenOf(reader, node.id).length };
  const unread = channelsOf(reader, node).map((channel) => unreadPostsIn(reader, channel.id));
  // A folder sums up all channels below it: two channels with 2 and 3 unread posts give 5. At 0
  // there is no marker, and all three unread fields stay away from the record.
  const count = unread.reduce((sum, number) => sum + number, 0);
  const marker = unreadMarker(reader, node.id, count);
  return {
    ...omit(node, "groupIDs", "public"),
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

function levelOf(platform: Platform, node: StoredMenuNode): number {
  // The branch is not looked up as an entry, so a node directly under it has level 1, its child
  // level 2. The chain of parents must not contain a loop, or the recursion would not end.
  const parent = platform.state.menu.find(({ id }) => id === node.parentID);
  return parent ? levelOf(platform, parent) + 1 : 1;
}

/** The channels of a news page or of any folder, and the one channel that an entry stands for. */
export function channelsOf(reader: Reader, node: StoredMenuNode): StoredInstallation[] {
  const own = reader.platform.installation(node.installationID);
  // An installation ends the descent: a news entry yields itself, one of another plugin yields
  // nothing, and entries below either are not searched.
  if (own) return own.pluginID === "news" ? [own] : [];
  return childrenOf(reader, node.id).flatMap((child) => channelsOf(reader, child));
}
