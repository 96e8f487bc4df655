/** Where the company asks for it, the reader confirms to have read the post. */
import { type ReactNode, useState } from "react";
import { i18n } from "../../core/i18n/i18n";
import { acknowledgePost } from "../../core/posts/postWrites";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { Icon } from "../../ui-kit/icons/Icon";
import type { PostModel } from "../../content/posts/models/PostModel";

export function AcknowledgeButton({ post }: { post: PostModel }): ReactNode {
  const [isSending, setSending] = useState(false);
  if (!post.canAcknowledge) return null;
  const onClick = async () => {
    if (isSending) return;
    setSending(true);
    await acknowledgePost(post.data).catch(defaultOnError);
    setSending(false);
  };
  return (
    <div className="news-detail-post-acknowledge" role="status">
      {post.isAcknowledged ? (
        <p>
          <Icon name="checkmark" />
          {i18n.get("post.acknowledge.done")}
        </p>
      ) : (
        <button type="button" className="positive" aria-busy={isSending} onClick={onClick}>
          {i18n.get(isSending ? "post.acknowledge.loading" : "post.acknowledge.action")}
        </button>
      )}
    </div>
  );
}
