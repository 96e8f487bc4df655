/** "New post" in the header of a channel or a news page. */
import type { MouseEvent, ReactNode } from "react";
import { IconName } from "../../ui-kit/icons/IconName";
import { HeaderActionButton } from "./HeaderActionButton";

/**
 * Makes one name from the type and uses it both as a class and as the test id, so "channel" gives
 * header-button-create-post-channel. What a press does is left wholly to the caller.
 */
export interface CreatePostHeaderButtonProps {
  type: "channel" | "newspage";
  onClick: (event: MouseEvent) => unknown;
}

export function CreatePostHeaderButton({ type, onClick }: CreatePostHeaderButtonProps): ReactNode {
  const name = `header-button-create-post-${type}`;
  return (
    <HeaderActionButton
      className={`header-button-create-post ${name}`}
      testId={name}
      label="feed.create.long"
      glyph={IconName.edit2}
      onClick={onClick}
    />
  );
}
