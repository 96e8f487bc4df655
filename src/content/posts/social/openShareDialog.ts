/** Lets the reader choose through which service to share a post. */
import { App } from "../../../core/config/App";
import { i18n } from "../../../core/i18n/i18n";
import { ActivityTracker } from "../../../core/reporting/ActivityTracker";
import { Dialog } from "../../../ui-kit/dialog/Dialog";
import { openLink } from "../../../ui-kit/links/openLink";
import type { PostModel } from "../models/PostModel";
import { shareProviders } from "./shareProviders";

/**
 * With `noopener` the new window has no access to this one, and `window.open` returns null.
 */
const popup = "noopener,width=600,height=300,left=400,top=200";

export function openShareDialog(post: PostModel): void {
  const providers = shareProviders(post);
  if (providers.length === 0) return;
  const items = providers.map(({ id, link }) => ({ id, link, text: i18n.get(`post.share.provider.${id}`) }));
  // The callback runs on a choice, and tracks it before the ways part, so each of them is counted.
  new Dialog({ type: "select", headline: i18n.get("post.share.action"), items }, (event, id) => {
    ActivityTracker.trackActivity("SHARE_ARTICLE", {
      article: post.id,
      channel: post.channelId,
      provider: id,
    });
    const link = items.find((item) => item.id === id)?.link;
    // On a phone, or when no item has the chosen id, the event is left to `openLink`.
    if (App.isMobile || !link) return openLink({ useDefault: true }, event);
    // A `mailto:` link starts a mail program and would leave a popup empty.
    if (id === "email") return openLink({}, event);
    // Without this, the link could open a second time beside the popup.
    event.preventDefault();
    window.open(link, `${id}-share-dialog`, popup);
  });
}
