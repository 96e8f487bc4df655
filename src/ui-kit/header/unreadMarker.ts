/** Shows at the button of the navigation that there is something unread behind it. */
import { UnreadMgr } from "../../core/state/UnreadMgr";

export function shouldShowUnreadBadge(): boolean {
  return (UnreadMgr.getGlobalUnreadCountNumber() ?? 0) > 0;
}
