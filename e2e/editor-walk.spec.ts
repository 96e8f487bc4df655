/**
 * Hours of work in a page's editor, in small. `WALK=100-199` walks with these seeds, `WALK="type:0.1:0.2 undo:0.5~:0"`
 * these steps. With `SHRINK=1`, walks that fail are made as short as they can be.
 */
import type { Browser } from "@playwright/test";
import { Desk } from "./editor-walk/promises";
import { drawSteps, parseSteps, type Step } from "./editor-walk/steps";
import { type DemoPlatform, test } from "./platform";

const { WALK = "", SHRINK } = process.env;

test.describe.configure({ timeout: SHRINK ? 900_000 : 180_000 });

async function walk(browser: Browser, platform: DemoPlatform, ...walks: Step[][]): Promise<void> {
  const desk = await Desk.open(browser, platform);
  for (const steps of walks) {
    try {
      await desk.walk(steps);
    } catch (error) {
      throw SHRINK ? await desk.shrink(error) : error;
    }
  }
}

const [from = 0, to = from] = WALK ? WALK.split("-").map(Number) : [1];
if (from) {
  for (let seed = from; seed <= to; seed++) {
    test(`the editor keeps its promises on the walk ${seed}`, ({ browser, platform }) =>
      walk(browser, platform, drawSteps(seed)));
  }
} else {
  test(`the editor keeps its promises on the walk ${WALK}`, ({ browser, platform }) =>
    walk(browser, platform, parseSteps(WALK)));
}

if (!WALK) {
  test("the editor keeps its promises where it once broke them", ({ browser, platform }) =>
    walk(
      browser,
      platform,
      ...[
        // Into the text of another widget than the selected one, and into that beside it.
        "drag:0.538:0.080 type:0.450:0.480",
        "copyWidget:0.324:0.020 type:0.418:0.702",
        // Two list entries become one.
        "backspace:0.8125:0.5",
        // Back to the title from which something was inserted.
        "section:0.470:0.500 undo:0.5:0 type:0.5~:0.2",
        // Beside the words of a cell and of a list entry.
        "section:0.580:0.278 widget:0.590:0.505",
        "drag:0.808:0.660 type:0.5~:0.9",
        // Between two widgets, and between a rule and a table.
        "move:0.389:0.950 compose:0.5~:0.5",
        "remove:0.856:0.195 format:0.935~:0.727 paste:0.393~:0.728",
        "paste:0.420:0.500 rule:0.420:0.914 type:0.5~:0.2",
        // Behind a rule in an entry of a list, an unused line goes.
        "paste:0.958:0.296 rule:0.403~:0.450 delete:0.945~:0.173 undoAll:0.5:0.5",
        // From a line up to a table with widgets on both sides.
        "cut:0.534:0.629",
        // From a heading up to the rule above it, which stays.
        "replace:0.956:0.723",
        // A format that is chosen for nothing yet is no step.
        "type:0.540:0.689 format:0.255:0.038 undoAll:0.5:0.5",
        // Between a widget and a rule, in an entry of a list.
        "paste:0.872:0.606 drag:0.860:0.420 section:0.5~:0.9 enter:0.5~:0.5",
      ].map(parseSteps),
    ));
}
