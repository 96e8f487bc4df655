/** Browsers keep no more steps of their history, and an app that is open all day makes many. */
const historyLength = 50;

/** For what is remembered of each step by its key, after the newest one has been added at the end. */
export function forgetOldSteps(steps: Map<string, unknown> | Set<string>): void {
  for (const key of steps.keys()) {
    if (steps.size <= historyLength) return;
    steps.delete(key);
  }
}
