/** Opens the statistics of a post. */
import type { SyntheticEvent } from "react";
import type { Id } from "../../core/api/records";
import { pageLoaders } from "../../core/routes/pageLoaders";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { takeEvent } from "./takeEvent";

export async function openPostStatistics(postID: Id, event?: Event | SyntheticEvent): Promise<void> {
  if (!takeEvent(event)) return;
  try {
    const statistics = await pageLoaders.statistics();
    statistics.show({ postID });
  } catch (error) {
    defaultOnError(error);
  }
}
