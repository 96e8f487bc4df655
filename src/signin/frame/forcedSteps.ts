/**
 * Steps that the server asks of a user before the session goes on: a new password, a complete profile. While one of
 * them is noted on the device, the route table shows nothing but the sign-in page.
 */
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { yq } from "../../core/yq";

type ForcedStep = "enforce-change-password" | "enforce-complete-profile";

/** Whether the user was sent here for this step. Asking ends it: its view is there now. */
export function takeForcedStep(step: ForcedStep): boolean {
  const isForced = PrefixedStorage.getItem(step) === true;
  PrefixedStorage.setItem(step, null);
  return isForced;
}

/** To be called when the server has accepted what the user entered, or has let the user in. */
export function forgetForcedSteps(): void {
  yq._completeProfileLink = null;
  takeForcedStep("enforce-change-password");
  takeForcedStep("enforce-complete-profile");
}
