/** What only the environment knows of the native app, and the form that each value has. */
import { ownApp } from "../src/container/configuration";

/**
 * Each entry pairs the words for the error message with the pattern. The patterns are anchored at
 * both ends, so a stray space or line break around a value makes it wrong. The order here is the
 * order of the reported faults.
 */
const forms = {
  NATIVE_APP_UUID: ["32 hexadecimal digits", /^[\da-f]{32}$/i],
  NATIVE_CONTAINER_DOMAIN: ["a domain, as in container.example", /^([a-z\d-]+\.)+[a-z\d-]+$/i],
  NATIVE_CERTIFICATE_PASSWORD: ["64 letters, digits and symbols", /^[!-~]{64}$/],
  NATIVE_PUSH_APPLICATION_ID: ["42 letters and digits", /^[a-z\d]{42}$/i],
  NATIVE_PUSH_CLIENT_KEY: ["42 letters and digits", /^[a-z\d]{42}$/i],
  NATIVE_PUSH_SERVER: [
    `an address that ends in /${ownApp.branchSlug}/`,
    new RegExp(`^https?://[^/?#\\s]+/${ownApp.branchSlug}/$`),
  ],
  NATIVE_MESSAGING_SENDER_ID: ["10 to 13 digits", /^\d{10,13}$/],
  NATIVE_MESSAGING_API_KEY: ["39 letters, digits and dashes", /^[\w-]{39}$/],
  NATIVE_MESSAGING_APPLICATION_ID: [
    "1:, the number of the project, :android: and 22 hexadecimal digits",
    /^1:\d{10,13}:android:[\da-f]{22}$/,
  ],
} satisfies Record<string, [description: string, pattern: RegExp]>;

type Name = keyof typeof forms;

const names = Object.keys(forms) as Name[];

/** One line for each kind of fault. The values stay unsaid: most are secrets. */
export function environmentFaults(): string[] {
  // An empty value counts as missing, and the check of the form skips it, so no name is reported
  // twice.
  const missing = names.filter((name) => !process.env[name]);
  const wrong = names.filter((name) => process.env[name] && !forms[name][1].test(process.env[name]));
  // The missing names share one line, each wrong value gets its own. Without faults the list is
  // empty.
  return [
    missing.length > 0 && `Missing in the environment: ${missing.join(", ")}`,
    ...wrong.map((name) => `${name} must be ${forms[name][0]}`),
  ].filter((fault) => fault !== false);
}

/**
 * Gives an empty text for an unset variable, so environmentFaults has to come back empty before
 * the values are used.
 */
export const fromEnvironment = (name: Name): string => process.env[name] ?? "";
