/** A page with every kind of widget and block. */
const widget = (type: string, settings: string, inner = "") =>
  `<div data-widget-src="internal://quillmere.content.widgets.${type}" data-widget-conf-design="2" ${settings}>${inner}</div>`;

/**
 * Fits the accordion, which reads `data-title` and `data-content`. Portfolio names its parts
 * `data-panel-title` and `data-panel-description`, so its panel is written out by hand below.
 */
const panel = (title: string, content: string) =>
  `<div data-panel=""><div data-title="">${title}</div><div data-content="">${content}</div></div>`;

/**
 * Besides standing alone, it is put into a column of the section and into a panel of the
 * accordion, which gives widgets inside other blocks.
 */
const textBox = (text: string) => widget("StaticContent", `data-widget-on-card="true"`, text);

/**
 * The words are Greek because a walk clicks on letters from α to ω, and they differ because it
 * names a place by the letters around it and throws when those occur twice. Three letters on
 * either side are tried first, then more. Whoever adds text here should use a new word.
 */
export const sampleText = [
  "<h2>αλφα</h2><p>βητα <strong>γαμα</strong> δελτα</p>",
  widget(
    "Section",
    `data-widget-conf-grid-type="50-50"`,
    `<div><p>εψιλον</p><table><tbody><tr><td>σκια</td></tr></tbody></table></div><div><p>ζητα</p>${textBox("<p>ητα</p>")}</div>`,
  ),
  textBox("<p>θητα</p><ul><li>ιωτα</li></ul>"),
  widget(
    "HeroImage",
    `data-widget-conf-background-image-url="/img/app-icon-192.png"`,
    `<div data-heading="">καπα</div><div data-description="">λαμδα</div>`,
  ),
  widget(
    "Portfolio",
    "",
    `<div data-panel=""><div data-panel-title="">μι</div><div data-panel-description=""><p>νι</p></div></div>`,
  ),
  "<p>ξι</p><table><tbody><tr><td>ομικρον</td><td>πι</td></tr></tbody></table>",
  `<accordion-block on-card="true">${panel("ρο", "<p>σιγμα</p>") + panel("θε", textBox("<p>ροδι</p>"))}</accordion-block>`,
  `<infobox-block type="hint"><h1>ταυ</h1><p>υψιλον</p></infobox-block>`,
  `<button-block link="https://zavik.example">φι</button-block>`,
  widget("QuickLinks", `data-widget-conf-type="list"`, `<ul><li><a href="/x">χι</a></li></ul>`),
  `<file-list-block><ul><li data-type="pdf" data-update-time="2026-05-01T08:00:00.000Z"><a href="/x.pdf">ψι</a></li></ul></file-list-block>`,
  "<ul><li>ωμεγα</li><li>αβγ<ol><li>μελι</li></ol></li></ul><blockquote><p>δεζ</p></blockquote>",
  '<p>κλμ</p><hr><h3>νερο <a href="https://zavik.example">φως</a></h3>',
].join("\n");

/** A single point. */
export const picture = {
  name: "team.png",
  mimeType: "image/png",
  buffer: Buffer.from(
    "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==",
    "base64",
  ),
};
