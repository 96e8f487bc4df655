/*
 * Draws the app list into an element of its own for each case and reads the markup back: the row
 * classes of the tiles, the apps a search leaves, and the `target` of the links. `draw` does the
 * rendering, and `titles` joins the titles it finds into one string, so their order is checked
 * along with their presence. The `yq` flags are shared state and are set again before each test.
 */
import "../../ui-kit/html/testDocument";
import { beforeEach, expect, test } from "vitest";
import { yq } from "../../core/yq";
import { renderInto } from "../../ui-kit/dom/renderToFragment";
import { LaunchpadAppList } from "./LaunchpadAppList";

beforeEach(() => {
  yq._test = true;
  yq.mobile = false;
});

const app = (label: string, fields = {}) => ({
  id: label,
  label,
  url: `https://${label}.example`,
  ...fields,
});
const nine = "ABCDEFGHI".split("").map((label) => app(label));

function draw(apps: ReturnType<typeof app>[], query = ""): HTMLElement {
  const place = document.createElement("div");
  renderInto(place, <LaunchpadAppList apps={apps} onAppClick={() => undefined} query={query} />);
  return place;
}

const titles = (place: HTMLElement, selector = "") =>
  [...place.querySelectorAll(`.launchpad-app${selector} .launchpad-app-title`)]
    .map((title) => title.textContent)
    .join("");

// Seven apps leave G alone in the last row. Six fill two rows, and the full second one still
// counts as last.
test.each([
  [7, "G", ""],
  [6, "DEF", ""],
  [3, "ABC", "ABC"],
  [2, "AB", "AB"],
])("of %d apps the last row holds %s", (count, lastRow, singleRow) => {
  const place = draw(nine.slice(0, count));
  expect(titles(place, ".last-row")).toBe(lastRow);
  expect(titles(place, ".single-row")).toBe(singleRow);
});

test("labels and descriptions are searched, in capitals or not", () => {
  const apps = [app("Payslip"), app("Travel", { description: "Trains and PAYments" }), app("Lunch")];
  expect(titles(draw(apps, "pay"))).toBe("PayslipTravel");
  expect(titles(draw(apps, "none of them"))).toBe("");
});

test("only apps outside open a new tab", () => {
  const place = draw([app("Outside"), app("Inside", { url: "/content/page/1" })]);
  const targets = [...place.querySelectorAll("a")].map((link) => link.getAttribute("target"));
  expect(targets).toEqual(["_blank", null]);
});
