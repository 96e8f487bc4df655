/*
 * Renders small pieces of markup into a host element in the page and checks what becomes of
 * galleries, lists, tables, videos and links. Most tests await `show`, which ends when the text
 * reports that it is complete, and then read the host or click in it. The navigation mock, the
 * host and the app's options are shared, so they are set afresh before each test.
 */
import "../../ui-kit/html/testDocument";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { App } from "../../core/config/App";
import { type NavigationManager, provideNavigationMgr } from "../../core/page/navigationMgr";
import { yq } from "../../core/yq";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { sanitize } from "../../ui-kit/html/sanitize";
import { confirmExternalLink } from "../../navigation/links/confirmExternalLink";
import { RichTextContent, type RichTextContentProps } from "./RichTextContent";

const goTo = vi.fn();
/**
 * Its id comes back as `utm_medium=feed` in the address that a followed link opens.
 */
const feed = { id: "feed" };
let host: HTMLElement;

beforeEach(() => {
  yq._test = true;
  App.appConfig.options = {};
  goTo.mockReset();
  provideNavigationMgr({ goTo, getPage: () => feed } as unknown as NavigationManager);
  host = document.createElement("div");
  document.body.replaceChildren(host);
});

afterEach(() => unmountSafely(host));

/**
 * Waits for `onAfterRender`, which comes after galleries and videos are in place. Empty content
 * never calls it, so awaiting it here would hang.
 */
const show = (html: string, props: Partial<RichTextContentProps> = {}) =>
  new Promise<void>((resolve) => {
    const content = sanitize(html);
    renderInto(host, <RichTextContent {...props} content={content} onAfterRender={resolve} />);
  });

const figure = (name: string) => `<figure data-src="${name}.jpg" width="300" height="200"></figure>`;
const gallery = (type: string) =>
  `<div class="picture-gallery" data-type="${type}">${figure("a")}${figure("b")}</div>`;

test("a gallery comes to life, again and again", async () => {
  await show(`<p>Text</p>${gallery("thumbnails")}`);
  expect(host.querySelectorAll("section.rich-text .grid-gallery-item")).toHaveLength(2);
  // The other class makes the effect in `StoredText` run again. With the same markup and classes
  // it would not, and the promise would stay open.
  await show(`<p>Text</p>${gallery("thumbnails")}`, { classes: ["wide"] });
  expect(host.querySelectorAll("section.wide .grid-gallery-item")).toHaveLength(2);
});

test("without post-processing, galleries stay as they are stored", async () => {
  await show(gallery("thumbnails"), { skipPostprocessing: true });
  expect(host.querySelectorAll(".picture-gallery figure")).toHaveLength(2);
});

test("empty content shows nothing", () => {
  renderInto(host, <RichTextContent content={sanitize(" \n")} />);
  expect(host.childElementCount).toBe(0);
});

test("words that a line break separates stay apart, and a table scrolls by itself", async () => {
  // The last check wants "end" directly in the section, not drawn into the table's wrapper.
  await show("<p>one\r\ntwo</p><table><tbody><tr><td><table></table>x</td></tr></tbody></table><p>end</p>");
  expect(host.querySelector("p")?.textContent).toBe("one two");
  expect(host.querySelectorAll(".table-wrap")).toHaveLength(1);
  expect(host.querySelector("section > p:last-child")?.textContent).toBe("end");
});

test("bullets stand where the lines of their list begin", async () => {
  // Only letters count: "7 واحد two" starts with an Arabic one and gives "rtl", "One" gives "ltr",
  // and mixed text with a Latin start gets no `dir`.
  await show("<ul><li>7 واحد two</li></ul><ul><li>One</li></ul><ul><li>One واحد</li></ul>");
  expect(Array.from(host.querySelectorAll("ul"), ({ dir }) => dir)).toEqual(["rtl", "ltr", ""]);
});

test("a video opens once, however often its text was rendered", async () => {
  // Encoded in an attribute, the player's markup is not seen as elements by the first cleaning, so
  // `onerror` has to go when the video opens.
  const player = encodeURIComponent(`<video src="film.mp4" onerror="alert(1)"></video>`);
  const video = `<div class="video" data-html="${player}"></div>`;
  await show(video);
  await show(video, { classes: ["again"] });
  host.querySelector<HTMLElement>(".video")?.click();
  expect(host.querySelectorAll("video")).toHaveLength(1);
  expect(host.querySelector("video")?.hasAttribute("onerror")).toBe(false);
});

const clickLink = (link = host.querySelector("a")) => {
  // It has to bubble to reach the handler on the section, and without `cancelable`
  // `defaultPrevented` would stay false.
  const event = new MouseEvent("click", { bubbles: true, cancelable: true });
  link?.dispatchEvent(event);
  return event;
};

test("a link into the app opens there and tells from where", async () => {
  await show(`<a href="/content/page/1">Page</a>`);
  expect(clickLink().defaultPrevented).toBe(true);
  expect(goTo).toHaveBeenCalledWith("/content/page/1?utm_source=in-app&utm_medium=feed", undefined);
});

test("a link inside a widget belongs to the widget, except in a feed", async () => {
  const link = `<a href="/content/page/1">Page</a>`;
  await show(`<div class="content-widget-wrapper">${link}</div>`);
  clickLink();
  expect(goTo).not.toHaveBeenCalled();
  await show(`<div class="content-widget-wrapper"><div class="news-feed-wrapper">${link}</div></div>`);
  clickLink();
  // The mock is not reset in between, so this one call also confirms that the first click made
  // none.
  expect(goTo).toHaveBeenCalledOnce();
});

test("where the tenant wants it, people are asked before they leave the app", async () => {
  App.appConfig.options = { showExternalLinkWarning: true };
  await show(`<a href="https://example.com">Out</a>`);
  expect(clickLink().defaultPrevented).toBe(true);
  // The click is stopped at once, but the dialog comes later and outside the host.
  await vi.waitFor(() => expect(document.querySelector(".ok-button")).not.toBeNull(), 4000);
  expect(document.querySelector(".ok-button")?.getAttribute("href")).toBe("https://example.com");
});

// The class counts on the link or its parent; in the last case a paragraph stands between, so the
// question comes.
test.each([
  [`<a href="https://example.com">Out</a>`, true],
  [`<a href="mailto:a@example.com">Mail</a>`, false],
  [`<a class="default-link-handling" href="https://example.com">Known</a>`, false],
  [`<span class="default-link-handling"><a href="https://example.com">Known</a></span>`, false],
  [`<div class="default-link-handling"><p><a href="https://example.com">Deeper</a></p></div>`, true],
])("%s: is there a question?", (html, expected) => {
  App.appConfig.options = { showExternalLinkWarning: true };
  host.innerHTML = html;
  expect(confirmExternalLink(host.querySelector("a") as HTMLAnchorElement)).toBe(expected);
  App.appConfig.options = {};
  expect(confirmExternalLink(host.querySelector("a") as HTMLAnchorElement)).toBe(false);
});
