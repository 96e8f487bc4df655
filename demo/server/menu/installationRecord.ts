/** How channels, pages, links and plugin pages are shown to their reader. */
import type { Installation, Right } from "../../../src/core/api/records";
import type { StoredInstallation } from "../../state";
import { omit } from "../platform/omit";
import type { Platform } from "../platform/Platform";
import { Reader } from "../platform/Reader";
import { found } from "../platform/Refusal";
import { translation } from "../texts/translations";
import { unreadMarker, unreadPostsIn } from "./unreadMarker";

/**
 * rightsOn hands this very array to editors, so nobody may change a record's `rights` in place.
 */
const editorRights: Right[] = ["CONTENT", "CONTRIBUTE", "MODIFY", "CREATE", "DELETE", "ALTER_ICON"];

export function installationRecord(reader: Reader, installation: StoredInstallation): Installation {
  const plugin = reader.platform.state.plugins.find(({ id }) => id === installation.pluginID);
  // Only news channels have posts to count; for the others the number is 0.
  const unread = installation.pluginID === "news" ? unreadPostsIn(reader, installation.id) : 0;
  const marker = unreadMarker(reader, installation.id, unread);
  const links = linksOf(reader, installation);
  // The lists of people and groups and the raw translations are removed from the stored record
  // before it is sent.
  return {
    ...omit(installation, "groupIDs", "adminIDs", "contributorIDs", "translations"),
    ref: `installation.${installation.id}`,
    rights: rightsOn(reader, installation),
    plugin: { id: installation.pluginID, config: plugin?.config },
    ...(marker && { unreadMarker: marker, unreadCount: unread, reference: marker.ref }),
    ...(Object.keys(links).length > 0 && { links }),
  };
}

/**
 * The first match decides, from the most rights to the fewest: admins get the editors' rights and
 * the transfer of ownership, editors go without the transfer, and contributors get a single right.
 */
function rightsOn(reader: Reader, installation: StoredInstallation): Right[] {
  if (reader.isAdmin) return [...editorRights, "TRANSFER_OWNERSHIP"];
  if (reader.edits(installation)) return editorRights;
  return reader.contributes(installation) ? ["CONTRIBUTE"] : [];
}

function linksOf(
  reader: Reader,
  { id, pluginID, contents }: StoredInstallation,
): NonNullable<Installation["links"]> {
  // Other kinds have no links, and installationRecord then leaves the field out altogether.
  if (pluginID !== "page") return {};
  const webAddress = reader.platform.state.app.system.webURLs.default;
  return {
    preview: { href: `${webAddress}/content/page/${id}/i` },
    ...translation(reader, `/api/installations/${id}`, contents),
  };
}

/**
 * The routes call this before they ask about rights, so a reader who cannot see an installation is
 * refused by `found` and never reaches the question of whether he may edit it.
 */
export function visibleInstallation(reader: Reader, id: string): StoredInstallation {
  const installation = reader.platform.installation(id);
  return found(reader.sees(installation) ? installation : undefined);
}

/**
 * A Reader is made for every user, so that this answer follows the same rule as the one each of
 * them gets. The work grows with the number of users.
 */
export function peopleWhoSee(platform: Platform, installation: StoredInstallation | undefined) {
  return platform.state.users.filter((user) => Reader.of(platform, user).sees(installation));
}
