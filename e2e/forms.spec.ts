/** The forms in which editors set up widgets, on the kit's page: by keyboard, with pictures and long lists. */
import { type Locator, type Page, expect, test } from "@playwright/test";
import { type Demo, startDemo } from "../demo/start";
import { openKit } from "./openKit";

/**
 * Filled in by beforeAll and read by openForm, so openForm must not be called before the hook has
 * run.
 */
let demo: Demo;

// One after the other, as each worker would need a server of its own.
test.describe.configure({ mode: "default", timeout: 90_000 });

test.beforeAll(async () => {
  demo = await startDemo({ port: 0, dev: true });
});

test.afterAll(() => demo.close());

/**
 * Reduced motion is set before the kit opens, so the page is drawn with that preference from the
 * start. The result is narrowed to the section with this heading, which keeps a button such as
 * "OK" from matching its namesakes in other sections.
 */
async function openForm(page: Page, section: string): Promise<Locator> {
  await page.emulateMedia({ reducedMotion: "reduce" });
  await openKit(page, demo);
  const heading = page.getByRole("heading", { name: section, exact: true });
  return page.locator(".kit-section").filter({ has: heading });
}

test("rows are moved by keyboard, and Escape puts them back without closing the dialog", async ({ page }) => {
  const section = await openForm(page, "Form kit: configuration form");
  await section.getByRole("button", { name: "In a dialog" }).click();
  const dialog = page.getByRole("dialog", { name: "Store finder" });
  // Reads the values in document order, so the array shows the order of the rows. It is a function
  // because the order is read afresh after each move.
  const texts = () =>
    dialog
      .getByRole("textbox", { name: "Entry" })
      .evaluateAll((fields) => fields.map((field) => (field as HTMLInputElement).value));

  const handle = dialog.getByRole("button", { name: "Move entry 1", exact: true });
  await handle.focus();
  // Key presses do not wait for the page to react. The check of aria-pressed makes sure that the
  // row is picked up before the arrow arrives.
  await page.keyboard.press("Space");
  await expect(handle).toHaveAttribute("aria-pressed", "true");
  await page.keyboard.press("ArrowDown");
  await page.keyboard.press("Escape");
  await expect(dialog).toBeVisible();
  expect(await texts()).toEqual(["Opening hours", "Canteen"]);

  // This goes to whatever has the focus, so the handle must have kept it through Escape.
  await page.keyboard.press("Space");
  await expect(handle).toHaveAttribute("aria-pressed", "true");
  await page.keyboard.press("ArrowDown");
  // Waiting for the announcement makes sure that the row has moved before Space puts it down.
  await expect(page.getByText("Entry 1 now stands at position 2.")).toBeAttached();
  await page.keyboard.press("Space");
  await expect.poll(texts).toEqual(["Canteen", "Opening hours"]);
});

test("a long list goes on while it is scrolled, and a missing choice is asked for", async ({ page }) => {
  const section = await openForm(page, "Form kit: configuration form");
  await section.getByRole("button", { name: "OK" }).click();
  const store = section.getByRole("combobox", { name: "Store" });
  await expect(store).toBeFocused();
  await expect(section.getByText("Store is required")).toBeVisible();
  await store.press("ArrowDown");
  // Each option has to be in the document before it can be scrolled to, so the list must have
  // grown that far. The exact name keeps "Store 10" from matching a longer one such as "Store
  // 100".
  for (const name of ["Store 10", "Store 20", "Store 30"]) {
    await section.getByRole("option", { name, exact: true }).scrollIntoViewIfNeeded();
  }
  await store.fill("34");
  await section.getByRole("option", { name: "Store 34" }).click();
  await expect(section.getByText("Store is required")).toHaveCount(0);
});

test("a picture is uploaded, cut and taken away", async ({ page }) => {
  const section = await openForm(page, "Widget form: hero image");
  await section.getByRole("button", { name: "Remove image" }).click();
  const file = section.locator("input[type=file]");
  // The file is handed to the field from memory, so neither a file on disk nor the system's file
  // dialog is needed.
  await file.setInputFiles({ name: "a.txt", mimeType: "text/plain", buffer: Buffer.from("a") });
  await expect(section.getByText("Unsupported file")).toBeVisible();
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="900" height="900"><rect width="900" height="900"/></svg>`;
  await file.setInputFiles({ name: "a.svg", mimeType: "image/svg+xml", buffer: Buffer.from(drawing) });

  const zone = section.getByRole("slider", { name: "Mobile zone" });
  await zone.press("ArrowRight");
  // The value after exactly one key press; it depends on where the slider starts and on its step.
  await expect(zone).toHaveAttribute("aria-valuenow", "71");
  await section.getByRole("button", { name: "Crop image" }).click();
  const dialog = page.getByRole("dialog");
  await dialog.getByRole("button", { name: "Zoom in" }).click();
  await expect(dialog.getByRole("slider", { name: "Zoom" })).toHaveValue("1.4");
  await dialog.getByRole("button", { name: "OK" }).click();
  await expect(dialog).toHaveCount(0);
  await expect(zone).toBeVisible();
});
