import type { ProfileField, UserRecord } from "../../core/api/records";
import { plainText } from "../../ui-kit/html/sanitize";

/** What the tenant wants to be seen of everybody at first glance. */
export function getUserInfo(user: UserRecord, fields: ProfileField[]): string {
  return fields
    .filter(({ primary }) => primary)
    .map(({ slug }) => plainText(user[slug as "position"] || user.profile?.[slug]))
    .filter(Boolean)
    .join(" \u00b7 ");
}
