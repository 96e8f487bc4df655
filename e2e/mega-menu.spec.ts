/** The menu as a bar below the header: by pointer, by keyboard, and with more entries than the bar can hold. */
import type { Locator, Page } from "@playwright/test";
import { expect, test } from "./platform";

test.use({ scenario: "megamenu", viewport: { width: 1440, height: 900 } });

/**
 * getByRole passes over hidden elements, so toBeHidden holds both for an entry that is folded away
 * and for one that is not in the document.
 */
const entry = (page: Page, name: string | RegExp) => page.locator("#mega-menu").getByRole("link", { name });

test.beforeEach(async ({ page, platform }) => {
  await platform.signIn(page, "employee");
});

test("a folder opens for a pointer that stays, and closes behind it", async ({ page }) => {
  await page.goto("/");
  await expect(entry(page, /^News/)).toHaveAttribute("aria-current", "page");
  await entry(page, "Working here").hover();
  await expect(entry(page, "Benefits")).toBeVisible();
  await entry(page, "Services").hover();
  await expect(entry(page, "Staff restaurant")).toBeVisible();
  await expect(entry(page, "Benefits")).toBeHidden();

  // This point is low in the window and far from the bar. No neighbour takes over here, so the
  // folder has to close because the pointer left.
  await page.mouse.move(700, 800);
  await expect(entry(page, "Staff restaurant")).toBeHidden();

  await entry(page, "Working here").click();
  await expect(page).toHaveTitle(/Working here/);
  await expect(entry(page, "Working here")).toHaveAttribute("aria-current", "page");
  // After the click the pointer still rests on the entry. The folder must not stay open over the
  // page it led to.
  await expect(entry(page, "Benefits")).toBeHidden();
});

test("a flyout waits for a pointer that crosses other entries on its way", async ({ page }) => {
  await page.goto("/");
  await entry(page, "Working here").hover();
  const [folder, neighbour] = [entry(page, "Health and safety"), entry(page, "Learning")];
  await folder.hover();
  const goal = entry(page, "A back for life");
  await expect(goal).toBeVisible();

  // Whoever lingers on the way means another entry.
  const [start, between, end] = [await boxOf(folder), await boxOf(neighbour), await boxOf(goal)];
  await page.mouse.move(start.x + 30, start.y + 40);
  // Twelve steps send twelve moves, so the pointer really crosses the neighbour and ends 30 pixels
  // before its right edge. Without steps there would be one jump to the end point.
  await page.mouse.move(between.x + between.width - 30, between.y + 20, { steps: 12 });
  await page.mouse.move(end.x + 60, end.y + 24, { steps: 4 });
  // A late switch to the neighbour gets half a second to happen. Without the wait, the next check
  // would pass before it could.
  await page.waitForTimeout(500);
  await expect(goal).toBeVisible();

  // Whoever stays on the other entry means that one.
  await page.mouse.move(between.x + 60, between.y + 20, { steps: 4 });
  await expect(entry(page, "Zavik Academy")).toBeVisible();
  await expect(goal).toBeHidden();
});

test("the keyboard is enough", async ({ page }) => {
  await page.goto("/");
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
  };
  await entry(page, "Our company").focus();
  await press("ArrowRight", "ArrowDown");
  await expect(entry(page, "Shifts, leave, time off")).toBeFocused();
  // Three steps down lead from the first entry to "Health and safety", and ArrowRight goes into
  // its flyout. Each Escape then closes one level and gives the focus back to the entry that
  // opened it.
  await press("ArrowDown", "ArrowDown", "ArrowDown", "ArrowRight");
  await expect(entry(page, "In an emergency")).toBeFocused();
  await press("Escape");
  await expect(entry(page, "Health and safety")).toBeFocused();
  await expect(entry(page, "In an emergency")).toBeHidden();
  await press("Escape");
  await expect(entry(page, "Working here")).toBeFocused();
  await expect(entry(page, "Benefits")).toBeHidden();

  // ArrowDown enters the folder again, and two steps back end on the entry before it. The folder
  // has to close because the focus has left, without Escape.
  await press("ArrowDown", "Shift+Tab", "Shift+Tab");
  await expect(entry(page, "Our company")).toBeFocused();
  await expect(entry(page, "Benefits")).toBeHidden();

  await press("ArrowRight", "ArrowDown", "ArrowDown", "Enter");
  await expect(page).toHaveTitle(/Benefits/);
});

test("entries without room in the bar stand on its next page", async ({ page }) => {
  await page.setViewportSize({ width: 1024, height: 900 });
  await page.goto("/");
  const next = page.getByTestId("next-slide");
  const last = entry(page, "Shift planner");
  await next.click();
  await expectInBar(last);
  // The second click brings the first entries back, so the pages go round.
  await next.click();
  await expectInBar(entry(page, /^News/));

  // Focus alone, without a click on the arrow, must turn the bar to the page that holds the entry.
  await last.focus();
  await expectInBar(last);

  // The window widens while the later page is showing. The bar must return to its start, as the
  // button for turning pages goes away.
  await page.setViewportSize({ width: 1440, height: 900 });
  await expect(next).toBeHidden();
  await expectInBar(entry(page, /^News/));
});

test("a long folder shows what fits, and leads to the rest", async ({ page, platform }) => {
  const { id } = await platform.add("menu", {
    nodeType: "folder",
    config: { localization: { en_US: { title: "Rules" } } },
  });
  for (let number = 1; number <= 20; number++) {
    // A string name also matches parts of names: "Rule no. 1" would fit 1 and 10 to 19. The checks
    // below therefore use two-digit numbers.
    const title = `Rule no. ${number}`;
    await platform.add("menu", {
      nodeType: "folder",
      parentID: id,
      config: { localization: { en_US: { title } } },
    });
  }
  // At this height eleven of the twenty entries fit. The eleventh must be wholly in view, the
  // twelfth hidden, and "Show all" leads to the page with the twentieth.
  await page.setViewportSize({ width: 1920, height: 700 });
  await page.goto("/");
  await entry(page, "Rules").hover();
  await expect(entry(page, "Rule no. 11")).toBeInViewport({ ratio: 1 });
  await expect(entry(page, "Rule no. 12")).toBeHidden();
  await entry(page, "Show all").click();
  await expect(page.locator(".menuPage").getByRole("link", { name: "Rule no. 20" })).toBeVisible();
});

test("what was looked at is no longer unread, and then all is quiet", async ({ page, platform }) => {
  await page.goto("/");
  const badge = entry(page, /^Community/).locator(".unread-count");
  await expect(badge).toBeVisible();
  await entry(page, /^Community/).click();
  await expect(badge).toBeHidden();

  await page.waitForTimeout(1500);
  // The number of the last log record marks where the quiet time begins. Requests that the click
  // set off have had 1.5 seconds to get into the log before it.
  const since = (await platform.log()).at(-1)?.no;
  await page.waitForTimeout(2500);
  expect(await platform.log({ path: "/api/menu", since })).toEqual([]);
});

async function boxOf(target: Locator) {
  const box = await target.boundingBox();
  if (!box) throw new Error("The element is not on screen.");
  return box;
}

/** Entries of other pages are see-through, and stand outside. */
async function expectInBar(target: Locator): Promise<void> {
  // Playwright counts an element with opacity 0 as visible, so the opacity of the parent has to be
  // checked by itself.
  await expect(target.locator("xpath=..")).toHaveCSS("opacity", "1");
  await expect(target).toBeInViewport({ ratio: 1 });
}
