/** Shows a post to others: through the device's own sheet, or else through a choice of services. */
import { useTranslate } from "../../../core/adapters/i18n";
import type { ReactNode } from "react";
import { getRuntimeAdapter } from "../../../core/adapters/runtime";
import { ActivityTracker } from "../../../core/reporting/ActivityTracker";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { openLate } from "../../../ui-kit/lazy/openLate";
import type { PostModel } from "../models/PostModel";
import { SocialButton } from "./SocialButton";

export interface ShareButtonProps {
  post: PostModel;
  showLabel?: boolean;
}

export function ShareButton({ post, showLabel }: ShareButtonProps): ReactNode {
  const t = useTranslate();
  // The device is asked at each press, not while rendering.
  const onClick = () => (getRuntimeAdapter().isShareAvailable() ? shareNatively(post) : chooseService(post));
  const label = t("post.share.action");
  return <SocialButton className="action-share" icon="shareAndroid" {...{ label, onClick, showLabel }} />;
}

/**
 * A post without `shareInfoNative` ends here, before anything is tracked, so such a press is not
 * counted as a share.
 */
async function shareNatively({ id, channelId, shareInfoNative }: PostModel): Promise<void> {
  if (!shareInfoNative) return;
  ActivityTracker.trackActivity("SHARE_ARTICLE", { article: id, channel: channelId });
  const { url, subject, text } = shareInfoNative;
  // Tracking has already happened, so a share that fails here still counts. In the dialog,
  // tracking waits until a service is chosen. The post's `subject` is passed as the sheet's
  // `title`.
  await getRuntimeAdapter().share({ url, title: subject, text }).catch(defaultOnError);
}

/**
 * The dialog's module is imported only when this runs, so a page on which nobody shares this way
 * does not load it from here. `openLate` gets the loader and what to do with the loaded function.
 */
const chooseService = (post: PostModel): Promise<void> =>
  openLate(
    async () => (await import("./openShareDialog")).openShareDialog,
    (openShareDialog) => openShareDialog(post),
  );
