/** The code that takes part in copying comes once the page stands. */
import { type Page, expect } from "@playwright/test";

export async function copyingFollowed(page: Page): Promise<void> {
  const isLeftToBrowser = () =>
    page.evaluate(() => {
      getSelection()?.selectAllChildren(document.body);
      const clipboardData = new DataTransfer();
      const event = new ClipboardEvent("copy", { clipboardData, bubbles: true, cancelable: true });
      return document.body.dispatchEvent(event);
    });
  await expect.poll(isLeftToBrowser).toBe(false);
}
