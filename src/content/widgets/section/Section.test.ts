/*
 * Checks that sections lose no content, neither on saving nor for readers. One test sends stored
 * HTML through the editor's form and back, one saves four columns into grids of other sizes, and
 * one renders more columns than the grid has. Surplus content has to end up in the last column
 * each time.
 */
import { beforeEach, expect, test } from "vitest";
import { yq } from "../../../core/yq";
import { describeWidget } from "../manager/WidgetDescriptor";
import { saveUnchanged } from "../saveUnchanged";
import Section from "./Section";

beforeEach(() => {
  yq._test = true;
});

const source = `data-widget-src="internal://quillmere.content.widgets.Section" data-widget-type="Section" data-widget-title=""`;
const stored = (grid: string, inner: string) =>
  `<div ${source} data-widget-on-card="false" data-widget-conf-grid-type="${grid}">${inner}</div>`;

test("columns are written as they were stored, with the widgets in them", () => {
  // The line break between the columns belongs to the expected form, since getCode joins them with
  // one. The empty second column has to survive too.
  const html = stored("66-33", `<div><p>A &amp; B</p><div data-widget-src="x">y</div></div>\n<div></div>`);
  expect(saveUnchanged(Section, html)).toBe(html);
});

test.each([
  ["33-33-33", "<div>A</div>\n<div>B</div>\n<div>CD</div>"],
  ["100", "<div>ABCD</div>"],
  ["25-25-25-25", "<div>A</div>\n<div>B</div>\n<div>C</div>\n<div>D</div>"],
  ["unheard-of", "<div>ABCD</div>"],
])("%s keeps every content", (columnGridType, inner) => {
  // Imitates the editor's HTML: the widget, its row, and four columns in it. With three columns to
  // fill, C and D share the last; a grid that is not known has one column, which takes all four.
  const wrapper = `<div class="section-widget"><div>${["A", "B", "C", "D"].map((text) => `<div>${text}</div>`).join("")}</div></div>`;
  expect(new Section().getCode({ columnGridType }, wrapper)).toContain(`>${inner}</div>`);
});

test("readers see surplus columns in the last one", () => {
  const place = document.createElement("div");
  place.innerHTML = stored("50-50", "<div>A</div><div>B</div><div>C</div>");
  const { config } = describeWidget(place.firstElementChild as HTMLElement, false);
  // Both columns of a "50-50" grid have this class, so the list shows the first and the last place
  // in order.
  const columns = (new Section(config).getWidget() as HTMLElement).querySelectorAll(".column-50");
  expect(Array.from(columns, (column) => column.innerHTML)).toEqual(["A", "BC"]);
});
