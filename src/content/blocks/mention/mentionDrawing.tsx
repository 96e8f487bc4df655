/** How a mention looks: a link to the profile, which stands out for the one who is meant. */
import type { MouseEvent, ReactNode } from "react";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { authMgr } from "../../../core/session/authMgr";
import { AccessibilityHelper } from "../../../ui-kit/focus/AccessibilityHelper";
import { encodeHTML, plainText } from "../../../ui-kit/html/sanitize";
import { opensNewTab } from "../../../ui-kit/links/opensNewTab";
import { name } from "../../../ui-kit/people/userNames";
import type { BlockDrawing } from "../base/BlockKind";
import { BlockUtil } from "../base/BlockUtil";
import type { ContentBlock } from "../base/ContentBlockElement";
import "./mention.css";

const MENTION_BLOCK_ATTRIBUTES = [
  { name: "userId", attr: "user-id", type: "string" },
  { name: "label", attr: "label", type: "string" },
] as const;

/**
 * One drawing for readers and editors; the difference lies in the click, which asks at that moment
 * whether the link is in an editor.
 */
const render = (block: ContentBlock) => (
  <MentionBlockContent {...BlockUtil.parseAttributes(block, MENTION_BLOCK_ATTRIBUTES)} />
);

export const drawing: BlockDrawing = {
  renderContent: render,
  renderContentInEditor: render,
  // The label is kept as encoded text, not the name that may be drawn in its place for the user
  // who is meant.
  readInnerContent: (block) => encodeHTML(block.getAttribute("label") ?? ""),
};

export interface MentionBlockContentProps {
  userId?: string;
  /** "@" and the name that the user had then. */
  label?: string;
}

export function MentionBlockContent({ userId = "", label = "" }: MentionBlockContentProps): ReactNode {
  // `userId` falls back to an empty string, which must not count as a match when nobody's id is
  // known.
  const isMyself = Boolean(userId) && userId === authMgr.getUserId();
  // Encoding keeps the id within one step of the path: "a/b" becomes "a%2Fb".
  const address = `/profile/${encodeURIComponent(userId)}`;
  // In an editor the link leads nowhere, whatever keys are held. For readers, a click that opens a
  // new tab is left to the browser and must return before preventDefault; the others stay within
  // the app.
  const follow = (event: MouseEvent) => {
    event.stopPropagation();
    const isEdited = BlockUtil.isInEditor(event.currentTarget);
    if (!isEdited && opensNewTab(event)) return;
    event.preventDefault();
    if (!AccessibilityHelper.cancelEventIfPrevented(event) && !isEdited) navigationMgr()?.goTo(address);
  };
  return (
    <a
      href={address}
      className={`user-mention clickable internal-link${isMyself ? " user-mention-self" : ""}`}
      onClick={follow}
    >
      {plainText(isMyself ? `@${name(authMgr.getUser())}` : label).trim()}
    </a>
  );
}
