/** Names under which somebody has signed in on this device. Never a secret. */
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import type { FieldValues } from "./signInViews";

const key = "signin_credentials";
/** The fields that say who somebody is. */
const identifyingFields = ["identifier", "emails/primary", "emails.primary", "userName"];

export function storedIdentifiers(): FieldValues {
  const stored = PrefixedStorage.getItem<Record<string, unknown>>(key);
  const entries = identifyingFields
    .map((name) => [name, stored?.[name]])
    .filter(([, value]) => typeof value === "string");
  return Object.fromEntries(entries) as FieldValues;
}

/** A completed profile adds to what is known, a sign-in begins anew. */
export function storeIdentifiers(viewID: string, values: Record<string, unknown>): void {
  if (viewID !== "signin" && viewID !== "InputRequiredException") return;
  const typed = identifyingFields.filter((name) => values[name]).map((name) => [name, values[name]]);
  const known = viewID === "signin" ? {} : storedIdentifiers();
  PrefixedStorage.setItem(key, { ...known, ...Object.fromEntries(typed) });
}
