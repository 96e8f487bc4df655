/** How people and groups are called on screen: display names as text that may stand in markup, and initials. */
import type { UserRecord } from "../../core/api/records";

/** A person, or a token such as an outside source. */
export type Actor = Partial<UserRecord> & {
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
}

/** Safe to insert as markup; the fallback when the user has no name. */
export function name<Fallback extends string | null | undefined>(
  _user: Actor | null | undefined,
  fallback?: Fallback,
  _options?: NameOptions,
): string | Fallback {
  return fallback as Fallback;
}

export function getUserImageCharacters(_user: Actor | null | undefined): string {
  return "?";
}

export interface GroupLike {
  name?: string;
  config?: { localization?: unknown };
}

export function groupName(_group: GroupLike, _unknownFallback?: boolean, _ruleSet = "basic"): string {
  return "";
}
