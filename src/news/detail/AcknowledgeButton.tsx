/** Where the company asks for it, the reader confirms to have read the post. */
import { type ReactNode, useState } from "react";
import { api } from "../../core/api/api";
import { HypermediaLinkStore } from "../../core/api/HypermediaLinkStore";
import { newsPaths } from "../../core/api/newsPaths";
import type { Acknowledgements } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { updatePostAcknowledgements } from "../../core/state/postSlice";
import { store } from "../../core/state/store";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { Icon } from "../../ui-kit/icons/Icon";
import type { PostModel } from "../models/PostModel";

export function AcknowledgeButton({ post }: { post: PostModel }): ReactNode {
  const [isSending, setSending] = useState(false);
  if (!post.canAcknowledge) return null;
  const onClick = async () => {
    if (isSending) return;
    setSending(true);
    await acknowledge(post).catch(defaultOnError);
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

async function acknowledge({ data, id }: PostModel): Promise<void> {
  const link = HypermediaLinkStore.getAction(data, "acknowledge");
  const answer = await (link
    ? link.performPromise<Acknowledgements>()
    : api.call<Acknowledgements>(newsPaths.postAcknowledgements(id), {}, { type: "POST" }));
  store.dispatch(updatePostAcknowledgements(id, answer));
}
