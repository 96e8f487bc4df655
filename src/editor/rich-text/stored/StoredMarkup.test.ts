/*
 * Checks that StoredMarkup gives stored letters back wherever an edit did not reach. Each case
 * marks a source, passes setUntouched the text as an unedited editor would write it, then has
 * restore write an edited version of the same text. That order matters, as restore compares with
 * what was noted before. The first cases go through edit, which plays the editor by parsing and
 * rewriting; the later ones rewrite the marked text by hand, to copy one habit of the component
 * each.
 */
import { expect, test } from "vitest";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { StoredMarkup } from "./StoredMarkup";

/** Stands for the editor: writes every text in one way, and drops what it does not know. */
function edit(source: string, change: (root: HTMLElement) => void = () => undefined): string {
  const stored = new StoredMarkup(source);
  const write = (change?: (root: HTMLElement) => void) => {
    const root = parseInert(stored.marked);
    root.querySelectorAll("script, iframe").forEach((element) => element.remove());
    change?.(root);
    // Loses the stored spacing on purpose: two spaces between two paragraphs become one line
    // break, so the spaces can come back from the source alone.
    return root.innerHTML.replace(/>\s+</g, "><").replaceAll("</p><", "</p>\n<");
  };
  stored.setUntouched(write());
  return stored.restore(write(change));
}

/**
 * Nearly each line has something that parsing and writing alter: quotes, capitals, entities,
 * double spaces, a script.
 */
const page = `<P CLASS='a'  title=x>One</P>


<!-- note --><ul>
  <li>Two</li>
  <li   class="b">Three &amp; &eacute;</li>
</ul>
<script>alert(1)</script><div data-widget-src='internal://x'>
<div><p>Four</p> loose <p>Five</p></div></div>
<x-chart values='{"a": [1]}'></x-chart>
tail`;

/**
 * Browsers rearrange most of these while parsing, so letters and elements no longer match piece by
 * piece. One brings a data-stored of its own.
 */
const hostile = [
  `<p>a<div>b</div></p><p>c</p>`,
  `<table>loose<tr><td>1<td>2</table><p>x</p>`,
  `<div><p>never closed<p>again</div><p title=">">y</p>`,
  `<ul><li>a<li>b</ul><p>c</p></b></p>`,
  `<div data-stored="2">x</div><p>y</p>`,
  `text only`,
  ``,
];

// Without a change both runs of write give the same string, and restore returns the source at its
// first comparison.
test.each([page, ...hostile])("an untouched text stays to the letter: %j", (source) => {
  expect(edit(source)).toBe(source);
});

test("a change leaves all around it to the letter", () => {
  const change = (selector: string, text: string) => (root: HTMLElement) => {
    (root.querySelector(selector) as HTMLElement).textContent = text;
  };
  expect(edit(page, change("li", "2"))).toBe(page.replace("Two", "2"));
  expect(edit(page, change("[data-widget-src] p", "4"))).toBe(page.replace("Four", "4"));
  // The check starts at the second item, because the gap before it has lost its left neighbour.
  // Its key is therefore unknown, and it is written as the editor has it.
  expect(edit(page, (root) => root.querySelector("li")?.remove())).toContain(
    `<li   class="b">Three &amp; &eacute;</li>\n</ul>\n<script>`,
  );
});

test("what moves, doubles or is new is written as the editor writes it", () => {
  const source = `<p  id=a>A</p>  <p>B</p>`;
  const moved = edit(source, (root) => {
    const quote = root.ownerDocument.createElement("blockquote");
    root.prepend(quote);
    quote.append(root.querySelectorAll("p")[1] as Element);
  });
  // The moved B still has its own letters; the quote and the line break are the editor's. The two
  // spaces at the end stand before no tag, so write left them.
  expect(moved).toBe(`<blockquote><p>B</p>\n</blockquote><p  id=a>A</p>  `);
  const doubled = edit(source, (root) => {
    const copy = root.firstElementChild?.cloneNode() as Element;
    copy.textContent = "new";
    root.firstElementChild?.after(copy);
  });
  // The copy has the same mark, so its start tag gets the stored letters too, while its new words
  // are written as they are.
  expect(doubled).toBe(`<p  id=a>A</p>\n<p  id=a>new</p>  <p>B</p>`);
});

test.each(hostile)("a text at the end of %j costs and doubles nothing", (source) => {
  const added = edit(source, (root) => root.append("added"));
  const textOf = (html: string) => parseInert(html).textContent?.replace(/\s/g, "");
  // Compares words without spaces, since misplaced parts may be written in the editor's way.
  expect(textOf(added)).toBe(`${textOf(source)}added`);
});

// The helper copies two habits of the component: a table's title becomes a paragraph before it,
// and bold tags go.
test("what the editor moves out of a table is stored once, and formats end where they did", () => {
  const moveTitles = (html: string) =>
    html.replace(/(<table[^>]*>)<caption>(.*?)<\/caption>/g, "<p>$2</p>$1").replace(/<\/?b>/g, "");
  const type = (source: string, from: string, to: string) => {
    const stored = new StoredMarkup(source);
    const html = moveTitles(parseInert(stored.marked).innerHTML);
    stored.setUntouched(html);
    return stored.restore(html.replace(from, to));
  };
  const table = `<p  id=a>A</p><table  id=t><caption>T</caption><tr><td>1</td><td  id=d>2</td></tr></table>`;
  // The table without its title differs from its piece, so both are noted together as one gap,
  // which gets its letters back whole.
  expect(type(table, "A", "B")).toBe(table.replace("A", "B"));
  // Changing either one breaks that gap. The title must then appear once, as the paragraph, and
  // not again from the table's letters.
  for (const sign of ["T", "1"])
    expect(parseInert(type(table, `>${sign}<`, ">new<")).textContent).toBe("AT12".replace(sign, "new"));
  expect(type(table, ">1<", ">new<")).toContain(`<td  id=d>2</td>`);
  // The gap before C holds both bold lines. Once B changes, they are written as the editor has
  // them, without the bold tag.
  expect(type(`<b><p>A</p><p>B</p></b><p  id=c>C</p>`, "B", "new")).toBe(`<p>A</p><p>new</p><p  id=c>C</p>`);
});

// For a source of empty lines setUntouched returns before noting gaps. A noted one would put the
// stored empty paragraph beside "One".
test("the empty line of an empty text does not stay above the first words", () => {
  const stored = new StoredMarkup("<p><br></p>");
  stored.setUntouched("");
  expect(stored.restore("")).toBe("<p><br></p>");
  expect(stored.restore(stored.marked.replace("<br>", "One"))).toBe("<p>One</p>");
});

test("a block whose code comes while somebody writes keeps its letters", () => {
  const source = `<p>One</p><x-chart  kind=bar> <b>1</b> </x-chart>`;
  const stored = new StoredMarkup(source);
  stored.setUntouched(stored.marked);
  const edited = stored.marked.replace("One", "Two").replace("<b>1</b>", "drawn");
  expect(stored.restore(edited)).not.toContain("kind=bar> <b>");
  // Skips the paragraph's mark and takes the second, that of the x-chart.
  const [, mark] = stored.marked.matchAll(/data-stored="(\d+)"/g);
  stored.noteDrawn(edited, [mark?.[1]]);
  // Elements with a hyphen in their name count by name, not by what is in them, so the drawn chart
  // still passes for its piece.
  expect(stored.restore(edited)).toBe(source.replace("One", "Two"));
  // Later changes are changes.
  stored.noteDrawn(edited.replace("drawn", "2"), [mark?.[1]]);
  // A second noteDrawn for the same mark is ignored, so "2" counts as an edit and stays.
  expect(stored.restore(edited.replace("drawn", "2"))).toContain("2");
});

test("letters that are not allowed go, and only they", () => {
  const source = `<p  id=a>One</p> <script>x</script> <p  id=b>Two</p>\n<p  id=c>Three<script>x</script></p>`;
  const stored = new StoredMarkup(source, (html) => !html.includes("<script"));
  const html = stored.marked.replaceAll("<script>x</script>", "");
  stored.setUntouched(html);
  // The third paragraph has a script inside, so it is no piece and comes out with the editor's
  // quotes. The gap between the first two is refused for the same reason and keeps just its two
  // spaces.
  expect(stored.restore(html)).toBe(`<p  id=a>One</p>  <p  id=b>Two</p>\n<p id="c">Three</p>`);
});

test("what the editor moves out of a table stays when the table changes", () => {
  const source = `<p>One</p><table  a=b><caption>Two</caption><tbody><tr><td>3</td></tr></tbody></table>`;
  const stored = new StoredMarkup(source);
  const html = stored.marked.replace(/(<table.*)<caption>(.*)<\/caption>/, "<p>$2</p>$1");
  stored.setUntouched(html);
  expect(stored.restore(html.replace("One", "1"))).toBe(source.replace("One", "1"));
  // The title stays a paragraph, while the table's start tag still has its double space.
  expect(stored.restore(html.replace(">3<", ">4<"))).toBe(
    `<p>One</p><p>Two</p><table  a=b><tbody><tr><td>4</td></tr></tbody></table>`,
  );
});

test("a widget with other settings keeps what only its company knows, and no script", () => {
  const unknown = ` tenant="a:b" onclick="x()"`;
  const source = `<div data-widget-src="internal://x"${unknown} data-widget-conf-a="1"><p>One</p></div>`;
  const stored = new StoredMarkup(source);
  const html = stored.marked.replace(unknown, "");
  stored.setUntouched(html);
  // conf-a does not return, as the editor had kept it and its absence is a change. The tenant was
  // dropped by the editor itself, so it is added again, behind the others.
  expect(stored.restore(html.replace(`conf-a="1"`, `conf-b="2"`))).toBe(
    `<div data-widget-src="internal://x" data-widget-conf-b="2" tenant="a:b"><p>One</p></div>`,
  );
});
