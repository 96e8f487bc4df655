/** The app in a frame of the company's intranet, which is a site of its own. */
import { expect, test } from "./platform";

test("links open in a dialog of the intranet, which may also sign out", async ({ page, platform, demo }) => {
  await platform.signIn(page, "employee");
  await page.goto(`${demo.origins.b}/sharepoint`);
  const app = page.frameLocator("#app");
  const received = () => page.evaluate(() => (window as unknown as { received: object[] }).received);
  await expect.poll(received).toMatchObject([{ command: "register", data: { loggedIn: true } }]);
  await expect(app.locator("#sidebar, .app-header")).toHaveCount(0);

  await app.getByRole("link", { name: "Brno Centre now runs on its own sun" }).first().click();
  const dialog = page.frameLocator("#page");
  await expect(dialog.getByRole("heading", { name: "Brno Centre now runs on its own sun" })).toBeVisible();
  await expect(app.getByText("Company news").first()).toBeVisible();
  await page.getByRole("button", { name: "Close" }).click();

  const root = app.locator("html");
  await page.getByRole("button", { name: "Scroll bar" }).click();
  await expect(root).toHaveClass(/embed-hide-scroll/);
  // Somebody else says the same.
  await page.evaluate(() => {
    const stranger = document.createElement("iframe");
    stranger.srcdoc = `<script>parent.frames[0].postMessage('{"command":"setScrollbar","data":{"visible":true}}', "*")</script>`;
    document.body.append(stranger);
    return new Promise((resolve) => stranger.addEventListener("load", () => setTimeout(resolve, 100)));
  });
  await expect(root).toHaveClass(/embed-hide-scroll/);

  const news = `${demo.origins.a}/content/news/${platform.ids.newsPage}?embedMode=sharepoint`;
  const navigate = (url: string) =>
    page.evaluate((to) => frames[0]?.postMessage(JSON.stringify({ command: "navigate", url: to }), "*"), url);
  await navigate("javascript:document.title='stolen'");
  await navigate(news);
  await expect.poll(() => page.frames()[1]?.url()).toBe(news);
  await expect.poll(received).toHaveLength(3);

  await page.getByRole("button", { name: "Sign out" }).click();
  await platform.log({ method: "DELETE", path: "/api/sessions", count: 1 });
  await expect(app.locator("html")).toHaveClass(/loggedout/);
});
