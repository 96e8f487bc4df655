/*
 * Checks the cleaning of pasted HTML on strings alone, without opening an editor. The tables feed
 * fragments to toOwnFormats and toLines and compare the whole result, so even another order of
 * attributes fails them. The script test needs its two steps in order, since rememberScripts fills
 * a set that lives as long as the module and removeStrangeScripts reads it. The last test hands
 * the real toOwnFormats to translateAround, and so covers how the placeholders of the one get
 * through the other.
 */
import { expect, test } from "vitest";
import { encodeValues } from "../../../content/config/WidgetValueCodec";
import { toLines, toOwnFormats } from "./cleanPaste";
import { translateAround } from "./keepParts";
import { rememberScripts, removeStrangeScripts } from "./strangeScripts";

/**
 * A list paragraph as office programs write it. The level and the name lfo1 are read from the
 * outer style, while the marker sits in the span with mso-list:Ignore, which has to vanish
 * together with its blanks.
 */
const item = (level: number, marker: string, text: string) =>
  `<p class=MsoListParagraph style='margin-left:36pt;mso-list:l0 level${level} lfo1'><![if !supportLists]><span style='font-family:Symbol'><span style='mso-list:Ignore'>${marker}<span style='font:7.0pt "Times New Roman"'>&nbsp;&nbsp; </span></span></span><![endif]><span lang=DE>${text}<o:p></o:p></span></p>`;

// A row holds the source for the title, the pasted HTML and the expected result. The lists cover a
// change of level, of kind and back: the numbered "First" at level 1 must end the bulleted list
// and not join it, and the heading keeps its "1.2" as text.
test.each([
  [
    "a text program",
    `<html xmlns:o="urn:x"><head><style>p{mso-x:1}</style></head><body><!--StartFragment--><h4>Title</h4>
     <p class=MsoNormal style='margin:0cm'><b style='mso-bidi-font-weight:normal'>Bold</b> and <span style='color:red;font-style:italic'>slanted</span><o:p></o:p></p>
     <p class=MsoNormal><o:p>&nbsp;</o:p></p><img src="file:///C:/a.png"><!--EndFragment--></body></html>`,
    `<h3>Title</h3><p><b>Bold</b> and <em>slanted</em></p>`,
  ],
  [
    "its lists",
    item(1, "·", "One") +
      item(2, "a)", "Inner") +
      item(1, "·", "Two") +
      item(1, "1.", "First") +
      "<p>End</p>" +
      item(1, "1.2", "Again").replace(/^<p/, "<h2").replace(/p>$/, "h2>"),
    `<ul><li>One<ol><li>Inner</li></ol></li><li>Two</li></ul><ol><li>First</li></ol><p>End</p><h2>1.2 Again</h2>`,
  ],
  [
    "an online document",
    `<meta charset="utf-8"><b style="font-weight:normal;" id="docs-internal-guid-1"><p dir="ltr" style="line-height:1.38"><span style="font-weight:700;color:#fff">Bold</span><span style="font-weight:400"> plain </span><span style="text-decoration:line-through">gone</span> 10<span style="font-size:0.6em;vertical-align:super">6</span></p></b><br class="Apple-interchange-newline">`,
    `<p><strong>Bold</strong> plain <span style="text-decoration: line-through;">gone</span> 10<sup>6</sup></p>`,
  ],
  [
    "lists of an online document",
    `<ul><li aria-level="1"><p>One</p></li><ul><li><p>Inner</p></li></ul><li><p>Two</p><p>Three</p></li></ul>`,
    `<ul><li>One<ul><li>Inner</li></ul></li><li><p>Two</p><p>Three</p></li></ul>`,
  ],
  [
    "a letter with slanted blanks",
    `<p>Meet<em> </em>us<strong>&nbsp;</strong>at<span> </span>eight</p><p><em> </em></p>`,
    `<p>Meet us&nbsp;at eight</p>`,
  ],
  [
    "a web page",
    `<div class="post" data-x="1"><section><div style="color:white">One <a href="https://zavik.example/a" class="x" onclick="y()">link</a></div><div><mark>Two</mark></div></section><figure><img src="https://zavik.example/a.png" style="width:9px"><figcaption>Three</figcaption></figure><pre>a\nb</pre><button>Buy</button><a href="javascript:x()">Four</a></div>`,
    `<p>One <a href="https://zavik.example/a">link</a></p><p>Two</p><img src="https://zavik.example/a.png"><p>Three</p><p>a<br>b</p>Four`,
  ],
])("what comes from %s has the app's formats alone", (_source, html, expected) => {
  // Line breaks and the blanks around them are taken out first, so that the samples can be written
  // over several lines.
  expect(toOwnFormats(html).replace(/\s*\n\s*/g, "")).toBe(expected);
});

// Formats go, but the escaped ampersand stays escaped, because the result is still HTML. Cells of
// one row are parted by a blank, and the words of the script are dropped.
test("a comment takes the text with its lines", () => {
  expect(
    toLines(
      "<h1>A &amp; B</h1>\n<p>one<br><b>two</b></p><table><tr><td>3</td><td>4</td></tr></table><script>x</script>",
    ),
  ).toBe("A &amp; B<br>one<br>two<br>3 4");
  // A blank at the very end is kept, as an ordinary one.
  expect(toLines("<span>two<span>&nbsp;</span></span>")).toBe("two ");
});

// After the pasted HTML come the result of toOwnFormats and that of toLines. A break is expected
// only between loose words: "Ana" before a nested list gets none, since the list begins a line by
// itself.
test.each([
  ["<li><div>Ana Costa</div>Sales</li>", "<li>Ana Costa<br>Sales</li>", "Ana Costa<br>Sales"],
  [
    "<li>Ana<div>Sales<ul><li>Oslo</ul></div></li>",
    "<li>Ana<br>Sales<ul><li>Oslo</li></ul></li>",
    "Ana<br>Sales<br>Oslo",
  ],
  ["<li><p>Ana</p> <b>Sales</b></li>", "<li>Ana<br> <b>Sales</b></li>", "Ana<br>Sales"],
  ["<li><p>Ana</p><ul><li>Sales</li></ul></li>", "<li>Ana<ul><li>Sales</li></ul></li>", "Ana<br>Sales"],
  ["<li> <p>Ana</p> </li>", "<li> Ana </li>", "Ana"],
  ["<li><p>Ana</p><br>Sales</li>", "<li>Ana<br>Sales</li>", "Ana<br>Sales"],
  [
    "<table><tr><td><div>Ana</div>Sales<td><p>1</p></table>",
    "<table><tbody><tr><td><p>Ana</p>Sales</td><td><p>1</p></td></tr></tbody></table>",
    "Ana<br>Sales 1",
  ],
])("lines stay apart where words stand loose beside them: %s", (html, text, comment) => {
  expect(toOwnFormats(html)).toBe(text);
  expect(toLines(html)).toBe(comment);
});

test("scripts from outside come along only from a text that was copied here", () => {
  const widget = (host: string) =>
    `<div data-widget-src="internal://quillmere.content.widgets.ExternalScript" data-widget-conf-script-src="https://${host}/a.js"></div>`;
  // Takes any HTML, so boxes can be put into boxes.
  const inBox = (html: string) => `<div data-kept-widget="${encodeValues(html)}">Box</div>`;
  const [own, strange] = [widget("zavik.example"), widget("stranger.example")];
  // The widget is remembered from inside its box, yet the next step pastes it in the open: what
  // counts is the address of its script.
  rememberScripts(`<p>Text</p>${inBox(own)}`);
  expect(removeStrangeScripts(`<p>A</p>${own}`)).toBe(`<p>A</p>${own}`);
  // The unknown script is tried in the open, in a box, in two boxes and below another element in a
  // box. The pattern also forbids "kept", so that no box is left over.
  for (const hidden of [
    strange,
    inBox(strange),
    inBox(inBox(strange)),
    inBox(`<section>${strange}</section>`),
  ])
    expect(removeStrangeScripts(`<p>A</p>${hidden}`)).not.toMatch(/stranger|kept/);
});

test("what brings its stored form along is not translated, but cleaned", () => {
  // The centred style tells whether the part was translated, as toOwnFormats would drop it. The
  // onerror tells whether it was cleaned.
  const stored = `<p style="text-align: center;">10<sup>6</sup></p><img src="x" onerror="run()">`;
  const copied = `<section data-kept-widget="${encodeValues(stored)}"><div>Shown</div></section>`;
  const html = `<div class="x">Before</div>${copied}<x-time>Now</x-time>`;
  // With no known block, x-time is unwrapped to its word, while the kept widget is still
  // recognized by its attribute.
  const isKnown = () => false;
  expect(translateAround(html, isKnown, toOwnFormats)).toBe(
    `<p>Before</p><p style="text-align: center;">10<sup>6</sup></p><img src="x">Now`,
  );
});
