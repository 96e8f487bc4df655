/**
 * Builds the entries of a feed one after the other: the first post is there at once, and scrolling never waits for
 * those below, as the browser gets its turn between any two.
 */
import { startTransition, useEffect, useState } from "react";
import { wasOnTop } from "../card/feedMemory";
import type { FeedEntry } from "./FeedEntry";

/** What surrounds the entry to which the reader returns. */
const surroundings = 4;

export interface GradualBuild {
  /** Only the first post is shown so far. */
  isBeginning: boolean;
  /** Whether to show the entry already. */
  isBuilt: (index: number) => boolean;
  /** After the last one that is shown. */
  end: number;
}

export function useGradualBuild(entries: FeedEntry[]): GradualBuild {
  const [top] = useState(() => entries.findIndex(({ id }) => wasOnTop(id)));
  const [step, setStep] = useState(top < 0 ? 0 : 1);
  const count = Math.max(step, 1);
  const isComplete = step >= entries.length;
  useEffect(() => {
    if (!isComplete) startTransition(() => setStep(step + 1));
  }, [isComplete, step]);
  return {
    isBeginning: step === 0,
    isBuilt: (index) => index < count || (top >= 0 && Math.abs(index - top) <= surroundings),
    end: Math.max(count, top < 0 ? 0 : top + surroundings + 1),
  };
}
