/** The launchpad: the other tools that people open from here. */
import type { LaunchpadApp } from "../../../src/core/api/records";
import { idOf } from "../ids";
import type { MediaLibrary } from "../writing/mediaLibrary";

const apps: [key: string, label: string, description: string, usageCount: number][] = [
  ["shifts", "Shift planner", "Your week, wishes and swaps", 412],
  ["payslip", "Payslip", "Download, ask, correct", 188],
  ["academy", "Zavik Academy", "Courses for the sofa and the shop floor", 96],
  ["stock", "Stock finder", "What lies where, in every store", 377],
  ["workwear", "Workwear", "Aprons, shoes, gloves", 31],
  ["travel", "Travel", "Trains, hotels, expenses", 44],
  ["ideas", "Idea box", "Small things that make work easier", 73],
  ["service-desk", "Service desk", "When something beeps, blinks or does not", 120],
  ["lunch", "Lunch pre-order", "Before ten, ready at noon", 265],
  ["meters", "Energy meters", "What your store uses today", 18],
  ["bikes", "Job bikes", "Choose, ride, pay monthly", 27],
  ["photos", "Photo library", "Pictures for posters and posts", 59],
];

export function createApps(media: MediaLibrary): LaunchpadApp[] {
  return apps.map(([key, label, description, usageCount]) => ({
    id: idOf("app", key),
    label,
    description,
    url: `https://${key}.zavik.example`,
    image: media.appIcon(key),
    enforceNewWindow: true,
    usageCount,
  }));
}
