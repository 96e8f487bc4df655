/** Which fields a profile shows, in which place, and which of them can be changed. */
import type { ProfileField, UserRecord } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { isProfileFieldReadOnly } from "../../../core/people/profileFields";
import { decodeHTML, plainText } from "../../../ui-kit/html/sanitize";

export interface ShownField {
  field: ProfileField;
  isEditable: boolean;
  /** Tenants' styles know the places by these classes. */
  placeClass?: string;
}

export interface ArrangedFields {
  picture?: ShownField;
  /** The names and what follows them. */
  besidePicture: ShownField[];
  below: ShownField[];
}

/** The text of a field, which the server keeps as markup. */
export function profileText(user: UserRecord, slug: string): string {
  const value = user.profile?.[slug];
  return typeof value === "string" ? plainText(decodeHTML(value)).trim() : "";
}

/** Somebody else's names stand together in the place of the first name. */
export function arrangeFields(fields: ProfileField[], user: UserRecord, isMyself: boolean): ArrangedFields {
  const arranged: ArrangedFields = { besidePicture: [], below: [] };
  let position = 0;
  for (const field of fields) {
    const { slug, type, format, visible } = field;
    const isEditable = isMyself && !isProfileFieldReadOnly(field);
    if (!visible) continue;
    if (type === "image") {
      if (format === "userAvatar") arranged.picture = { field, isEditable };
      continue;
    }
    const isName = slug === "firstName" || slug === "lastName";
    const isShown = isEditable || (isName ? slug === "firstName" : profileText(user, slug) !== "");
    if (!isShown) continue;
    const place = isName || position <= 1 ? arranged.besidePicture : arranged.below;
    place.push({ field, isEditable, placeClass: placeClass(position, isEditable) });
    if (!isEditable || slug !== "firstName") position += 1;
  }
  return arranged;
}

function placeClass(position: number, isEditable: boolean): string {
  if (App.isCompact || (position === 0 && isEditable)) return "";
  if (position <= 1) return "aside-avatar";
  return position % 2 === 0 ? "on-left" : "on-right";
}
