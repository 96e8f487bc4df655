/** Whether readers see the oldest comment first, with the form at the end, or the newest. */
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import type { CommentSort } from "./CommentContext";

export const getCommentSort = (): CommentSort => (FlagMgr.has(FeatureFlag.COMMENT_ORDER) ? "desc" : "asc");
