/** Opens the statistics of a post. */
import type { SyntheticEvent } from "react";
import type { Id } from "../../core/api/records";
import { pages } from "../../core/page/pages";
import { openPage } from "../../ui-kit/lazy/openPage";
import { takeEvent } from "./takeEvent";

/**
 * Opens the page only if takeEvent accepts the event; a call without an event counts as accepted.
 */
export async function openPostStatistics(postID: Id, event?: Event | SyntheticEvent): Promise<void> {
  if (takeEvent(event)) await openPage(pages().statistics, { postID });
}
