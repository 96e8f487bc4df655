/** Lets a contributor write a new post in the channel that is shown. */
import type { ReactNode } from "react";
import type { Channel, Id } from "../../core/api/records";
import { NewsChannel } from "../../content/posts/models/NewsChannel";
import { useInstallation } from "../../core/installations/useInstallation";
import { CreatePostHeaderButton } from "./CreatePostHeaderButton";
import { openContentEditor } from "./openContentEditor";

/**
 * Wraps the channel's installation in the model that answers whether this user may contribute.
 * Nothing is drawn while there is no result or when contributing is not allowed. A press passes
 * the channel's id and admin link to the content editor, as a new post.
 */
export function ChannelCreatePostButton({ id }: { id: Id }): ReactNode {
  const { result } = useInstallation<Channel>(id);
  const channel = result && new NewsChannel(result);
  if (!channel?.allowsContribution) return null;
  return (
    <CreatePostHeaderButton
      type="channel"
      onClick={(event) => openContentEditor("post", id, "news", channel.adminLink, event)}
    />
  );
}
