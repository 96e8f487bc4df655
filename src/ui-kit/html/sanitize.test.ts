/*
 * Compares what cleaning, encoding and the address check answer with whole expected strings, so
 * the order of attributes counts too. Most cases are rows of input and result; the others need a
 * broken getter, added rules or several calls. Added rules belong to the module and stay for the
 * rest of the run, so a test that expects those names to be refused has to come before them.
 */
import { expect, test, vi } from "vitest";
import { ClientErrorHandler } from "../../core/reporting/ClientErrorHandler";
import {
  decodeHTML,
  encodeHTML,
  extendSanitizationRules,
  plainText,
  sanitize,
  sanitizeStored,
  sanitizeURL,
} from "./sanitize";

// An unknown rule set falls back to "basic". "A & B" has no tag, but its "&" keeps it from
// counting as plain, and the cleaned markup spells it "&amp;".
test.each([
  [7, "basic", ""],
  [null, "flat", ""],
  ["<b>A</b><script>x</script>", "unknown" as "basic", "<b>A</b>"],
  ["<b>A&B</b>", "flat", "A&amp;B"],
  ["A & B", "flat", "A &amp; B"],
  [`<p data-kept-widget="x" data-x="1">A</p>`, "basic", `<p data-x="1">A</p>`],
] as const)("%j cleaned with %j is %j", (input, rules, result) => {
  expect(sanitize(input, rules)).toBe(result);
});

// In the pre, a tab becomes four spaces, and a space before another one a no-break space: "\tfour"
// begins with three of those and a plain one. The "#fff" cell has no coloured text; it keeps its
// ground because the table around it got a background first.
test.each([
  [`<dl><dt>Monday</dt><dd>8 to 17</dd></dl>`, `<div><p>Monday</p><p>8 to 17</p></div>`],
  [`0<sup>99</sup> € <s>1 €</s>`, `0<sup>99</sup> € <span style="text-decoration: line-through;">1 €</span>`],
  [`10<span style="vertical-align: super;">6</span>`, `10<sup style="vertical-align: super;">6</sup>`],
  [`<ol start="3"><li>x</li></ol>`, `<ol start="3"><li>x</li></ol>`],
  [`<ol type="A"><li>x</li></ol>`, `<ol type="A" style="list-style-type: upper-alpha;"><li>x</li></ol>`],
  [
    `<pre id="a">one\n  two  three\n\tfour</pre>`,
    `<p id="a">one<br>&nbsp; two&nbsp; three<br>&nbsp;&nbsp;&nbsp; four</p>`,
  ],
  [`<h4 id="b" x"y=1>x</h4>`, `<h3 id="b">x</h3>`],
  [
    `<table bgcolor="#eee"><tr><td bgcolor="#036"><font color="white">x</font></td></tr></table>`,
    `<table style="background-color: #eee;"><tbody><tr><td style="background-color: #036;"><span style="color: white;">x</span></td></tr></tbody></table>`,
  ],
  [
    `<table bgcolor="003366"><tr><td><font color="FFFFFF">x</font></td><td bgcolor="#fff">y</td></tr></table>`,
    `<table style="background-color: #003366;"><tbody><tr><td><span style="color: #FFFFFF;">x</span></td><td style="background-color: #fff;">y</td></tr></tbody></table>`,
  ],
  [`<form>x<p>y</p><input name="attributes"></form>`, `<div>x<p>y</p></div>`],
  [
    `<table><caption>x</caption><thead><tr><td>1</td></tr></thead><tbody><tr><td>2</td></tr></tbody></table>`,
    `<p>x</p><table><tbody><tr><td>1</td></tr></tbody><tbody><tr><td>2</td></tr></tbody></table>`,
  ],
])("the stored %s says the same in elements of the app, and only there", (stored, own) => {
  expect(sanitizeStored(stored)).toBe(own);
  expect(sanitize(stored)).not.toBe(own);
});

test("a text that cannot be cleaned is empty, and reported", () => {
  const report = vi.spyOn(ClientErrorHandler, "handleError").mockResolvedValue();
  // `clean` reads this getter for its answer, inside its try. The input needs a tag, since plain
  // text is answered without getting there.
  vi.spyOn(Element.prototype, "innerHTML", "get").mockImplementation(() => {
    throw new Error("broken");
  });
  expect(sanitize("<b>A</b>")).toBe("");
  expect(report).toHaveBeenCalledWith(new Error("broken"));
  vi.restoreAllMocks();
});

test("content blocks bring elements and attributes of their own, but no script", () => {
  const block = `<news-box feed-id="7" onclick="x" srcdoc="x">A</news-box>`;
  expect(sanitize(block)).toBe("A");
  // Clears the cached configs too: the call before stored one for "basic" without news-box, which
  // would answer "A" again. `onclick` and `srcdoc` are listed now and still go, because the
  // purifier's hook refuses them.
  extendSanitizationRules({ elements: ["news-box"], attributes: ["feed-id", "onclick", "srcdoc"] });
  expect(sanitize(block)).toBe(`<news-box feed-id="7">A</news-box>`);
  expect(sanitize(block, "formatOnly")).toBe(`<news-box feed-id="7">A</news-box>`);
  expect(sanitize(block, "flat")).toBe("A");
});

test.each(["basic", "formatOnly"] as const)("%s drops empty lines at the end when asked", (rules) => {
  const options = { removeTrailingNewLines: true };
  // Nodes go from the end until one has content: two br, then the blank paragraph.
  expect(sanitize("<p>x</p><p>&nbsp; </p><br><br>", rules, options)).toBe("<p>x</p>");
  expect(sanitize("<p> </p><p>x</p>", rules, options)).toBe("<p> </p><p>x</p>");
});

test("text and its markup turn into each other", () => {
  const text = `<a href="x">it's & more</a>`;
  expect(decodeHTML(encodeHTML(text))).toBe(text);
  expect(plainText("<b>A&amp;B</b> &lt;i&gt;")).toBe("A&B <i>");
  expect(sanitize("<b>x</b>", "basic", { encodeHTML: true })).toBe("&lt;b&gt;x&lt;/b&gt;");
});

// Decoding and dropping blanks serve the scheme test alone, where "java\nscript:" becomes
// "javascript:". The answer is made from the address as given, so "&copy=2" stays, and "'" with
// code 39 becomes "%27".
test.each([
  ["/content/news?a=1&copy=2", "/content/news?a=1&copy=2"],
  [" https://zavik.example/a'b ", "https://zavik.example/a%27b"],
  ["data:image/png;base64,AA", "data:image/png;base64,AA"],
  ["java\nscript:x", undefined],
  ["", undefined],
  [["javascript:x"], undefined],
])("%j is safe as %j", (url, safe) => {
  expect(sanitizeURL(url)).toBe(safe);
});
