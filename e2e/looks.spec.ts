/** What holds for the look of every page. */
import { readFileSync, readdirSync } from "node:fs";
import type { Page } from "@playwright/test";
import { iPhone } from "./phones";
import { expect, test } from "./platform";

/**
 * The path is relative to the working directory, so the app must have been built there before
 * these tests start.
 */
const folder = "dist/js";

/** Adds the styles of all other pages, as if these had been open before; answers the elements that look different. */
async function changedByOtherPages(page: Page): Promise<string[]> {
  // Entries hold whole addresses; what follows the last slash can be compared with the file names
  // in the folder.
  const loaded = await page.evaluate(() =>
    performance.getEntriesByType("resource").map(({ name }) => name.slice(name.lastIndexOf("/") + 1)),
  );
  const others = readdirSync(folder).filter((name) => name.endsWith(".css") && !loaded.includes(name));
  // With no foreign styles to add, nothing could look different and the check would pass without
  // having tested anything.
  expect(others.length).toBeGreaterThan(5);
  return page.evaluate(
    (styles) => {
      const elements = [...document.querySelectorAll("#wrapper, #wrapper *, .app-header *")];
      // A variable of other pages changes nothing by itself.
      const lookOf = (element: Element) =>
        JSON.stringify(Object.entries(getComputedStyle(element)).filter(([name]) => !/^(--|\d)/.test(name)));
      // Computed styles are live objects, so each look is frozen as a string before the styles are
      // added.
      const looks = elements.map(lookOf);
      // The added styles stay in the document, so a second check needs a fresh `goto` first, as
      // the test below does.
      const added = document.head.appendChild(document.createElement("style"));
      added.textContent = styles;
      return elements
        .filter((element, index) => looks[index] !== lookOf(element))
        .map((element) => element.outerHTML.slice(0, 100));
    },
    others.map((name) => readFileSync(`${folder}/${name}`, "utf8")).join("\n"),
  );
}

for (const [device, options] of Object.entries({ desktop: {}, phone: iPhone })) {
  test(`pages that were open before leave no traces on a ${device}`, async ({ browser, platform }) => {
    // A transition still running would give two different looks without any foreign styles.
    const page = await browser.newPage({ ...options, reducedMotion: "reduce" });
    await platform.signIn(page, "employee");
    await page.goto(platform.url);
    await page.getByRole("heading", { level: 2 }).first().waitFor();
    // Styles that the page loads late must be among its resources by now, or they would count as
    // those of other pages.
    await page.waitForLoadState("networkidle");
    expect(await changedByOtherPages(page)).toEqual([]);
    const nodes = await platform.state("menu");
    const folder = nodes.find((node) => node.nodeType === "folder" && !node.restrictedPluginID);
    await page.goto(`${platform.url}/content/menu/${folder?.id}`);
    await page.locator(".menuPage .item").first().waitFor();
    await page.waitForLoadState("networkidle");
    expect(await changedByOtherPages(page)).toEqual([]);
    await page.close();
  });
}

test("in a narrow window, the sidebar opens over the page", async ({ page, platform }) => {
  // What counts for the layout of phones is the screen, not the window.
  await page.addInitScript(() => Object.defineProperty(screen, "width", { value: 1920 }));
  await page.setViewportSize({ width: 480, height: 800 });
  await platform.signIn(page, "employee");
  await page.goto("/");
  const entry = page.locator("#sidebar").getByRole("link", { name: "Working here" });
  const opener = page.getByRole("button", { name: "Navigation" });
  // `toBeHidden` also passes for an element that does not exist yet, so the page must have been
  // drawn before the entry is checked.
  await opener.waitFor();
  await expect(entry).toBeHidden();
  await opener.press("Enter");
  await expect(entry).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(entry).toBeHidden();
  await expect(opener).toBeFocused();
  await opener.click();
  await entry.click();
  await expect(page).toHaveTitle(/Working here/);
  await expect(entry).toBeHidden();
  // A wider document would mean that something sticks out and the page scrolls sideways.
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(480);

  // The same page is widened without loading it again, so the layout has to follow the window by
  // itself.
  await page.setViewportSize({ width: 1000, height: 800 });
  await expect(entry).toBeVisible();
  await expect(opener).toBeHidden();
});
