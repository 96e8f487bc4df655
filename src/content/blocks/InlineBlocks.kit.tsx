/*
 * Shows one stored paragraph with two mentions and two hashtags, drawn by StoredContent.
 */
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { StoredContent } from "../rich-text/StoredContent";

export const title = "Content: mentions and hashtags";

// Runs as the module loads, before anything is drawn. Spreading the current flags keeps those that
// are already set.
FlagMgr.setDeployedFlags([...FlagMgr.currentFlags, FeatureFlag.HASHTAGS]);

const stored = `<p>Thank you, <mention-block user-id="1" label="@Anna Bauer">@Anna Bauer</mention-block> and
  <mention-block user-id="2" label="@Mehmet Yılmaz">@Mehmet Yılmaz</mention-block>, for an afternoon among the
  tomatoes. <hashtag-block label="GreenSteps">#GreenSteps</hashtag-block>
  <hashtag-block label="Frühling">#Frühling</hashtag-block></p>`;

export default function InlineBlocks() {
  return <StoredContent html={stored} />;
}
