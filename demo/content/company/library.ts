/** The tenant's files: leaflets and forms that the search finds. */
import { documentSize } from "../../media/documents/documents";
import type { StoredMedia } from "../../state";
import { idOf } from "../ids";
import type { MediaLibrary } from "../writing/mediaLibrary";
import { userID } from "./colleagues";

/**
 * Lists the tenant's PDF files and turns each into a searchable media record. The file name is the
 * link between the parts: the id, the public id, the address and the size are all derived from it,
 * so it must be the name under which the document exists. The third entry is the owner's key,
 * which `userID` turns into a user id.
 */
const files: [name: string, label: string, owner: string][] = [
  ["ladder-checklist.pdf", "Ladder checklist", "katerina-holubova"],
  ["emergency-card.pdf", "Emergency card", "katerina-holubova"],
  ["benefits-overview.pdf", "Benefits at a glance", "ewa-lewandowska"],
  ["volunteer-days.pdf", "Volunteer days: form", "barbora-sedlackova"],
  ["sustainability-report.pdf", "Sustainability report, short version", "barbora-sedlackova"],
  ["planting-calendar.pdf", "Planting calendar", "simon-fuchs"],
  ["shift-planning-guide.pdf", "Shift planning in ten minutes", "ewa-lewandowska"],
];

export function createLibrary(media: MediaLibrary, created: string): StoredMedia[] {
  return files.map(([name, label, owner]) => {
    // Used both on the record and in its resource info, so the two agree.
    const publicID = `documents/${name}`;
    return {
      id: idOf("media", name),
      publicID,
      label,
      userID: userID(owner),
      created,
      searchable: true,
      resourceInfo: {
        type: "raw",
        url: media.document(name),
        publicID,
        format: "pdf",
        size: documentSize(name),
      },
    };
  });
}
