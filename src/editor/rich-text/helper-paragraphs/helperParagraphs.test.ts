/*
 * Checks where strips are put around objects and tables that the caret could not get past
 * otherwise. Each case is a piece of HTML that is parsed, given its strips and written as a short
 * outline, which is compared with the expected one.
 */
import { expect, test } from "vitest";
import { applyHelperParagraphs } from "./helperParagraphs";
import { parseInert } from "../../../ui-kit/html/inertDocument";

/**
 * Everything but a span counts as a block, so the cases may use no other inline element.
 */
const isBlock = (node: Node) => node.nodeName !== "SPAN";

/** "b" is an object, "+" a strip. */
function outline(html: string): string {
  // The short `<b>` stands for a closed object and is written out before parsing.
  const body = parseInert(
    html
      .replaceAll("<b>", `<div class="mceNonEditable" contenteditable="false">`)
      .replaceAll("</b>", "</div>"),
  );
  body.setAttribute("contenteditable", "true");
  applyHelperParagraphs(body, isBlock);
  // The second run is intended: strips must neither double nor vanish when they are applied again.
  applyHelperParagraphs(body, isBlock);
  const nameOf = (element: Element): string => {
    if (element.hasAttribute("data-helper-paragraph")) return "+";
    const name = element.matches(".mceNonEditable") ? "b" : element.localName;
    // Only objects and wrappers show what is in them. Loose text never shows, but it counts: in
    // the case with "x" between two objects, it is the reason why no strip stands there.
    const inner = name === "b" || name === "div" ? Array.from(element.children, nameOf).join(" ") : "";
    return inner ? `${name}(${inner})` : name;
  };
  return Array.from(body.children, nameOf).join(" ");
}

// Two objects alone get a strip before, between and behind them. A paragraph beside an object
// makes the strip on that side needless.
test.each([
  ["<b></b><b></b>", "+ b + b +"],
  ["<b></b><p>x</p>", "+ b p"],
  ["<p>x</p><b></b><p>x</p>", "p b p"],
  ["<table></table><table></table><p>x</p>", "+ table + table p"],
  ["<b></b>x<b></b>\n", "+ b b +"],
  ["<p>x</p><b><b></b></b>", "p b(b) +"],
  [`<b></b><p data-mce-bogus="all"></p><b></b>`, "+ b p + b +"],
  // Wrappers have no strips of their own.
  ["<p>x</p><div><table></table></div><p>x</p>", "p div(table) p"],
  ["<div><div><table></table></div></div><div><b></b></div>", "+ div(div(table)) + div(b) +"],
  ["<div><table></table><table></table></div>x", "+ div(table + table)"],
  ["<div><p>x</p><table></table></div><table></table><div>x</div>", "div(p table) + table div"],
  // The column of a widget that nobody has drawn yet.
  ["<div data-widget-src><div><b></b></div></div>", "div(div(+ b +))"],
  // It holds letters that somebody has just typed.
  [`<b></b><span data-mce-bogus="1">x</span><b></b>`, "+ b span b +"],
  [`<p><span class="mceNonEditable">@Anna</span></p>`, "p"],
])("%j gets strips: %s", (html, expected) => {
  expect(outline(html)).toBe(expected);
});
