/*
 * Feeds the text helpers tables of input and expected output, from byte sizes and shortened markup
 * to links, file names and slugs. Texts and the web address are replaced before each test, so no
 * language or session has to be loaded. Markup is compared as a string, so blanks and the order of
 * attributes count.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { yq } from "../../core/yq";
import { ByteSizeUtil, sizeText } from "./ByteSizeUtil";
import { createSlug } from "./createSlug";
import { limitStringLength, type LimitOptions } from "./limitStringLength";
import english from "./messages/en_US.json";
import { parseURLs } from "./parseURLs";
import { stripTags, type StripTagsOptions } from "./stripTags";
import { cleanString, trimPhoneNumber } from "./trim";
import { getUrlFileParts, isURL } from "./urls";

beforeEach(() => {
  yq._test = true;
  vi.spyOn(i18n, "get").mockImplementation((key: string) => (english as Record<string, string>)[key] ?? key);
  vi.spyOn(authMgr, "getWebURL").mockReturnValue("https://zavik.example");
});

// The largest unit that fits at least once is taken: 1280 / 1024 is 1.25 and rounds to 1.3, while
// 1023 stays in bytes without a decimal.
test.each([
  [0, undefined],
  [1023, "1023 B"],
  [1280, "1.3 KB"],
  [25 * 1024 ** 2, "25.0 MB"],
  [4 * 1024 ** 3, "4.0 GB"],
])("%i bytes are %s", (bytes, text) => {
  expect(ByteSizeUtil.formatBytes(bytes)).toBe(text);
});

test.each([
  ["de-DE", 25, "25,0 MB", "25.0 MB"],
  ["fr-FR", 2.5, "2,5 Mo", "2.5 MB"],
])("in %s, %d megabytes are read as %s and stored as %s", (language, megabytes, read, stored) => {
  vi.spyOn(i18n, "getClientTag").mockReturnValue(language);
  const bytes = megabytes * 1024 ** 2;
  // The number format may put a no-break space before the unit; the expected text has a plain one.
  expect(sizeText(bytes)?.replace(/\s/, " ")).toBe(read);
  expect(ByteSizeUtil.formatBytes(bytes)).toBe(stored);
});

// Without a blank there is no result, but an unreadable number before a unit gives NaN. The case
// of the unit doesn't matter: 1.5 * 1024 is 1536.
test.each([
  ["25MB", undefined],
  ["1.5 kb", 1536],
  ["10 B", 10],
  ["2 GB", 2 * 1024 ** 3],
  ["x MB", Number.NaN],
])("%s in bytes", (text, bytes) => {
  expect(ByteSizeUtil.unformatBytes(text)).toBe(bytes);
});

// A closing paragraph and the next opening one each leave a blank, hence two between a and b until
// `cleanWhitespace` joins them. A gallery is replaced before the picture in it is reached, so one
// word stands for both.
test.each<[html: string, options: StripTagsOptions, text: string]>([
  ["<p>a</p><p>b</p>", {}, " a  b "],
  ["<p>a</p><p>b</p>", { cleanWhitespace: true }, "a b"],
  ["<h2>a</h2><h3>b<br>c</h3>", { cleanWhitespace: true }, "a b c"],
  [`<b title="a > b">1 &lt; 2</b>`, {}, "1 &lt; 2"],
  [`<dl><dt>a</dt><dd>b</dd></dl>c<div class="x">d</div>`, { cleanWhitespace: true }, "a b c d"],
  [
    "0<sup>99</sup> €, 10<sup><b>-6</b></sup> m, H<sub>2</sub>O, 1<sup>st</sup>",
    {},
    "0⁹⁹ €, 10⁻⁶ m, H₂O, 1st",
  ],
  [`a<img src="x">`, { convertOwnTags: true, cleanWhitespace: true }, "a «Image»"],
  [`<div class="picture-gallery"><img src="x"></div>`, { convertOwnTags: true }, " «Image gallery» "],
  [
    `<a class="attachment"><span class="inner"><i class="type">PDF</i><b>Plan</b></span></a><i>x</i>`,
    { convertOwnTags: true, keepOtherTags: true },
    ` «Attachment "Plan"» <i>x</i>`,
  ],
])("%s with %j is read as %j", (html, options, text) => {
  expect(stripTags(html, options)).toBe(text);
});

// At limit 5, `one t` is completed to `one two`; at 4, the cut falls behind a blank and goes back
// to `one`. Sixty signs without a blank are too long for a word and are cut at the limit. Ten
// characters of the last text would end in half an emoji, so the cut moves to nine: `a` and four
// emojis.
test.each<[html: string, limit: number, options: LimitOptions, text: string]>([
  ["short", 5, {}, "short"],
  ["<b>short</b>", 5, {}, "<b>short</b>"],
  ["one two three", 5, {}, "one two [...]"],
  ["one two three", 4, {}, "one [...]"],
  ["one two three", 5, { wordBreak: true, suffix: "…" }, "one t…"],
  ["<p>one <b>two three</b></p><p>four</p>", 6, {}, "<p>one <b>two [...]</b></p>"],
  ["<p>one <b>two</b></p>", 6, {}, "<p>one <b>two</b></p>"],
  ["<p>one <b>two</b> three</p>", 4, { preserveTags: false }, "one [...]"],
  ["&amp;&amp;&amp;&amp; x", 4, {}, "&amp;&amp;&amp;&amp; [...]"],
  ["字".repeat(60), 10, {}, `${"字".repeat(10)} [...]`],
  [`a${"🌱".repeat(60)}`, 10, {}, `a${"🌱".repeat(4)} [...]`],
])("%s cut to %i characters", (html, limit, options, text) => {
  expect(limitStringLength(html, limit, options)).toBe(text);
});

const link = (href: string, text: string, classes = "clickable link-external") =>
  `<a class="${classes}" href="${href}" target="_blank" rel="noopener noreferrer">${text}</a>`;

// In the second case, one of the two closing brackets has no opening one within the address and
// stays outside the link. The `openlink` address leads to an inner path but has the external
// class, which goes by the scheme.
test.each([
  ["Siehe https://x.example/a.", `Siehe ${link("https://x.example/a", "https://x.example/a")}.`],
  ["(x.example.com/a_(b))", `(${link("http://x.example.com/a_(b)", "x.example.com/a_(b)")})`],
  [
    "&lt;www.x.de/?a=1&amp;b=2&gt;",
    `&lt;${link("http://www.x.de/?a=1&amp;b=2", "www.x.de/?a=1&amp;b=2")}&gt;`,
  ],
  ["an jane.doe@zavik.de, bitte", `an ${link("mailto:jane.doe@zavik.de", "jane.doe@zavik.de")}, bitte`],
  ["quillmere://content/news", link("/content/news", "quillmere://content/news", "clickable internal-link")],
  ["https://zavik.example/openlink/a", link("/a", "https://zavik.example/openlink/a")],
  [`<a href="https://x.de">https://x.de</a>`, `<a href="https://x.de">https://x.de</a>`],
  [`<i title="a > www.x.de">b</i>`, `<i title="a > www.x.de">b</i>`],
  ["javascript://x.de/%0aalert(1)", "javascript://x.de/%0aalert(1)"],
  ["", ""],
])("addresses in %j become links", (text, html) => {
  expect(parseURLs(text)).toBe(html);
});

// Blanks around an address do no harm, but other words beside it do.
test.each([
  [" https://intranet/seite ", true],
  ["zavik.versicherung/x", true],
  ["see zavik.de", false],
  ["jane@zavik.de", false],
  ["", false],
])("%j is an address: %s", (text, expected) => {
  expect(isURL(text)).toBe(expected);
});

// An address that ends in a slash has no file name and comes back whole.
test.each([
  ["https://x.de/a/report.pdf?x=1", "name", "report.pdf"],
  ["https://x.de/a/report.pdf?x=1", "extension", "pdf"],
  ["https://x.de/a/report.", "extension", "Attachment"],
  ["https://x.de/a/", "extension", "https://x.de/a/"],
] as const)("the file of %s: %s", (url, part, text) => {
  expect(getUrlFileParts(url, part)).toBe(text);
});

// The ending with `kgaa` has to be tried before the one with `kg`, or `aa` would remain. Blanks
// are dropped and dashes stay.
test.each([
  ["Beispiel & Co. KGaA", "beispiel"],
  ["Müller & Co. KG", "mueller"],
  ["ACME Inc.", "acme"],
  ["Über-Straße 12", "ueber-strasse12"],
  ["Foo e.V. Bar", "foobar"],
  ["Muster gGmbH", "muster"],
  ["Hansa AG", "hansa"],
])("%s is %s for short", (name, slug) => {
  expect(createSlug(name)).toBe(slug);
});

test("small ones", () => {
  // The zero in brackets is kept, so 49, 0, 30 and 12 run together.
  expect(trimPhoneNumber("+49 (0) 30-12")).toBe("+4903012");
  expect(cleanString("<p>a\n</p>\n b &nbsp;")).toBe("<p>a</p> b ");
});
