/**
 * Hours of work in a page's editor, in small. `WALK=100-199` walks with these seeds, `WALK="type:0.1:0.2 undo:0.5~:0"`
 * these steps. With `SHRINK=1`, walks that fail are made as short as they can be.
 */
import { Desk } from "./editor-walk/promises";
import { drawSteps, parseSteps, type Step } from "./editor-walk/steps";
import { test } from "./platform";

/** They once found something. */
const known = {
  "into another widget than the selected one": "drag:0.538:0.080 type:0.450:0.480",
};

function findWalks(wanted = process.env.WALK): [name: string, steps: Step[]][] {
  if (!wanted) return Object.entries(known).map(([name, steps]) => [name, parseSteps(steps)]);
  const [from = 0, to = from] = wanted.split("-").map(Number);
  if (!from) return [[wanted, parseSteps(wanted)]];
  return Array.from({ length: to - from + 1 }, (_, index) => [`${from + index}`, drawSteps(from + index)]);
}

const shrinks = Boolean(process.env.SHRINK);
test.describe.configure({ timeout: shrinks ? 900_000 : 120_000 });

for (const [name, steps] of findWalks()) {
  test(`the editor keeps its promises on the walk ${name}`, async ({ browser, platform }) => {
    const desk = await Desk.open(browser, platform);
    try {
      await desk.walk(steps);
    } catch (error) {
      throw shrinks ? await desk.shrink(error) : error;
    }
  });
}
