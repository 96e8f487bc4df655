/**
 * Builds the entries of a feed one after the other: the first one is there at once, and scrolling never waits for
 * those below, as the browser gets its turn between any two.
 */
import { startTransition, useEffect, useState } from "react";
import { wasOnTop } from "../card/feedMemory";
import type { FeedEntry } from "./FeedEntry";

/** What surrounds the entry to which the reader returns. */
const surroundings = 4;

export interface GradualBuild {
  /** Whether to show the entry already. */
  isBuilt: (index: number) => boolean;
  /** After the last one that is shown. */
  end: number;
}

export function useGradualBuild(entries: FeedEntry[]): GradualBuild {
  const [count, setCount] = useState(1);
  const [top] = useState(() => entries.findIndex(({ id }) => wasOnTop(id)));
  const isComplete = count >= entries.length;
  useEffect(() => {
    if (!isComplete) startTransition(() => setCount(count + 1));
  }, [isComplete, count]);
  return {
    isBuilt: (index) => index < count || (top >= 0 && Math.abs(index - top) <= surroundings),
    end: Math.max(count, top < 0 ? 0 : top + surroundings + 1),
  };
}
