/** The kit's page in a real browser: accessible in the colours of every tenant, and usable by keyboard. */
import { type Page, expect, test } from "@playwright/test";
import { type Demo, startDemo } from "../demo/start";
import { openKit } from "./openKit";
import { seriousFaults } from "./seriousFaults";

let demo: Demo;

// One after the other, as each worker would need a server of its own.
test.describe.configure({ mode: "default", timeout: 90_000 });

test.beforeAll(async () => {
  // Port 0 lets the system choose a free one, so the server does not collide with another that is
  // running.
  demo = await startDemo({ port: 0, dev: true });
});

test.afterAll(() => demo.close());

async function showKit(page: Page): Promise<void> {
  // Set before the page opens, so that checks of colour and focus do not fall into the middle of a
  // transition.
  await page.emulateMedia({ reducedMotion: "reduce" });
  await openKit(page, demo);
  await expect(page.getByRole("heading", { name: "UI kit" })).toBeVisible();
}

test("has no serious accessibility fault in any tenant's colours", async ({ page }) => {
  await showKit(page);
  expect(await seriousFaults(page)).toEqual([]);
  // The full check has run once above. Choosing another tenant changes the colours, so only the
  // contrast is checked again, and the name given to expect tells which tenant failed.
  for (const tenant of ["Navy", "Sky", "Orange", "Yellow", "White and red", "Grey on grey"]) {
    await page.getByLabel("Tenant").selectOption(tenant);
    expect(await seriousFaults(page, "color-contrast"), tenant).toEqual([]);
  }
});

test("has no serious accessibility fault in dialogs and notices on a phone", async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await showKit(page);
  // The notice stays open while the dialogs come and go, so the checks cover both together.
  await page.getByRole("button", { name: "Warning", exact: true }).click();
  for (const dialog of ["Confirm", "Select", "Form", "Long"]) {
    await page.getByRole("button", { name: dialog, exact: true }).click();
    expect(await seriousFaults(page), dialog).toEqual([]);
    await page.keyboard.press("Escape");
    // The next opener can be clicked only when the dialog before it has gone.
    await expect(page.getByRole("dialog")).toHaveCount(0);
  }
  // Equal to the width of the screen set above, so nothing sticks out and the page cannot be
  // scrolled sideways.
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(390);
});

test("a dialog keeps the focus until it closes, and gives it back", async ({ page }) => {
  await showKit(page);
  const opener = page.getByRole("button", { name: "Confirm", exact: true });
  await opener.focus();
  await page.keyboard.press("Enter");
  const dialog = page.getByRole("dialog", { name: "Unpublish post?" });
  await expect(dialog.getByRole("button", { name: "Unpublish" })).toBeFocused();
  // Counts the focused element within the dialog after each step. Had Tab led out to the page
  // behind, the count would be 0.
  for (let step = 0; step < 4; step++) {
    await page.keyboard.press("Tab");
    await expect(dialog.locator(":focus")).toHaveCount(1);
  }
  await page.keyboard.press("Escape");
  await expect(dialog).toHaveCount(0);
  await expect(opener).toBeFocused();
});
