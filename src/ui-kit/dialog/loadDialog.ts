import { i18n } from "../../core/i18n/i18n";
import { defaultOnError } from "../errors/defaultOnError";
import { waitForPart } from "../lazy/lateParts";
import { Dialog } from "./Dialog";

/** In milliseconds. Most dialogs are there sooner, and nothing has to flash up. */
const BEFORE_IT_SHOWS = 100;

let isLoading = false;

/**
 * For a press that opens a dialog whose code is still to come: `loadDialog(import(...))`. Another dialog stands in for
 * it, so that nobody writes on into the late one. Answers nothing when its code got lost, when the user has closed
 * the stand-in, and to a second press meanwhile.
 */
export async function loadDialog<Code>(arrival: Promise<Code>): Promise<Code | undefined> {
  if (isLoading) {
    // The first press tells of a failure.
    arrival.catch(() => undefined);
    return undefined;
  }
  isLoading = true;
  const stopWaiting = waitForPart();
  let standIn: Dialog | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const closed = new Promise<undefined>((resolve) => {
    const options = {
      label: i18n.get("dialog.loading"),
      content: new Promise<never>(() => {}),
      okButton: false,
      noAnimations: true,
      onHide: () => resolve(undefined),
    };
    timer = setTimeout(() => (standIn = new Dialog(options)), BEFORE_IT_SHOWS);
  });
  try {
    return await Promise.race([arrival, closed]);
  } catch (error) {
    defaultOnError(error);
    return undefined;
  } finally {
    isLoading = false;
    clearTimeout(timer);
    stopWaiting();
    standIn?.hide();
  }
}
