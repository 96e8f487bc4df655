/*
 * Runs real button blocks in the test document to check what readers and editors get from a
 * widget-like block. The registry is initialized once; after that each test puts markup into the
 * page with show, and attaching it makes the block decide on its visibility and start drawing.
 * Drawing ends later, so tests wait for the card before they look inside. A test that needs an
 * editor calls openEditor before show, and the clean-up after each test takes page and editor away
 * again.
 */
import { afterEach, beforeAll, expect, test, vi } from "vitest";
import { authMgr } from "../../../core/session/authMgr";
import { yq } from "../../../core/yq";
import { contentBlockRegistry } from "../ContentBlockRegistry";
import type { ContentEditor } from "./contentEditor";
import type { WidgetBlock } from "./WidgetBlockElement";

beforeAll(async () => {
  yq._test = true;
  // Else it would come after the last test.
  await import("./BlockContextMenu");
  await contentBlockRegistry.initialize();
});
afterEach(() => {
  document.body.replaceChildren();
  // getEditor looks for this global, so an editor left behind would be found by the blocks of the
  // next test.
  delete (globalThis as { hugerte?: unknown }).hugerte;
});

/**
 * Gives null when the block has removed itself: that happens while append runs, so the query
 * afterwards no longer finds it. The class "mce-content-body" in place of "page" puts the block
 * into an editor's content.
 */
function show(html: string, className = "page"): WidgetBlock | null {
  const place = document.createElement("div");
  place.className = className;
  place.innerHTML = html;
  document.body.append(place);
  return place.querySelector("button-block");
}

/**
 * The same fake editor answers for every id, and its options give the same state whatever name is
 * asked for. A test can thus read the counter of running drawings that the blocks change.
 */
function openEditor() {
  const state = { renderingCounter: 0 };
  const addLevel = vi.fn();
  const editor = {
    undoManager: { add: addLevel, ignore: vi.fn(), transact: vi.fn((operation: () => void) => operation()) },
    options: { get: () => state },
  } as unknown as ContentEditor;
  Object.assign(globalThis, { hugerte: { get: () => editor } });
  return { addLevel, state };
}

/** The code that draws comes late on a busy machine. */
const waitFor = (check: () => void) => vi.waitFor(check, 15_000);

const isDrawn = (block: Element | null) =>
  waitFor(() => expect(block?.querySelector(".widget-card")).toBeTruthy());

// The user is in group "a" alone. " x , a,,a" still matches, so spaces, gaps and duplicates do no
// harm, while "A" does not match. "Mobile" with a capital counts as no restriction, and a group in
// both lists hides the block.
test.each([
  ["", true, true],
  [`device-visibility="Mobile"`, true, true],
  [`device-visibility="mobile"`, false, true],
  [`device-visibility="desktop"`, true, false],
  [`device-visibility="none"`, false, false],
  [`group-visibility-onlyif=" x , a,,a"`, true, true],
  [`group-visibility-onlyif="a,b" group-visibility-unless="c"`, true, true],
  [`group-visibility-onlyif="a" group-visibility-unless="a"`, false, false],
  [`group-visibility-onlyif="A"`, false, false],
])("a block with %s is shown on desks: %s, on phones: %s", (attributes, onDesks, onPhones) => {
  vi.spyOn(authMgr, "getUser").mockReturnValue({ groupIDs: ["a"] } as never);
  const isShown = (isPhone: boolean) => {
    vi.spyOn(yq, "mobile", "get").mockReturnValue(isPhone);
    return show(`<button-block ${attributes}>Go</button-block>`) !== null;
  };
  expect([isShown(false), isShown(true)]).toEqual([onDesks, onPhones]);
});

test("readers get the drawing, also after a change, and no script behind it", async () => {
  // Parsing the markup leaves "A&amp;B <new>" in the attribute, and decoding the title turns that
  // into "A&B <new>". It is compared as text, so "<new>" must not have become a tag.
  const block = show(
    `<button-block link="javascript:alert(1)" widget-title="A&amp;amp;B &lt;new&gt;">R&amp;D</button-block>`,
  );
  await isDrawn(block);
  expect(block?.querySelector("h2")?.textContent).toBe("A&B <new>");
  expect(block?.querySelector("[href]")).toBeNull();
  block?.setAttribute("link", "https://zavik.example/a");
  await waitFor(() =>
    expect(block?.querySelector("a")?.getAttribute("href")).toBe("https://zavik.example/a"),
  );
  expect(block?.querySelector("a")?.innerHTML).toBe("R&amp;D");
});

test("a block that waits for its widget stays as it is stored", () => {
  const block = show(`<div data-widget-src="x"><button-block><b>Go</b></button-block></div>`);
  expect(block?.innerHTML).toBe("<b>Go</b>");
});

test("the editor gets back what was stored, from a drawn block, one that is on its way, and a copy of its markup", async () => {
  const { state, addLevel } = openEditor();
  const stored = `<button-block link="tel:1" tenant="x" on-card="true">Call <b>us</b></button-block>`;
  const block = show(stored, "mce-content-body") as WidgetBlock;
  // Classes and counter are checked before any waiting: both are set while the block is attached,
  // not when its drawing arrives.
  expect(block.classList.value).toBe("connected button-block mceNonEditable allow-align");
  expect(state.renderingCounter).toBe(1);
  expect(block.toStoredForm().innerHTML).toBe("Call <b>us</b>");

  await isDrawn(block);
  await waitFor(() => expect(state.renderingCounter).toBe(0));
  expect(addLevel).toHaveBeenCalledOnce();
  const copy = document.createElement("div");
  copy.innerHTML = block.outerHTML;
  // The copy has only the markup of the drawn block to go by, so the stored content must be
  // recoverable from that alone.
  for (const drawn of [block, copy.firstElementChild as WidgetBlock]) {
    drawn.unmount();
    drawn.removeAttribute("contenteditable");
    expect(drawn.outerHTML).toBe(stored);
  }
});

test("a card is stored only where it differs from the block's kind", () => {
  // Buttons have no card by default, so even an explicit "false" goes when false is set again.
  const block = show(`<button-block on-card="false">Go</button-block>`) as WidgetBlock;
  block.isOnCard = false;
  expect(block.hasAttribute("on-card")).toBe(false);
  block.isOnCard = true;
  expect(block.getAttribute("on-card")).toBe("true");
});
