/** Opens the statistics of a post. */
import type { SyntheticEvent } from "react";
import type { Id } from "../../core/api/records";
import { pages } from "../../core/page/pages";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { takeEvent } from "./takeEvent";

export async function openPostStatistics(postID: Id, event?: Event | SyntheticEvent): Promise<void> {
  if (!takeEvent(event)) return;
  try {
    const statistics = await pages().statistics();
    statistics.show({ postID });
  } catch (error) {
    defaultOnError(error);
  }
}
