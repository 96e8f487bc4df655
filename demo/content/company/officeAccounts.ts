/** The accounts at Microsoft 365 that people can connect, with what the search finds there. */
import type { StoredAccount } from "../../state";
import { idOf } from "../ids";
import { day } from "../news/times";
import { accounts, userID } from "./colleagues";

/**
 * Gives each demo account a connected office account, and fills it with the same short list of
 * documents. The last entry of a document is its age in days, not a date, so the documents look
 * equally recent whenever the demo starts.
 */
const documents: [title: string, excerpt: string, age: number][] = [
  ["Store opening Graz, checklist.xlsx", "Tills, keys, plants, cake. Who does what until the doors open.", 3],
  [
    "Spring season, plan for all stores.pptx",
    "Which plants arrive when, and where they stand in the store.",
    9,
  ],
  [
    "Minutes of the works council, June.docx",
    "Shift planning, summer hours, and once more the coffee machine.",
    16,
  ],
  ["Travel expenses 2026.xlsx", "Receipts of the buying trip to the nurseries near Győr.", 40],
];

export function createOfficeAccounts(now: Date): StoredAccount[] {
  // The account name seeds both the account id and the user id. Titles contain spaces and commas,
  // so they're encoded before they go into the path: "Graz, checklist" becomes
  // "Graz%2C%20checklist".
  return Object.values(accounts).map((name) => ({
    id: idOf("account", name),
    userID: userID(name),
    target: "ms365",
    features: ["search"],
    documents: documents.map(([title, excerpt, age]) => ({
      title,
      excerpt,
      url: `https://documents.zavik.example/${encodeURIComponent(title)}`,
      updated: new Date(now.getTime() - age * day).toISOString(),
    })),
  }));
}
