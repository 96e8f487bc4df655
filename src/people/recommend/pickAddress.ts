/** Lets the user choose somebody from the device's address book. */
import { containerBridge } from "../../core/adapters/containerBridge";
import { i18n } from "../../core/i18n/i18n";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";

interface Contact {
  emails?: { value?: string; type?: string }[] | null;
}

/** The address at work comes first. Nothing when there is none, which the user is told. */
export async function pickAddress(): Promise<string | undefined> {
  const problem = i18n.get("recommend.connect.contacts.error");
  try {
    const contact = (await containerBridge().pickContact()) as Contact | null | undefined;
    const emails = contact?.emails ?? [];
    const chosen = emails.find(({ type }) => type?.toUpperCase() === "WORK") ?? emails[0];
    if (chosen?.value) return chosen.value;
    defaultOnError(contact ? i18n.get("recommend.connect.contacts.error-email") : problem);
  } catch (error) {
    const { type, message } = error as { type?: string; message?: string };
    if (type !== "EXPECTED_FAILURE") defaultOnError(`${problem} ${message}`);
  }
  return undefined;
}
