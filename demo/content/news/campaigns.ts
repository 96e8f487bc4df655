/** What several news items want to achieve together; texts name theirs in their head. */
import type { Campaign, Id } from "../../../src/core/api/records";
import { idOf } from "../ids";

export const campaignID = (key: string): Id => idOf("campaign", key);

export const campaigns: Campaign[] = [
  { id: campaignID("safe-year"), title: "Safe through the year", goal: "One accident fewer each month" },
  { id: campaignID("solar"), title: "Sun on every roof", goal: "Everybody knows what our roofs produce" },
  { id: campaignID("volunteers"), title: "Two days for others", goal: "Every second colleague takes part" },
];
