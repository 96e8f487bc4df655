/** Sends recommendations. Nobody can take one back: where one may have arrived, the user is asked before the next. */
import { api } from "../../core/api/api";
import { i18n } from "../../core/i18n/i18n";
import { ActivityTracker } from "../../core/reporting/ActivityTracker";
import { ownTabStorage } from "../../core/storage/ownTabStorage";
import { Dialog } from "../../ui-kit/dialog/Dialog";
import { toErrorRecord } from "../../ui-kit/errors/errorText";
import { Growl } from "../../ui-kit/growl/Growl";

/** The addresses whose recommendation is on its way, or whose answer got lost. */
const storageKey = "recommended";
const uncertain = () => (ownTabStorage.get(storageKey) ?? []) as string[];
const plain = (address: string) => address.trim().toLowerCase();

export async function recommend(addresses: string[], source: "input" | "contacts"): Promise<void> {
  const quantity = source === "input" ? addresses.length : "1";
  ActivityTracker.trackActivity("RECOMMEND", { quantity, source });
  const sent = addresses.map(plain);
  const forget = () =>
    ownTabStorage.set(
      storageKey,
      uncertain().filter((address) => !sent.includes(address)),
    );
  const isOffline = !navigator.onLine;
  ownTabStorage.set(storageKey, [...uncertain(), ...sent]);
  try {
    await api.recommend(addresses);
  } catch (error) {
    if (isOffline || !toErrorRecord(error).type?.startsWith("req-abort")) forget();
    throw error;
  }
  forget();
  const key = addresses.length === 1 ? "recommend.email.done.single" : "recommend.email.done";
  new Growl(i18n.get(key, addresses.length), { type: "success" });
}

/** Answers whether to send them. The question ends when the answer to the last ones comes after all. */
export async function askWhetherAgain(addresses: string[]): Promise<boolean> {
  const isUncertain = () => addresses.some((address) => uncertain().includes(plain(address)));
  if (!isUncertain()) return true;
  const text = (name: string) => i18n.get(`recommend.again.${name}`);
  return new Promise((resolve) => {
    const dialog = new Dialog(
      {
        type: "confirm",
        headline: text("title"),
        content: text("content"),
        okButtonText: text("ok"),
        onHide() {
          stopListening();
          resolve(false);
        },
      },
      () => resolve(true),
    );
    const stopListening = ownTabStorage.subscribe(() => isUncertain() || dialog.hide());
  });
}
