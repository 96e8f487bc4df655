/** How people and groups are called on screen: display names as text that may stand in markup, and initials. */
import type { Localized, UserRecord } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import {
  type RuleSetName,
  type SafeHtml,
  decodeHTML,
  encodeHTML,
  sanitize,
  plainText,
} from "../html/sanitize";

/** A person, or a token such as an outside source. */
export type Actor = Omit<Partial<UserRecord>, "entityType"> & {
  entityType?: string;
  name?: string;
  verificationCode?: { mail?: string };
  source?: { name?: string };
};

export interface NameOptions {
  /** Last name first. */
  invert?: boolean;
  /** Marks this term where it stands in the name. */
  highlight?: string;
  skipExternalID?: boolean;
  skipVerificationEmail?: boolean;
  /** Answers the empty text, whatever the fallback. */
  skipFallback?: boolean;
  /** Puts first and last name into elements of their own. */
  wrapParameter?: boolean;
}

/** Safe to insert as markup. A user without name is called by external id or e-mail address, else the fallback. */
export function name<Fallback extends string | null = "">(
  user: Actor | null | undefined,
  fallback = "" as Fallback,
  options: NameOptions = {},
): SafeHtml | Fallback {
  const names = [getNamePart(user, "firstName"), getNamePart(user, "lastName")].filter(Boolean);
  if (options.invert) names.reverse();
  const substitutes = [
    !options.skipExternalID && user?.externalID,
    !options.skipVerificationEmail && user?.verificationCode?.mail,
  ];
  const parts = names.length > 0 ? names : [plain(substitutes.find(Boolean))].filter(Boolean);
  if (parts.length === 0) return options.skipFallback ? ("" as Fallback) : fallback;
  const shown = parts.map((part) => highlighted(part, options.highlight));
  return shown.map((part) => (options.wrapParameter ? `<span>${part}</span>` : part)).join(" ") as SafeHtml;
}

/** The same as plain text. */
export const plainName = (user: Actor | null | undefined, fallback = "", options?: NameOptions): string =>
  decodeHTML(name(user, fallback, options));

/** Plain text. What the user wrote into the profile comes before the record's own name. */
export function getNamePart(user: Actor | null | undefined, part: "firstName" | "lastName"): string {
  return plain(user?.profile?.[part]) || plain(user?.[part]);
}

const plain = (value: unknown) => plainText(value).trim();

function highlighted(text: string, term?: string): string {
  const start = term ? text.toLowerCase().indexOf(term.toLowerCase()) : -1;
  if (!term || start < 0) return encodeHTML(text);
  const end = start + term.length;
  const [before, match, after] = [text.slice(0, start), text.slice(start, end), text.slice(end)].map(
    encodeHTML,
  );
  return `${before}<mark>${match}</mark>${after}`;
}

/** Plain text for the circle that stands for a missing picture. */
export function getUserImageCharacters(user: Actor | null | undefined): string {
  const initials = firstLetter(getNamePart(user, "firstName")) + firstLetter(getNamePart(user, "lastName"));
  const displayName = user?.id ? plainName(user) : "";
  return initials || firstLetter(displayName) || firstLetter(user?.source?.name) || "?";
}

/** A letter may be more than one UTF-16 unit. */
export function firstLetter(text?: string | null): string {
  return Array.from(text?.trim() ?? "")[0] ?? "";
}

export interface NamedGroup {
  name?: string;
  config?: { localization?: Localized<{ title?: string }> };
}

/** Without a name: the empty text, or with `unknownFallback` a text that says who manages the group. */
export function groupName(
  group: NamedGroup,
  unknownFallback = false,
  ruleSet: RuleSetName = "basic",
): SafeHtml {
  const title = i18n.getContent(group.config?.localization)?.title || group.name;
  const unknown = unknownFallback ? i18n.get("widget.chat.group-settings.member.unknown-group-name") : "";
  return sanitize(title || unknown, ruleSet);
}
