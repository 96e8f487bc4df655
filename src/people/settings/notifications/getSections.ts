/** Of what people can be notified, and how. */
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { authMgr } from "../../../core/session/authMgr";

export type Channel = "push" | "email";

export interface NotificationSection {
  /**
   * The id and the channel are joined to names like "posts.push" and split at the dot again when
   * saved, so neither may contain one.
   */
  id: "posts" | "comments" | "mentions" | "chat";
  toggles: Channel[];
}

/**
 * The order here is the order on the page. Conditions that fail leave `false` in the list, which
 * the last step takes out.
 */
export function getSections(): NotificationSection[] {
  const hasNews = authMgr.hasPlugin("news");
  // Signing in with a simple code rules out mail even if an address is known.
  const hasMail = !authMgr.isSimpleCodeUser() && authMgr.hasEmailAddress();
  const sections: (NotificationSection | false)[] = [
    hasNews && { id: "posts", toggles: hasMail ? ["push", "email"] : ["push"] },
    hasNews && !FlagMgr.has(FeatureFlag.NO_COMMENT_NOTIFICATIONS) && { id: "comments", toggles: ["push"] },
    FlagMgr.has(FeatureFlag.MENTIONS_POC) && { id: "mentions", toggles: ["push"] },
    authMgr.hasPlugin("chat") && !authMgr.getUserConfig("chatOptOut") && { id: "chat", toggles: ["push"] },
  ];
  return sections.filter((section) => section !== false);
}
