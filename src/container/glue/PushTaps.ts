/** Opens the post behind a notification whose tap has brought the app to the front. All others only arrive. */
import type { PushMessage } from "../../core/adapters/containerBridge";
import { wait } from "../../core/common/debounce";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { parseInternalLink } from "../../ui-kit/links/openLink";
import { openFromOutside } from "./openFromOutside";

const lastPushKey = "notifications_lastPushUid";
const QUIET_AFTER_RELOAD = 2000;
/** The tap may be told before the return that it has caused. */
const WAIT_FOR_RESUME = 3000;
const WAIT_STEP = 200;
const LATEST_AFTER_RESUME = 3500;

export class PushTaps {
  lastResume = Date.now();
  /** Nothing has been opened since the app came to the front. */
  isInitialPush = true;

  onResume(): void {
    this.lastResume = Date.now();
    this.isInitialPush = true;
  }

  receive = async (message?: PushMessage | null): Promise<void> => {
    const { notificationID, link } = message ?? {};
    const last = PrefixedStorage.getItem<string>(lastPushKey) ?? undefined;
    PrefixedStorage.setItem(lastPushKey, notificationID);
    if (notificationID === last) return;
    if (Date.now() - (PrefixedStorage.getItem<number>("time_of_last_reload") ?? 0) < QUIET_AFTER_RELOAD)
      return;
    for (let waited = 0; waited < WAIT_FOR_RESUME && this.#sinceResume > WAIT_FOR_RESUME; waited += WAIT_STEP)
      await wait(WAIT_STEP);
    if (!this.isInitialPush || this.#sinceResume > LATEST_AFTER_RESUME) return;
    this.isInitialPush = false;
    open(link);
  };

  get #sinceResume(): number {
    return Date.now() - this.lastResume;
  }
}

function open(link: unknown): void {
  const path = typeof link === "string" && parseInternalLink(null, link);
  if (path) openFromOutside(path);
}
