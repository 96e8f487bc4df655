/** Plugins, pages from outside, and words that are looked for on a page. */
import type { NavigationManager } from "../src/core/page/navigationMgr";
import { iPhone } from "./phones";
import { expect, test } from "./platform";

// The tests open content pages by their address straight away, so the session has to be there
// before their first `goto`.
test.beforeEach(async ({ page, platform }) => {
  await platform.signIn(page, "employee");
});

test("a search hit shows where its word stands on the page", async ({ page, platform }) => {
  await page.goto(`/content/page/${platform.ids.aboutPage}?search=stores`);
  const bar = page.getByRole("search", { name: "Find on this page" });
  await expect(bar).toContainText("1 of 5");
  // One step back from the first hit goes round to the last: "1 of 5" becomes "5 of 5", and the
  // page must have scrolled to that mark.
  await bar.getByRole("button", { name: "Previous" }).click();
  await expect(bar).toContainText("5 of 5");
  await expect(page.locator("mark.current")).toBeInViewport();
  await bar.getByRole("button", { name: "Close" }).click();
  await expect(page.locator("mark")).toHaveCount(0);
  // Closing also takes the word out of the address, not just the marks out of the text.
  await expect(page).not.toHaveURL(/search=/);

  await page.getByPlaceholder("Search Tarvolina").fill("handcart");
  await page.locator(".search-entries-container").getByText("This is Zavik").click();
  // The word and the counter stand in neighbouring elements without a blank between them, so their
  // joined text reads "handcart1 of".
  await expect(bar).toContainText("handcart1 of");
});

test("a plugin learns where it runs, and leads back into the app", async ({ page, platform }) => {
  await page.goto(`/content/shifts/${platform.ids.shiftsPage}/week/12?day=2`);
  const plugin = page.frameLocator("iframe[title='Shift planner']");
  await expect(plugin.getByText("Zavik · 4.9")).toBeVisible();
  // Read after the plugin's own text is visible, so its request is in the log by now. The path
  // behind the page's ID, `/week/12`, must have reached the plugin's server, and `day=2` must
  // follow the `mode` that the app puts first.
  const [request] = await platform.log({ port: "b", path: "/plugins/shifts/week/12", count: 1 });
  expect(request?.query).toEqual([
    ["mode", "frontend"],
    ["day", "2"],
  ]);
  await plugin.getByRole("button", { name: "Open my news" }).click();
  await expect(page).toHaveURL(new RegExp(`/content/news/${platform.ids.newsPage}`));
});

/** Tries what a plugin must not do, and then counts the answers that it and its own frame have got. */
const nosyPlugin = `<p>Trying</p><script>
  const answers = [];
  addEventListener("message", ({ data }) => answers.push(JSON.stringify(data)));
  for (const attempt of [
    () => { top.location = "https://evil.example/"; },
    () => { parent.document.title = "stolen"; },
    () => parent.localStorage.length && answers.push("storage"),
  ]) try { attempt(); } catch {}
  const ask = (name, ...args) => parent.postMessage(["INVOCATION", name, name, args], "*");
  ask("constructor");
  ask("openLink", "javascript:document.title='stolen'");
  ask("nativeFileUpload");
  const inner = document.createElement("iframe");
  inner.srcdoc = "<script>addEventListener('message', () => parent.postMessage('inner answered', '*'));" +
    "top.postMessage('pluginLoaded', '*')</" + "script>";
  document.body.append(inner);
  setTimeout(() => { document.querySelector("p").textContent = answers.join(" ") }, 700);
</script>`;

test("a hostile plugin gets nothing that it has no right to", async ({ page, platform, demo }) => {
  const pluginURL = `${demo.origins.b}/plugins/nosy`;
  await platform.add("plugins", { id: "nosy", sandboxed: true });
  const { id: installationID } = await platform.add("installations", { pluginID: "nosy", pluginURL });
  // The three entries build on each other: the menu entry needs the installation's ID, and its own
  // ID is part of the address that is opened below.
  const { id } = await platform.add("menu", { nodeType: "installation", pluginID: "nosy", installationID });
  // The plugin is answered from `nosyPlugin`, without a server. The closing `*` lets the address
  // match with the query that the app appends, and the route must stand before the page is opened.
  await page.route(`${pluginURL}*`, (route) => route.fulfill({ contentType: "text/html", body: nosyPlugin }));
  await page.goto(`/content/nosy/${id}`);
  const answers = page.frameLocator("iframe").locator("p");
  await expect(answers).toContainText("Procedure not available: constructor");
  await expect(answers).toContainText("No valid url.");
  await expect(answers).toContainText("Procedure not available: nativeFileUpload");
  // This check has to follow the three above. Until its timer of 700 ms ends, the plugin shows
  // "Trying", and a search for forbidden words would pass at once without proving anything.
  await expect(answers).not.toContainText(/storage|inner answered|platformInfo/);
  await expect(page).toHaveURL(new RegExp(`/content/nosy/${id}`));
  await expect(page).not.toHaveTitle(/stolen/);
});

test.describe("on phones without the newer pages", () => {
  test.use({
    viewport: { width: 390, height: 844 },
    userAgent: "Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1.15 Mobile/15E148",
    hasTouch: true,
    isMobile: true,
  });

  test("a stored page shows its text, and the word that was looked for", async ({ page, platform }) => {
    await platform.flags("-legendary_client_pages_rework");
    await page.goto(`/content/page/${platform.ids.aboutPage}?search=stores`);
    const bar = page.getByRole("search", { name: "Find on this page" });
    await expect(bar).toContainText("1 of 5");
    await bar.getByRole("button", { name: "Close" }).click();
    await expect(page.locator("mark")).toHaveCount(0);
    await expect(page.getByRole("heading", { name: "From a handcart to 43 stores" })).toBeVisible();
  });
});

test.describe("on a phone", () => {
  test.use(iPhone);

  test("a page from outside leads back to the folder that it stands in", async ({ page, platform }) => {
    const { shuttlePage } = platform.ids;
    // The folder is looked up in the demo's data, so the test holds wherever the shuttle page is
    // moved in the menu.
    const entry = (await platform.state("menu")).find(({ id }) => id === shuttlePage);
    await page.goto(`/content/menu/${entry?.parentID}`);
    const folder = page.locator(".menuPage");
    await folder.getByRole("link", { name: "Shuttle bus" }).tap();
    const shuttle = page.getByRole("dialog", { name: "Shuttle bus" });
    await expect(shuttle.locator("iframe").contentFrame().getByText("min").first()).toBeVisible();
    // Whoever asks for it once more, such as by a notification, has it already.
    const navigation = await page.evaluateHandle(
      () => (window as unknown as { NavigationMgr: NavigationManager }).NavigationMgr,
    );
    // The function runs in the browser and cannot see variables of the test, so the path is handed
    // over as an argument.
    await navigation.evaluate((it, path) => it.goTo(path), `/content/embed/${shuttlePage}`);
    // Counting before the navigation has ended would find one dialog even if a second were still
    // to come.
    await expect.poll(() => navigation.evaluate((it) => it.isUnderWay)).toBe(false);
    await expect(shuttle).toHaveCount(1);
    // A single Back must lead to the folder. Had the second request added a step, the dialog would
    // still be there.
    await shuttle.getByRole("button", { name: "Back" }).tap();
    await expect(shuttle).toHaveCount(0);
    await expect(folder).toBeVisible();
  });
});
