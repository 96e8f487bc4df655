/** Writes the documents and sound files that posts and pages offer for download. */
import { writePdf } from "./pdf";
import { jingleSize, writeJingle } from "./sound";

/**
 * What writePdf needs for one page. The object goes to it as it stands, so the field names must
 * match its parameters.
 */
interface Leaflet {
  title: string;
  subtitle: string;
  /**
   * Each entry is one printed row and is not wrapped, so long sentences must be split by hand. An
   * empty string keeps its row and leaves a gap. Rows are 28 points apart from 616 downwards, so
   * the twentieth sits at 84, and more than that run into the footer at 48.
   */
  lines: string[];
}

/**
 * The keys are the full file names with their ending, exactly as writeDocument and documentSize
 * receive them.
 */
const leaflets: Record<string, Leaflet> = {
  "ladder-checklist.pdf": {
    title: "Ladder checklist",
    subtitle: "Two minutes before every climb",
    lines: [
      "[ ] The ladder carries a valid green test badge.",
      "[ ] Feet are clean, rungs are dry, joints click into place.",
      "[ ] It stands on level ground, never on a pallet or a carton.",
      "[ ] Angle: one step out for every four steps up.",
      "[ ] The aisle is closed with two yellow cones.",
      "[ ] One hand stays on the ladder. If you need both, fetch a platform.",
      "",
      "Damaged? Red tag, locked store room, message to Health & Safety.",
      "Health & Safety: extension 2300",
    ],
  },
  "emergency-card.pdf": {
    title: "Emergency card",
    subtitle: "Cut out, fold, keep behind your name badge",
    lines: [
      "Fire, accident, sudden illness:   112",
      "Zavik control room (day and night):   +420 541 222 112",
      "",
      "1.  Look after yourself first.",
      "2.  Call. Where? What? How many? Wait for questions.",
      "3.  Send somebody to the entrance to wait for the ambulance.",
      "4.  Fetch the defibrillator: next to the information desk.",
      "5.  Stay with the person until help arrives.",
    ],
  },
  "benefits-overview.pdf": {
    title: "Benefits at a glance",
    subtitle: "All countries, valid for {year}",
    lines: [
      "Staff discount:   20 % on everything, 30 % on plants",
      "Leave:   27 days, from the tenth year 30 days",
      "Pension plan:   Zavik adds 3 % of your gross wage",
      "Job bike:   after the trial period, monthly from EUR 29",
      "Volunteering:   two paid days a year",
      "Learning budget:   EUR 600 a year, one form, no questions",
      "",
      "Your contact: people@zavik.example",
    ],
  },
  "volunteer-days.pdf": {
    title: "Volunteer days",
    subtitle: "Two paid days for a good cause",
    lines: [
      "1.  Choose a project from the list or bring your own.",
      "2.  Agree on the day with your team lead, four weeks ahead.",
      "3.  Send this form to sustainability@zavik.example.",
      "4.  Go, help, and bring us a photo.",
      "",
      "Name: ______________________     Store: ______________________",
      "Project: ___________________     Date:  ______________________",
    ],
  },
  "sustainability-report.pdf": {
    title: "Sustainability report, short version",
    subtitle: "What we promised, what we did, what is still missing",
    lines: [
      "Electricity from renewable sources:   91 %   (goal: 100 %)",
      "Roofs with solar power:   23 of 43 stores",
      "Peat-free potting soil:   84 % of all bags sold",
      "Waste sorted and recycled:   78 %   (goal: 85 %)",
      "Delivery tours with electric vans:   31 %",
      "",
      "Still missing: packaging of upholstered furniture.",
      "We are working on it with six suppliers.",
    ],
  },
  "planting-calendar.pdf": {
    title: "Planting calendar",
    subtitle: "For the counter in the garden centre",
    lines: [
      "January, February:   order seeds, clean pots, dream",
      "March:   sow tomatoes, chillies and peppers indoors",
      "April:   radishes, spinach, peas outdoors",
      "May, after the Ice Saints:   everything that hates frost",
      "June to August:   water in the morning, never at noon",
      "September:   plant bulbs, divide perennials",
      "October:   trees and hedges",
      "November, December:   rest. You and the garden.",
    ],
  },
  "shift-planning-guide.pdf": {
    title: "Shift planning in ten minutes",
    subtitle: "For team leads and everyone who wants to swap",
    lines: [
      "The plan is published four weeks ahead, on Monday at noon.",
      "Wishes count until the Thursday before.",
      "Swap: tap the shift, choose a colleague, wait for the green tick.",
      "Eleven hours of rest between two shifts. The system checks it.",
      "Every second Saturday is yours.",
    ],
  },
};

/**
 * The one name that leads to sound instead of a leaflet; both functions below compare against it.
 */
const jingle = "tarvolina-podcast.wav";

/**
 * Finished files by name. Each is built on first demand and kept as long as the module lives.
 */
const documents = new Map<string, Uint8Array<ArrayBuffer>>();

/**
 * Gives the bytes of a document, or undefined for a name that is neither a leaflet nor the jingle.
 * Later calls return the very same array, so callers must not change its contents.
 */
export function writeDocument(name: string): Uint8Array<ArrayBuffer> | undefined {
  const known = documents.get(name);
  if (known) return known;
  const leaflet = leaflets[name];
  const written = leaflet ? writePdf(leaflet) : name === jingle ? writeJingle() : undefined;
  // Unknown names are not remembered, so asking for them does not make the map grow.
  if (written) documents.set(name, written);
  return written;
}

/**
 * Size in bytes, 0 for an unknown name. The jingle's size follows from its number of samples, so
 * no music has to be computed here. A leaflet has to be written to be measured, but it then lies
 * in the map for the download.
 */
export function documentSize(name: string): number {
  return name === jingle ? jingleSize : (writeDocument(name)?.byteLength ?? 0);
}
