/*
 * Blocks are defined once for all tests, and a further one then comes in through the window's
 * defineBlock, the way an outside script brings it. The checks follow that block from its
 * definition to the editor's element list, its drawing, its attributes and the sanitiser. A custom
 * element cannot be undefined again, so the tests share what was defined before them and depend on
 * their order.
 */
import { beforeAll, expect, test, vi } from "vitest";
import { sanitize } from "../../ui-kit/html/sanitize";
import type { BlockClass, BlockDefinition } from "./base/BlockDefinition";
import { contentBlockList } from "./ContentBlockList";
import { contentBlockRegistry } from "./ContentBlockRegistry";
import type { ExternalBlock } from "./external/ExternalBlockElement";

/** The code that draws comes late on a busy machine. */
const waitFor = (check: () => void) => vi.waitFor(check, 15_000);

type Define = (record: { blockDefinition: object }) => void;
const defineBlock = (blockDefinition: object) =>
  (window as unknown as { defineBlock: Define }).defineBlock({ blockDefinition });

beforeAll(() => contentBlockRegistry.initialize());

test("what blocks store is let through, and no more", () => {
  const button = `<button-block link="https://zavik.example" other="x">Go</button-block>`;
  expect(sanitize(button)).toBe(`<button-block link="https://zavik.example">Go</button-block>`);
  // The tag is already taken since initialize, so a second attempt is refused.
  expect(contentBlockRegistry.defineBlock(contentBlockList.getBlocks()[0] as BlockDefinition)).toBe(false);
});

test("a script from outside adds a block of its own", async () => {
  // The element stands in the page before its tag is defined; the definition has to upgrade it.
  document.body.innerHTML = `<div class="page"><weather-block size="3" widget-title="Today"></weather-block></div>`;
  const renderBlock = vi.fn((container: HTMLElement) => container.append("Sun"));
  const unmountBlock = vi.fn((container: HTMLElement) => container.replaceChildren());
  const factory = (Base: BlockClass) =>
    class extends (Base as unknown as new () => ExternalBlock) {
      static observedAttributes = ["size"];
      override renderBlock = renderBlock;
      override unmountBlock = unmountBlock;
    };
  const definition = { name: "weather-block", attributes: ["size", "on-card"], factory, label: "Weather" };
  defineBlock(definition);
  defineBlock({ ...definition, attributes: [], factory });

  // Attributes are joined with "|", so a comma only parts blocks. The wanted entry is last but
  // one, since the repeated definition is listed too, though its tag was taken.
  const tags = contentBlockRegistry.editorExtendedValidElementsDefinition().split(",");
  expect(tags.at(-2)).toBe(
    "weather-block[size|on-card|title-link|widget-title|device-visibility|group-visibility-onlyif|group-visibility-unless]",
  );
  const block = document.querySelector("weather-block") as ExternalBlock;
  await waitFor(() => expect(block.textContent).toBe("TodaySun"));

  block.updateBlock({ "widget-title": "", list: [1, "ü"], size: 5, none: null });
  await waitFor(() => expect(renderBlock).toHaveBeenCalledTimes(2));
  expect(unmountBlock).toHaveBeenCalledTimes(1);
  // Values come back as strings, and list is left out although it was stored as an attribute.
  expect(block.parseAttributes()).toEqual({ size: "5" });
  expect(sanitize(block.outerHTML)).toContain(`size="5"`);
  expect(block.getAttribute("list")).toMatch(/^data:text\/plain;base64,/);
  block.updateBlock({ size: undefined });
  expect(block.hasAttribute("size")).toBe(false);
});

// Relies on the weather block from the test before, whose name and attributes went to the
// sanitiser when it was defined.
test("lists in the attributes of a block survive cleaning", () => {
  const stored = `<weather-block size="data:text/plain;base64,WzFd"></weather-block>`;
  expect(sanitize(stored)).toBe(stored);
  expect(sanitize(`<a size="data:text/plain;base64,WzFd">x</a>`)).toBe("<a>x</a>");
});
