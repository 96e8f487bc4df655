/** All series: news that comes back in a rhythm, each issue with facts of its own. */
import type { WrittenText } from "../../writing/texts";
import { createAnniversaries } from "./anniversaries";
import { createIdeas } from "./ideas";
import { createInterviews } from "./interviews";
import { createMaintenanceNotes } from "./maintenance";
import { createMenus } from "./menus";
import { createNotices } from "./noticeBoard";
import { createPlantsOfTheWeek } from "./plantsOfTheWeek";
import { createSafetyTips } from "./safetyTips";
import { createSnapshots } from "./snapshots";
import { createWeeklyFigures } from "./weeklyFigures";
import { createWordsOfTheWeek } from "./wordsOfTheWeek";

/**
 * The date is passed in rather than read here, so the caller decides which day counts as today.
 * Only the anniversaries receive it.
 */
export function createRecurringNews(now: Date): WrittenText[] {
  // Joins the lists series by series into one new array. Nothing is sorted by age here, so
  // neighbours in the result need not be close in time.
  return [
    ...createWeeklyFigures(),
    ...createPlantsOfTheWeek(),
    ...createInterviews(),
    ...createWordsOfTheWeek(),
    ...createSafetyTips(),
    ...createIdeas(),
    ...createMaintenanceNotes(),
    ...createAnniversaries(now),
    ...createMenus(),
    ...createSnapshots(),
    ...createNotices(),
  ];
}
