import type { Page } from "@playwright/test";

/** Keeps files of the app's code on their way until the answer is called: "UserListPage", without hash and ending. */
export async function holdCode(page: Page, name: string): Promise<() => void> {
  let arrive = () => {};
  const isHeld = new Promise<void>((resolve) => (arrive = resolve));
  await page.route(`**/js/${name}-*.js`, async (route) => {
    await isHeld;
    await route.fallback();
  });
  return arrive;
}
