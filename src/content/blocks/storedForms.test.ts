/** The editor draws stored blocks and gets them back as they were, whatever state it reads them in. */
import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { api } from "../../core/api/api";
import type { UserRecord } from "../../core/api/records";
import { storeUser } from "../../core/people/userRecords";
import { yq } from "../../core/yq";
import { MenuStore } from "../../navigation/menu-store/MenuStore";
import { saveUnchanged } from "../widgets/saveUnchanged";
import Accordion from "../widgets/accordion/Accordion";
import Button from "../widgets/button/Button";
import FileList from "../widgets/file-list/FileList";
import Infobox from "../widgets/infobox/Infobox";
import Navigation from "../widgets/navigation/Navigation";
import Plugin from "../widgets/plugin/Plugin";
import UserProfile from "../widgets/user-profile/UserProfile";
import type { ContentBlock } from "./base/ContentBlockElement";
import { contentBlockList } from "./ContentBlockList";
import { contentBlockRegistry } from "./ContentBlockRegistry";

/**
 * Drawings come through dynamic imports, so a check is repeated for up to 15 seconds before it
 * fails.
 */
const waitFor = (check: () => void) => vi.waitFor(check, 15_000);

/**
 * One accordion panel in its stored form. Title and content go in as they are, so callers pass
 * markup that is already escaped.
 */
const panel = (title: string, content: string) =>
  `<div data-panel=""><div data-title="">${title}</div><div data-content="">${content}</div></div>`;

/**
 * The keys are tag names without "-block", and both tables of tests draw on the values. They
 * gather what is easily changed on the way: escaped characters, a block inside a panel, an
 * editor's bogus line break as a title, an empty paragraph, a link without an address. Each text
 * has to be written just as innerHTML gives it back, since the comparison is by exact string.
 */
const contents = {
  accordion:
    panel("R&amp;D <b>now</b>", `<p>A</p><button-block link="/x">Go</button-block>`) +
    panel(`<br data-mce-bogus="1">`, "<p>B</p>"),
  button: "Call <b>us</b> &amp; more",
  "file-list":
    `<ul><li data-type="pdf" data-update-time="2026-02-01T00:00:00.000Z"><a href="https://a.example/x?a=1&amp;b=2" ` +
    `title="&quot;A&quot; &amp; B">1 &lt; 2</a></li><li data-type="x"><a>Without address</a></li></ul>`,
  infobox: "<h1>A &lt; B &amp; C</h1><p>One <b>two</b></p><p></p>",
};

/**
 * Joined by commas, the tag names form one selector that finds blocks of every listed kind.
 */
const tags = contentBlockList
  .getBlocks()
  .map(({ name }) => name)
  .join(",");

// The user with id 1 is stored beforehand, because blocks in the tables refer to that id.
beforeAll(async () => {
  storeUser({ id: "1" } as UserRecord);
  yq._test = true;
  const editor = { undoManager: { add: vi.fn() }, options: { get: () => ({ renderingCounter: 0 }) } };
  Object.assign(globalThis, { hugerte: { get: () => editor } });
  // Else it would come after the last test.
  await import("./base/BlockContextMenu");
  // Awaited, so that the registry is ready before a test puts its first block into the page.
  await contentBlockRegistry.initialize();
});

beforeEach(() => {
  // Set anew before each test: the menu is empty, and a request for an installation is rejected as
  // not found. Plugin blocks therefore have to keep their stored form even when their content
  // cannot be loaded.
  vi.spyOn(MenuStore, "getRootMenuItems").mockReturnValue([]);
  vi.spyOn(api, "getInstallation").mockRejectedValue({ type: "NotFoundException" } as never);
});

// Reads the block back in three states: right after it entered the page, once its card is drawn,
// and after it was moved. The stored text must be the same each time.
test.each(Object.entries(contents))("%s block", async (kind, inner) => {
  const stored = `<${kind}-block widget-title="A" tenant="1">${inner}</${kind}-block>`;
  const body = document.createElement("div");
  body.className = "mce-content-body";
  body.innerHTML = stored;
  document.body.append(body);
  const block = body.firstElementChild as ContentBlock;
  expect(readAsEditor(body)).toBe(stored);
  // While there is no card, the count is undefined and the check fails, so the wait goes on until
  // the card has at least one child.
  await waitFor(() => expect(block.querySelector(".widget-card")?.childElementCount).toBeGreaterThan(0));
  expect(readAsEditor(body)).toBe(stored);
  // Appending a node that is already in the page moves it, which disconnects and reconnects the
  // block. The attribute is there during the move and gone before the reading, so the stored text
  // must not show it.
  block.setAttribute("on-card", "x");
  body.append(block);
  block.removeAttribute("on-card");
  expect(readAsEditor(body)).toBe(stored);
});

// Blocks without inner text, or with a plain one. Several attributes are there for their exact
// form: an empty autoplay and join-label, a "false" that is written out, an escaped & in an
// address.
test.each([
  `<mention-block user-id="1" label="@Anna &amp; B">@Anna &amp; B</mention-block>`,
  `<hashtag-block label="Über">#Über</hashtag-block>`,
  `<user-profile-block user-id="1" tenant="1"></user-profile-block>`,
  `<plugin-block height="250" disable-interaction="true" tenant="1"></plugin-block>`,
  `<embedded-block url="a.example/?b=1&amp;c" enable-scrolling="false"></embedded-block>`,
  `<news-slider-block channel-id="1" layout="overlay" autoplay="" tenant="1"></news-slider-block>`,
  `<animation-block type="snow" tenant="1"></animation-block>`,
  `<group-subscription-block group-id="1" join-label="" tenant="1"></group-subscription-block>`,
])("%s", async (stored) => {
  const body = document.createElement("div");
  body.className = "mce-content-body";
  body.innerHTML = stored;
  document.body.append(body);
  expect(readAsEditor(body)).toBe(stored);
  // The order of the two waits matters: a block that has not started yet has no loading mark
  // either, so the missing mark means something only once the block is connected.
  await waitFor(() => expect(body.firstElementChild?.className).toContain("connected"));
  await waitFor(() => expect(body.querySelector("[data-mce-contentblock-loading]")).toBeNull());
  expect(readAsEditor(body)).toBe(stored);
});

/** Inner blocks before those around them, in a copy that is not shown. */
function readAsEditor(body: Element): string {
  // Works on a copy, so that taking the drawing out does not disturb the block in the page, which
  // the test goes on to use.
  const copy = document.createElement("div");
  copy.innerHTML = body.innerHTML;
  // The query lists an accordion before the button inside it. Reversed, the button is unmounted
  // first, while the accordion around it is still as drawn.
  for (const drawn of Array.from(copy.querySelectorAll<ContentBlock>(tags)).toReversed()) {
    drawn.unmount();
    // Belongs to editing and not to the stored form, so it would make the comparison fail.
    drawn.removeAttribute("contenteditable");
  }
  return copy.innerHTML;
}

// The same demand on widgets in their div form: saving without a change returns the identical
// string, with the order of attributes, empty values such as the root id, and a setting named x.
test.each([
  [Accordion, "Accordion", `data-widget-conf-auto-collapse="true"`, contents.accordion],
  [Button, "Button", `data-widget-conf-href="tel:1" data-widget-conf-text-color="#fff"`, contents.button],
  [FileList, "FileList", `data-widget-conf-show-heading="true"`, contents["file-list"]],
  [Infobox, "Infobox", `data-widget-conf-type="idea"`, contents.infobox],
  [Plugin, "Plugin", `data-widget-conf-installation-id="1" data-widget-conf-disable-scrolling="true"`, ""],
  [Navigation, "Navigation", `data-widget-conf-root-id="" data-widget-conf-show-icons="true"`, ""],
  [UserProfile, "UserProfile", `data-widget-conf-user-id="1" data-widget-conf-x="1"`, ""],
])("%o", (Widget, type, settings, inner) => {
  const stored =
    `<div data-widget-src="internal://quillmere.content.widgets.${type}" data-widget-type="${type}" ` +
    `data-widget-title="" data-widget-on-card="true" tenant="1" ${settings}>${inner}</div>`;
  expect(saveUnchanged(Widget, stored)).toBe(stored);
});
