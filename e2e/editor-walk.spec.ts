/**
 * Hours of work in a page's editor, in small. `WALK=100-199` walks with these seeds, `WALK="type:λα|μδα:2 undo:~:1"`
 * these steps, as a walk that fails names them. With `SHRINK=1`, walks that fail are made as short as they can be.
 */
import type { Browser } from "@playwright/test";
import { Desk } from "./editor-walk/promises";
import { drawSteps, parseSteps, type Step } from "./editor-walk/steps";
import { type DemoPlatform, test } from "./platform";

const { WALK = "", SHRINK } = process.env;

// Many walks take their time on a busy machine.
test.describe.configure({ timeout: SHRINK || !WALK ? 900_000 : 180_000 });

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
        "drag:ξ|ι:εψιλον type:ν|ι:2",
        "copyWidget:ταητ|α:εψιλον type:ταητα|α:3",
        // Two list entries become one.
        "backspace:α|αβγ",
        // Back to the title from which something was inserted.
        "section:λα|μδα:50 / 50 undo:~:1 type:~:1",
        // Beside the words of a cell and of a list entry.
        "section:ομι|κρον:100 widget:κ|ρον",
        "drag:ωμ|εγα:ταυ type:~:4",
        // Between two widgets, and between a rule and a table.
        "move:ιω|τα:ArrowRight compose:~",
        "remove:~:ιωτα format:~:Blockquote paste:~:rule",
        "paste:κ|απα:table rule:κα|πα type:~:1",
        // Behind a rule in an entry of a list, an unused line goes.
        "paste:νε|ρο:list rule:~ delete:~:End undoAll:~",
        // From a line up to a table with widgets on both sides.
        "cut:|ξι:Shift+ArrowDown 3",
        // From a heading up to the rule above it, which stays.
        "replace:νε|ρο:Shift+ArrowUp 1",
        // Beside the widget before which another one stood.
        "remove:~:εψιλονσκιαζηταητα section:~:50 / 50 enter:λαμ|δαμ:1 undo:~:2 type:~:2",
        // A format that is chosen for nothing yet is no step.
        "type:ξ|ι:3 format:|ζητα:Bold undoAll:~",
        // Between a widget and a rule, in an entry of a list.
        "paste:μελ|ι:rule drag:θ|―:μινι section:~:50 / 50 enter:~:1",
      ].map(parseSteps),
    ));
}
