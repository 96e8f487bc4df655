/** The one way from a failure to a text in the user's language. */
import type { ServerException } from "../../core/api/ServerException";
import { toServerException } from "../../core/api/toServerException";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";

/** Failures come as the server's record, as an error of the REST clients that holds one, or as anything thrown. */
export function toErrorRecord(error: unknown): Partial<ServerException> {
  if (!(error instanceof Error)) return error ?? {};
  return error.name === "AbortError" ? { type: "req-abort-by-user" } : toServerException(error);
}

/** Plain text, never markup: the record may come from the server or from an address. */
export function errorText(error: unknown): string {
  const record = toErrorRecord(error);
  for (const key of textKeys(record)) {
    const text = i18n.get(key, record.input, null);
    if (text !== null) return text;
  }
  return i18n.get("error.unknown-error");
}

/** From the most telling text to the general one; not every failure has them all. */
function textKeys({ type, afterAppResume, extended }: Partial<ServerException>): string[] {
  if (!type) return [];
  const key = `error.${type}`;
  const closer = [afterAppResume && "resume", extended?.parameterName, App.isIOS && "ios"].filter(Boolean);
  return [...closer.map((name) => `${key}.${name}`), key];
}
