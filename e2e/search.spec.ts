/** The search: what shows while somebody types, the page with everything that was found, and the search of phones. */
import { holdCode } from "./holdCode";
import { expect, test } from "./platform";

test.describe("the header's field", () => {
  test.use({ viewport: { width: 1440, height: 900 } });

  test.beforeEach(async ({ page, platform }) => {
    await platform.signIn(page, "employee");
    await page.goto("/");
  });

  test("shows people and content at once, whatever the order of the answers", async ({ page, platform }) => {
    const field = page.getByPlaceholder("Search Tarvolina...");
    const flyout = page.getByTestId("search-flyout");
    // Keeps the answer to "sto" waiting until the returned release function is called, so the
    // answer to the later query arrives first.
    const release = await platform.rule({ on: { path: "/api/search", body: { q: "sto" } }, hold: true });
    // Listening starts before the typing, because a request sent earlier than the wait would be
    // missed. A request without a body has null as its post data and counts as no match.
    const asked = page.waitForRequest((request) => request.postData()?.includes('"sto"') ?? false);
    await field.pressSequentially("sto");
    // Without this wait the field could be refilled before "sto" was ever sent, and there would be
    // no late answer to test.
    await asked;
    await field.fill("horvathova");
    await expect(flyout.getByRole("link")).toContainText(["Eva Horváthová"]);
    await release();
    // Checked after the release: the late answer to "sto" must not replace what is shown for the
    // newer query. The status writes the query with a capital, although it was typed in lower
    // case.
    await expect(flyout.getByRole("status")).toHaveText(/results? found for Horvathova/);
    await expect(flyout.getByRole("heading", { name: /Users/ })).toHaveText("Users (1 result)");

    // One other stop lies between the field and the hit, hence two Tabs. Enter on the focused link
    // then has to count as keyboard use in the tracking event below.
    await field.press("Tab");
    await page.keyboard.press("Tab");
    await expect(flyout.getByRole("link", { name: "Eva Horváthová" })).toBeFocused();
    await page.keyboard.press("Enter");
    await expect(page).toHaveURL(/\/profile\/\w+/);
    await expect(flyout).toBeHidden();
    // The log is polled because nothing on the page tells when the event has reached the server.
    await expect
      .poll(async () => JSON.stringify(await platform.log({ path: "/tracking/event" })))
      .toMatch(/OPEN_SEARCH_RESULT".*"source":"MainSearchFlyout","eventType":"keyboard"/);
  });

  test("tells a failure from an empty result, and tries again", async ({ page, platform }) => {
    const field = page.getByPlaceholder("Search Tarvolina...");
    const flyout = page.getByTestId("search-flyout");
    // The rule names no number of times, so searches go on failing until end() is called. That
    // call has to come before "Try again", or the repeat would fail too.
    const end = await platform.rule({ on: { path: "/api/search" }, status: 500 });
    await field.fill("store");
    await expect(flyout).toContainText("The search did not work");
    await expect(page.locator(".growl.error")).toHaveCount(1);
    await end();
    await flyout.getByRole("button", { name: "Try again" }).click();
    await expect(flyout.getByRole("heading", { name: /Content/ })).toBeVisible();

    // The tag is expected to vanish from the message while the quotes, the ampersand and the word
    // stay, which leaves "" where the tag stood.
    await field.fill(`"<img src=x onerror=alert(1)>" & 'xylophones'`);
    await expect(flyout).toContainText(`Sorry, your search for "" & 'xylophones' did not match any content`);
    await field.press("Escape");
    await expect(flyout).toBeHidden();
  });

  test("keeps its hits within half a window", async ({ page }) => {
    await page.setViewportSize({ width: 620, height: 800 });
    await page.getByPlaceholder("Search Tarvolina...").fill("store");
    // A ratio of 1 asks for the whole hit to be in view; one cut off at the edge of the 620 pixel
    // window fails.
    await expect(page.getByTestId("search-flyout").getByRole("link").first()).toBeInViewport({ ratio: 1 });
  });
});

test.describe("the page with everything that was found", () => {
  test.use({ viewport: { width: 1440, height: 900 } });

  test.beforeEach(async ({ page, platform }) => {
    await platform.signIn(page, "employee");
  });

  test("is reached by Enter, and keeps tab and filters in its address", async ({ page, platform }) => {
    await page.goto("/");
    const field = page.getByPlaceholder("Search Tarvolina...");
    await field.fill("store");
    await field.press("Enter");
    await expect(page).toHaveTitle(/store - Search results/);
    await expect(page.getByRole("status").first()).toHaveText(/^\d+ results found for Store$/);
    await expect(page.getByTestId("search-flyout")).toBeHidden();
    await expect(field).toHaveValue("");

    await page.getByRole("button", { name: /^News/ }).click();
    await page.getByRole("button", { name: "Filters" }).click();
    await page.getByRole("checkbox", { name: "From our stores" }).check();
    await page.getByRole("checkbox", { name: /^People/ }).check();
    // Taken while the tab and two channels are set, and opened again further down as if somebody
    // had passed the link on.
    const shared = page.url();
    // Two ids of 24 characters, joined by a comma: one for each checkbox ticked above.
    expect(new URL(shared).search).toMatch(/^\?type=post&newsChannel=\w{24},\w{24}$/);
    // A locator is looked up anew at each use, so this one still works after the page has been
    // left and loaded again. The pattern asks for a bare number in the brackets.
    const tab = page.getByRole("button", { name: /^News \(\d+\)$/ });
    const count = await tab.textContent();

    await page.getByRole("button", { name: /^Users/ }).click();
    // The channels belong to news, so changing to users has to drop them from the address, not
    // just add the new type.
    await expect(page).toHaveURL(/\?type=user$/);
    await page.getByRole("listitem").getByRole("link", { name: "Jakub" }).click();
    await expect(page).toHaveURL(/\/profile\//);
    // The profile was opened from the users tab, so going back must bring that tab up again rather
    // than the first one.
    await page.goBack();
    await expect(page.getByRole("button", { name: /^Users/ })).toHaveAttribute("aria-current", "true");

    await page.goto(shared);
    // The same count after a fresh load shows that the filters were read from the address. After
    // clearing them the count must differ, which proves that they had narrowed the result.
    await expect(tab).toHaveText(count ?? "");
    await page.getByRole("button", { name: "Clear filters" }).click();
    await expect(page).toHaveURL(/\?type=post$/);
    await expect(tab).not.toHaveText(count ?? "");
    await expect
      .poll(async () => JSON.stringify(await platform.log({ path: "/tracking/event" })))
      .toMatch(/SEARCH_FILTER_APPLIED.*\{\\"newsChannel\\":2\}/);
  });

  test("reads on, sorts, and keeps what it has when that fails", async ({ page, platform }) => {
    await page.goto("/search/st?type=post");
    const hits = page.locator(".search-result-item");
    await expect(hits).toHaveCount(31);
    const more = page.getByRole("button", { name: "More Results" });
    await more.focus();
    await page.keyboard.press("Enter");
    await expect(hits).toHaveCount(62);
    // Counting starts at zero, so 31 is the 32nd hit, the first of the new ones. Whoever uses the
    // keyboard reads on there instead of starting again at the top.
    await expect(hits.nth(31).getByRole("link").first()).toBeFocused();

    const end = await platform.rule({ on: { path: "/api/search" }, status: 500 });
    await page.getByLabel("Sort by").selectOption("Last modified first");
    await expect(page.locator(".growl.error")).toHaveCount(1);
    // The failed sorting leaves both loaded pages, 2 × 31 = 62 hits, in place. The successful
    // repeat starts over with the first 31.
    await expect(hits).toHaveCount(62);
    await end();
    await page.getByRole("button", { name: "Try again" }).click();
    await expect(hits).toHaveCount(31);
    const dates = await hits
      .locator("time")
      .evaluateAll((times) => times.map((time) => time.getAttribute("datetime") ?? ""));
    // Sorting goes into a copy, so the order on the page is compared with a descending one.
    // Comparing as text works for dates written with the year first; a missing date becomes "" and
    // belongs at the end.
    expect(dates).toEqual(dates.toSorted((a, b) => b.localeCompare(a)));
  });

  test("shows markup in the address as text", async ({ page }) => {
    // Percent-decoding gives &amp;lt;img src=x onerror=alert(1)&amp;gt;, which is escaped twice.
    // Two further decodings lead to the angle brackets expected below, and these must appear as
    // characters, not become an element.
    await page.goto("/search/%26amp%3Blt%3Bimg%20src%3Dx%20onerror%3Dalert(1)%26amp%3Bgt%3B");
    await expect(page.getByText("Sorry, your search for <img src=x onerror=alert(1)> did not")).toBeVisible();
    // A count of zero would also hold on a page still loading, so the message is awaited first.
    await expect(page.locator("#content img")).toHaveCount(0);
  });
});

test.describe("on a phone", () => {
  test.use({
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    userAgent: "Mozilla/5.0 (Linux; Android 15) AppleWebKit/537.36 Chrome/130.0 Mobile Safari/537.36",
  });

  test("the search opens from the menu, and stays below what is opened from it", async ({
    page,
    platform,
  }) => {
    await platform.signIn(page, "employee");
    await page.goto("/");
    await page.getByRole("button", { name: "Navigation" }).tap();
    await page.locator("#sidebar").getByPlaceholder("Search Tarvolina...").tap();
    // The menu and the search page each have a field with the same placeholder, so everything from
    // here on is looked up inside the search page.
    const search = page.locator(".search-page-mobile");
    const field = search.getByPlaceholder("Search Tarvolina...");
    await expect(field).toBeFocused();
    await expect(search).toContainText("Search for Users and Content");
    await field.fill("xylophones & co");
    await expect(search).toContainText("your search for xylophones & co did not match");
    await field.fill("brno centre");
    await search.getByRole("link", { name: "Brno Centre now runs on its own sun" }).tap();
    await expect(page.getByRole("heading", { name: "Brno Centre now runs on its own sun" })).toBeInViewport();
    // More than one button can match Back while pages lie on top of each other; the last in the
    // document is taken. The field must then still hold its query.
    await page.getByRole("button", { name: /^Back/ }).last().tap();
    await expect(field).toHaveValue("brno centre");

    // Clearing is tried from the users tab, to show that the opening hint returns from there as
    // well.
    await search.getByRole("button", { name: /^Users/ }).tap();
    await search.getByRole("button", { name: "Clear search" }).tap();
    await expect(search).toContainText("Search for Users and Content");
    await search.getByRole("button", { name: /^Back/ }).tap();
    await expect(search).toBeHidden();
  });

  test("whoever taps the menu's search before the menu has come to rest goes on writing there", async ({
    page,
    platform,
  }) => {
    await platform.signIn(page, "employee");
    // Set up before the page loads, so that the search's code is held back from the start. The
    // returned function lets it through.
    const arrive = await holdCode(page, "MobileSearchPage");
    await page.goto("/");
    // A slow menu leaves time to type while it is still moving. The style goes in after loading,
    // since a new document would drop it.
    await page.addStyleTag({ content: "#wrapper { transition-duration: 800ms !important }" });
    await page.getByRole("button", { name: "Navigation" }).tap();
    const opener = page.locator("#sidebar").getByPlaceholder("Search Tarvolina...");
    // Focus is set directly because tap() waits until an element stops moving, and the moving menu
    // is the very case under test.
    await opener.focus();
    await page.keyboard.press("b");
    await expect(page.locator("#sidebar.open")).toBeVisible();
    // The first letter is typed before the menu counts as open and the second after, both without
    // the search page. Neither may be lost: "b" and "r" must arrive as "br".
    await page.keyboard.press("r");
    arrive();
    await expect(page.locator(".search-page-mobile").getByRole("searchbox")).toHaveValue("br");
  });

  for (const keyboard of ["of the device", "on the screen"]) {
    test(`what is typed before the search is there stands in it, by the keyboard ${keyboard}`, async ({
      page,
      platform,
    }) => {
      await platform.signIn(page, "employee");
      const arrive = await holdCode(page, "MobileSearchPage");
      await page.goto("/");
      await page.getByRole("button", { name: "Navigation" }).tap();
      const opener = page.locator("#sidebar").getByPlaceholder("Search Tarvolina...");
      const type = async (text: string) => {
        for (const key of text) {
          // insertText sends an input event without any key events, while press sends keydown and
          // keyup as well. Code that listened for keys alone would fail the first way.
          await (keyboard === "on the screen" ? page.keyboard.insertText(key) : page.keyboard.press(key));
          await page.waitForTimeout(100);
        }
      };
      await opener.tap();
      // A second, impatient tap must not open a second search; the count of 1 below checks this.
      await opener.tap();
      // The space at the end has to survive the handover, or the result would read "brnocentre".
      // The second word is typed while the search is arriving, so its letters may meet either
      // field.
      await type("brno ");
      arrive();
      await type("centre");
      const search = page.locator(".search-page-mobile");
      await expect(search.getByPlaceholder("Search Tarvolina...")).toHaveValue("brno centre");
      await expect(search).toHaveCount(1);
      await expect(search.getByRole("link", { name: "Brno Centre now runs on its own sun" })).toBeVisible();
      await search.getByRole("button", { name: /^Back/ }).tap();
      // The search has to be gone from the document, not merely hidden, and the menu's field must
      // not keep the text typed into it early.
      await expect(search).toHaveCount(0);
      await expect(opener).toHaveValue("");
    });
  }
});
