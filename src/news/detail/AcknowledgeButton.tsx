/** Where the company asks for it, the reader confirms to have read the post. */
import { useTranslate } from "../../core/adapters/i18n";
import { type ReactNode, useState } from "react";
import { acknowledgePost } from "../../core/posts/postWrites";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { Icon } from "../../ui-kit/icons/Icon";
import type { PostModel } from "../../content/posts/models/PostModel";

/**
 * Shows a button while the confirmation is open, and a line with a checkmark once the post counts
 * as acknowledged. The local state only tells whether a request is under way; the outcome is read
 * from the post that the parent passes in.
 */
export function AcknowledgeButton({ post }: { post: PostModel }): ReactNode {
  const t = useTranslate();
  const [isSending, setSending] = useState(false);
  if (!post.canAcknowledge) return null;
  const onClick = async () => {
    // The button is marked as busy but not disabled, so a second click still arrives here.
    if (isSending) return;
    setSending(true);
    // The failure is caught here, so that the next line is reached and the button can be used
    // again.
    await acknowledgePost(post.data).catch(defaultOnError);
    setSending(false);
  };
  return (
    <div className="news-detail-post-acknowledge" role="status">
      {post.isAcknowledged ? (
        <p>
          <Icon name="checkmark" />
          {t("post.acknowledge.done")}
        </p>
      ) : (
        <button type="button" className="positive" aria-busy={isSending} onClick={onClick}>
          {t(isSending ? "post.acknowledge.loading" : "post.acknowledge.action")}
        </button>
      )}
    </div>
  );
}
