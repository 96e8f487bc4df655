/** Which of its two feeds a news page shows, and how to change it. */
import { createContext } from "react";
import type { FeedType } from "../../core/api/records";

export const feedTypes: FeedType[] = ["dashboard", "posts"];

export interface FeedTypeState {
  /** Absent where there is nothing to choose. */
  feedType?: FeedType;
  setFeedType: (type: FeedType) => void;
}

export const FeedTypeContext = createContext<FeedTypeState>({ setFeedType: () => undefined });
