/** Opens a path of the app and tells it from where: a `PostReferrer`, or the event whose place says it. */
import { navigationMgr } from "../../core/page/navigationMgr";
import type { NavigationData } from "../../core/page/Page";
import { PostReferrerMgr } from "./PostReferrerMgr";

export function goToWithReferrer(
  path: string,
  from: string | { target: EventTarget | null },
  data?: NavigationData,
): void {
  if (typeof from === "string") PostReferrerMgr.setPostReferrer(from);
  else PostReferrerMgr.derivePostReferrerFromEvent(from);
  const tagged = PostReferrerMgr.setReferrerToRelativeURL(path, { utm_medium: PostReferrerMgr.postReferrer });
  navigationMgr()?.goTo(tagged, data);
}
