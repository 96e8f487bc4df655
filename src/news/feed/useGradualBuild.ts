/**
 * Builds the entries of a feed two at a time, one frame after the other: the first one is there at once, and
 * scrolling never waits for those below. Answers which ones to show already.
 */
import { startTransition, useEffect, useState } from "react";
import { wasOnTop } from "../card/feedMemory";
import type { FeedEntry } from "./FeedEntry";

const step = 2;
/** What surrounds the entry to which the reader returns. */
const surroundings = 5;

export function useGradualBuild(entries: FeedEntry[]): (index: number) => boolean {
  const [count, setCount] = useState(step);
  const [top] = useState(() => entries.findIndex(({ id }) => wasOnTop(id)));
  const isComplete = count >= entries.length;
  useEffect(() => {
    if (isComplete) return undefined;
    const frame = requestAnimationFrame(() => startTransition(() => setCount(count + step)));
    return () => cancelAnimationFrame(frame);
  }, [isComplete, count]);
  return (index) => index < count || Math.abs(index - top) < surroundings;
}
