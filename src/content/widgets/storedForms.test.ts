/** Whoever opens and saves a page without changing it leaves its widgets as they were stored. */
import { beforeEach, expect, test, vi } from "vitest";
import { FlagMgr } from "../../core/config/FlagMgr";
import { yq } from "../../core/yq";
import HeroImage from "./hero-image/HeroImage";
import Portfolio from "./portfolio/Portfolio";
import QuickLinks from "./quick-links/QuickLinks";
import { saveUnchanged } from "./saveUnchanged";
import VideoBlock from "./video/VideoBlock";

beforeEach(() => {
  yq._test = true;
  // With all flags off there is no migration, so link titles are read from the title attribute
  // first and fall back to the text.
  vi.spyOn(FlagMgr, "has").mockReturnValue(false);
});

/**
 * The type is the part after the dot: "video.VideoBlock" gives "VideoBlock". Title, card and the
 * attribute tenant are the same for all, so each widget has to keep an attribute it does not know.
 */
const stored = (id: string, settings: string, inner = "") =>
  `<div data-widget-src="internal://quillmere.content.${id}" data-widget-type="${id.split(".")[1]}" ` +
  `data-widget-title="A &amp;amp; B" data-widget-on-card="true" tenant="1" ${settings}>${inner}</div>`;

/**
 * Attributes are put right behind data-panel="", so they have to start with a space.
 */
const panel = (attributes: string, title: string) =>
  `<div data-panel=""${attributes}><div data-panel-title="">${title}</div><div data-panel-description=""><p>x</p></div></div>`;

// The cases hold what a careless way through values would lose: zeros and fractions in settings, a
// setting that is not known, empty elements, markup inside titles, and a panel with an empty
// image. The link's item has its own class and style, an extra element and a nested list, which
// survive only if the stored item is changed in place.
test.each([
  [
    HeroImage,
    stored(
      "widgets.HeroImage",
      `data-widget-conf-background-overlay-opacity="0.3" data-widget-conf-mobile-zone="0" data-widget-conf-crop-width="9.5"`,
      `<div data-heading="">A &amp; <b>B</b></div><div data-description=""></div>`,
    ),
  ],
  [
    Portfolio,
    stored(
      "widgets.Portfolio",
      `data-widget-conf-x="1"`,
      panel(
        ` data-panel-image="/a.png" data-panel-crop-width="16" data-panel-crop-height="9.5" data-panel-crop-origin-x="0" data-panel-crop-origin-y="1" data-panel-link="mailto:a@b.example"`,
        "A &amp; B",
      ) + panel(` data-panel-image=""`, ""),
    ),
  ],
  [
    QuickLinks,
    stored(
      "widgets.QuickLinks",
      `data-widget-conf-design="2" data-widget-conf-type="list" data-widget-conf-secondary-column-mode="true"`,
      `<ul><li class="own" style="color: red"><span class="icon yq-icon" aria-hidden="true">&amp;</span>` +
        `<a href="/a?b=1&amp;c" title="R&amp;D"><b>R&amp;D</b></a><div class="image"></div><ul><li>1</li></ul></li></ul>`,
    ),
  ],
  [
    VideoBlock,
    stored(
      "video.VideoBlock",
      `data-widget-conf-url="https://a.example/v" data-widget-conf-thumbnail-url="https://a.example/t"`,
    ),
  ],
])("%o", (Widget, html) => {
  // Compares the whole string, so the order of attributes and the escaping count as well.
  expect(saveUnchanged(Widget, html)).toBe(html);
});

// Goes past the dialog and gives the links to getCode directly, first through the wrapper's HTML
// and then as values.
test("links without an own title keep their text, and icons can be taken away and added", () => {
  const wrapper = `<div data-widget-type="QuickLinks"><ul><li><i>x</i><a href="/a">News</a></li></ul></div>`;
  const widget = new QuickLinks();
  // The link has no title attribute, so its text serves as the title and is written as one. The
  // element before it is not an icon and stays.
  expect(widget.getCode({}, wrapper)).toContain(`<li><i>x</i><a href="/a" title="News">News</a></li>`);
  const originalLinkCode = `<li><span class="icon">S</span><a href="/a">News</a></li>`;
  // The first link comes from a stored item but has no icon any more, so the old one has to go.
  // The second has no stored item and is built anew, with its icon before the link.
  const links = [
    { id: "1", title: "<News>", link: "/b", originalLinkCode },
    { id: "2", title: "New", link: "/c", icon: "&" },
  ];
  // The values name no card, so the "true" here comes from the default for lists.
  expect(widget.getCode({ type: "list", links })).toContain(
    `data-widget-on-card="true" data-widget-conf-type="list"><ul>` +
      `<li><a href="/b" title="<News>">&lt;News&gt;</a></li>` +
      `<li><span class="icon yq-icon" aria-hidden="true">&amp;</span><a href="/c" title="New">New</a></li></ul>`,
  );
});

// The same values and the same HTML disagree on purpose. Only the third argument decides: without
// it the typed title is written, with true the one from the values.
test("what was typed into the panels wins on saving, the dialog's texts when it is confirmed", () => {
  const wrapper =
    `<div class="ui-commons__portfolio-widget__wrapper"><div><div data-panel-title="">Typed</div>` +
    `<div data-panel-description="">Text</div></div></div>`;
  const values = { panels: [{ title: "Chosen", description: "Old" }] };
  const portfolio = new Portfolio();
  expect(portfolio.getCode(values, wrapper)).toContain(">Typed<");
  expect(portfolio.getCode(values, wrapper, true)).toContain(">Chosen<");
});
