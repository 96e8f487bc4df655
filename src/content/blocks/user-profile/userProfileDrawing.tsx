/** How a colleague's card stands in a text. */
import { App } from "../../../core/config/App";
import { WhenNear } from "../../../ui-kit/lazy/WhenNear";
import type { BlockDrawing } from "../base/BlockKind";
import { BlockUtil } from "../base/BlockUtil";
import { UserProfileCard, UserProfileSkeleton } from "./UserProfileCard";

const USER_PROFILE_BLOCK_ATTRIBUTES = [{ name: "userId", attr: "user-id", type: "string" }] as const;

/**
 * For public visitors the card is not even mounted, so no query for the user starts. Others see
 * the skeleton until the block is near, and the query begins then.
 */
export const drawing: BlockDrawing = {
  /** Visitors without an account learn nothing of the people. */
  renderContent: (block) =>
    App.isPublic ? (
      <UserProfileSkeleton />
    ) : (
      <WhenNear waiting={<UserProfileSkeleton isLoading />}>
        <UserProfileCard {...BlockUtil.parseAttributes(block, USER_PROFILE_BLOCK_ATTRIBUTES)} />
      </WhenNear>
    ),
  // Within a bogus container the skeleton stands in, so there is neither a query nor an undo step.
  // Elsewhere the undo step is added once loading has ended, even if it failed.
  renderContentInEditor: (block) =>
    BlockUtil.isInBogusContainer(block) ? (
      <UserProfileSkeleton />
    ) : (
      <UserProfileCard
        {...BlockUtil.parseAttributes(block, USER_PROFILE_BLOCK_ATTRIBUTES)}
        isInEditor
        onAfterRender={() => BlockUtil.addEditorUndo(block)}
      />
    ),
};
