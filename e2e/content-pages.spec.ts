/** Pages of the company, of its plugins, and about the app. */
import { expect, test } from "./platform";

// Runs before each test here, so every page starts signed in as an employee, and the tests only
// prepare content and open addresses.
test.beforeEach(async ({ page, platform }) => {
  await platform.signIn(page, "employee");
});

test("a plugin brings its own element", async ({ page, platform }) => {
  // One name serves as the plugin's id, as the pluginID of its installation and menu node, and as
  // a part of the address, so all of them have to agree.
  const plugin = "weather";
  await platform.add("plugins", {
    id: plugin,
    webcomponentPlugin: true,
    webcomponentConfigs: {
      Client: { bundleScript: "/weather.js", apiURL: "/weather", tags: { Client: "weather-report" } },
    },
  });
  // The installation comes first because the menu node refers to its id, and that same id is what
  // the element has to show in the end.
  const { id: installationID } = await platform.add("installations", { pluginID: plugin });
  const { id } = await platform.add("menu", { nodeType: "installation", pluginID: plugin, installationID });
  // The route has to stand before the page is opened, so that the request for the script is
  // answered from here. The element writes its installation-id attribute into its text; seeing
  // that text shows both that the script ran and that the attribute was handed over.
  await page.route("**/weather.js", (route) =>
    route.fulfill({
      contentType: "text/javascript",
      body: `customElements.define("weather-report", class extends HTMLElement {
        connectedCallback() { this.textContent = "Sun at " + this.getAttribute("installation-id"); }
      })`,
    }),
  );
  await page.goto(`/content/${plugin}/${id}`);
  await expect(page.getByText(`Sun at ${installationID}`)).toBeVisible();
});

test("a channel is no page of the company, and the address says so", async ({ page, platform }) => {
  const channel = (await platform.state("menu")).find(
    ({ nodeType, pluginID }) => nodeType === "installation" && pluginID === "news",
  );
  await page.goto(`/content/page/${channel?.id}`);
  await expect(page.getByText("An error occurred while loading the page")).toBeVisible();
});

test("stored pages run no script and lead to their parts", async ({ page, platform }) => {
  // The page is a node of the menu, but its text lies in the installation behind that node. Hence
  // the way from the page's id to the node, and from there to the installationID that is changed.
  const { aboutPage = "" } = platform.ids;
  const node = (await platform.state("menu")).find(({ id }) => id === aboutPage);
  // Two ways to run a script: onerror would fire by itself when the picture fails to load, onclick
  // needs a press. The box of 3000 pixels pushes the heading out of the first screen, so that only
  // following #contact can bring it into view.
  const content = `<p onclick="document.title='stolen'">Press here</p><img src="x" onerror="document.title='stolen'">
    <div style="height: 3000px"></div><h4 id="contact">Contact</h4>`;
  await platform.change("installations", node?.installationID ?? "", { contents: { en_US: { content } } });
  await page.goto(`/content/page/${aboutPage}#contact`);
  // Has to come before the click, which scrolls back up to the paragraph at the top.
  await expect(page.getByRole("heading", { name: "Contact" })).toBeInViewport();
  // Gives the onclick attribute its chance; without the click, the title would prove nothing about
  // it.
  await page.getByText("Press here").click();
  await expect(page).not.toHaveTitle(/stolen/);
});

test("what older programs made wider than a phone can be read there from its first letter to its end", async ({
  page,
  platform,
}) => {
  const { aboutPage = "" } = platform.ids;
  const node = (await platform.state("menu")).find(({ id }) => id === aboutPage);
  // Long enough to need several lines on a phone, and the same in every sample, so that one search
  // finds them all.
  const words = "A caption of several words, which ends after quite a while with the end";
  const content = `<div style="width:610px"><img src="x" width="600" height="9"><p>${words}</p></div>
    <div style="min-width:800px"><p>${words}</p></div><p style="white-space:nowrap">${words}</p>
    <table width="700" style="margin-left:-5.4pt"><tr><td style="width:690px">${words}</td></tr></table>
    <p style="text-indent:-18.0pt">${words}</p><p style="margin-left: -20px">${words}</p>
    <p style="margin-left:283.5pt">${words}</p><p style="position: relative; left: 200px">${words}</p>
    <div style="display:flex"><div style="flex:0 0 500px">${words}</div></div>
    <div style="height:30px;overflow:hidden">${words}</div>
    <table dir="rtl" width="700"><tr><td>First column</td><td>Last</td></tr></table>`;
  await platform.change("installations", node?.installationID ?? "", { contents: { en_US: { content } } });
  await page.setViewportSize({ width: 390, height: 800 });
  await page.goto(`/content/page/${aboutPage}`);
  const text = page.locator(".rich-text");
  // Ten samples carry the caption; the table written from right to left has words of its own.
  // Waiting for all ten also keeps the measuring below from starting on a half-drawn page, as
  // evaluate does not try again.
  await expect(text.getByText(words)).toHaveCount(10);
  // Collects boxes that hide something: those whose content is higher than they are, and those
  // with content wider than the whole text that do not scroll sideways. What lies inside table
  // frames or flex rows is left out, but the flex row itself is checked.
  const cutOff = await text.evaluate((root) =>
    [...root.querySelectorAll(":is(div, p):not(.table-wrap *, [style*=flex] *)")].filter(
      (element) =>
        element.scrollHeight > element.clientHeight ||
        (element.scrollWidth > root.clientWidth && getComputedStyle(element).overflowX !== "auto"),
    ),
  );
  expect(cutOff).toEqual([]);
  const lines = await text.getByText(words).evaluateAll((elements) =>
    elements.map((element) => {
      // A range measures the letters themselves. The box of a paragraph can lie within the column
      // while a negative indent pulls its first letters out of it.
      const letters = document.createRange();
      letters.selectNodeContents(element);
      const { left, right } = letters.getBoundingClientRect();
      // Tables and flex rows may go on to the right, as they can be scrolled there, so their right
      // edge counts as 0 and never becomes the maximum. Their left edge still counts, since the
      // first letter has to be in sight.
      return { left, right: element.closest("table, [style*=flex]") ? 0 : right };
    }),
  );
  // Without a box both values are 0, and the check of the right edges then fails instead of
  // passing unnoticed.
  const { x = 0, width = 0 } = (await text.boundingBox()) ?? {};
  expect(Math.min(...lines.map(({ left }) => left))).toBeGreaterThanOrEqual(x);
  expect(Math.max(...lines.map(({ right }) => right))).toBeLessThanOrEqual(x + width);
  const column = await text.getByText("First column").boundingBox();
  // Read from right to left, the first column stands at the right. Its right edge has to meet that
  // of the text within half a pixel, so the table shows its beginning before anybody scrolls.
  expect((column?.x ?? 0) + (column?.width ?? 0)).toBeCloseTo(x + width, 0);
});

for (const viewport of [1280, 390]) {
  test(`what fits on ${viewport} pixels stands as its author placed it`, async ({ page, platform }) => {
    const { aboutPage = "" } = platform.ids;
    const node = (await platform.state("menu")).find(({ id }) => id === aboutPage);
    // Side by side, three cards need 692 pixels (3 × 220 and two gaps of 16) and two need 456, so
    // on a screen of 390 they have to wrap.
    const card = `<div class="card" style="flex:1;min-width:220px"><p>What we do for others</p></div>`;
    const content = `<div style="display:flex;flex-wrap:wrap;gap:16px">${card}${card}${card}</div>
      <div style="height:16px"><div class="bar" style="height:100%;width:60%;background-color:#1d5c4a"></div></div>
      <div style="height:8px"><div class="marker" style="position:relative;left:60%;width:12px"></div></div>
      <ul><li class="line">Soup<span class="price" style="float:right">€0.90</span></li></ul>
      <p><a class="answer" href="/" style="display:inline-block;min-width:140px">Yes</a></p>
      <div style="float:left;width:64px">12 JAN</div><p><strong class="event">First aid</strong></p>
      <p style="clear:both"><img src="x" width="80" height="40" style="float:left"><b class="words">Beside</b></p>`;
    await platform.change("installations", node?.installationID ?? "", { contents: { en_US: { content } } });
    await page.setViewportSize({ width: viewport, height: 800 });
    await page.goto(`/content/page/${aboutPage}`);
    // The measuring below happens once and does not wait, so the picture has to have its source
    // before.
    await expect(page.locator(".rich-text img")).toHaveAttribute("src");
    const { room, places } = await page.locator(".rich-text").evaluate((root) => {
      // Places are counted from the left edge of the text, not of the screen, so the same
      // expectations hold for both widths.
      const { left: start, width: room } = root.getBoundingClientRect();
      const placeOf = (element: Element) => {
        const { left, right, top, width, height } = element.getBoundingClientRect();
        return { left: left - start, right: right - start, top, width, height };
      };
      // The class of an element becomes its key in the result. Each sample therefore carries
      // exactly one class, and of several elements with the same class the last one wins.
      const named = [...root.querySelectorAll(".rich-text [class]")];
      return {
        room,
        places: Object.fromEntries(named.map((element) => [element.className, placeOf(element)])),
      };
    });
    // The three cards share one key, so this is the third, the one most likely to be squeezed.
    const { card: last, bar, marker, line, price, answer, event, words } = places;
    expect(last?.width).toBeGreaterThanOrEqual(220);
    // The height of 100% gives 16 only while the box around it keeps its fixed height; the width
    // is 60% of the room, for example 180 of 300.
    expect(bar).toMatchObject({ height: 16, width: expect.closeTo(room * 0.6, 0) });
    expect(marker?.left).toBeCloseTo(room * 0.6, 0);
    expect(price?.right).toBeCloseTo(line?.right ?? 0, 0);
    // Less than 10 pixels below the top of its line means that the price still stands in the same
    // row and has not slipped under it.
    expect(price?.top).toBeLessThan((line?.top ?? 0) + 10);
    expect(answer?.width).toBeGreaterThanOrEqual(140);
    // The date beside it is 64 pixels wide, so the words begin right where it ends.
    expect(event?.left).toBeCloseTo(64, 0);
    // Pictures keep a distance.
    expect(words?.left).toBeGreaterThan(90);
  });
}

test("on phones, what does not fit keeps its words, rows and frames together", async ({ page, platform }) => {
  const { aboutPage = "" } = platform.ids;
  const node = (await platform.state("menu")).find(({ id }) => id === aboutPage);
  // On 390 pixels, 48% is at most 187, of which the picture takes 64. About 123 remain for an
  // address without spaces, which has to break to stay in its frame.
  const person = `<div class="person" style="display:flex;width:48%"><img src="x" width="64" height="64">
    <div>Ana<br><a class="mail" href="/">firstname.lastname@company.example</a></div></div>`;
  // Twelve columns of 40 pixels need 480, more than the phone has, and 24 seats fill exactly two
  // rows.
  const seats = Array.from({ length: 24 }, (_, index) => `<div class="seat">${index + 1}</div>`);
  const price = `<span class="price" style="float:right;width:260px">€0.90, for our guests €1.20</span>`;
  const content = `<div style="display:flex;flex-wrap:wrap">${person}${person}</div>
    <div style="display:grid;grid-template-columns:repeat(12,40px)">${seats.join("")}</div>
    <p><span class="frame" style="display:inline-block;overflow:hidden;width:600px;height:300px"><img src="x"
      width="600" height="300"></span></p>
    <div class="line">${price}<b class="soup">Soup</b></div>`;
  await platform.change("installations", node?.installationID ?? "", { contents: { en_US: { content } } });
  await page.setViewportSize({ width: 390, height: 800 });
  await page.goto(`/content/page/${aboutPage}`);
  await expect(page.locator(".rich-text img").first()).toHaveAttribute("src");
  // Gives the places in the order of the document, so the address at an index belongs to the
  // person at the same index.
  const placesOf = (name: string) =>
    page.locator(`.rich-text .${name}`).evaluateAll((elements) =>
      elements.map((element) => {
        const { left, right, top, bottom, height } = element.getBoundingClientRect();
        return { left, right, top, bottom, height };
      }),
    );
  const people = await placesOf("person");
  // One pixel is allowed for rounding.
  for (const [index, mail] of (await placesOf("mail")).entries())
    expect(mail.right).toBeLessThanOrEqual((people[index]?.right ?? 0) + 1);
  const seat = await placesOf("seat");
  // The thirteenth seat begins the second row and has to stand exactly under the first. With fewer
  // columns, say nine, it would be the fourth of its row.
  expect(seat[12]?.left).toBe(seat[0]?.left);
  // A frame of 600 by 300 that shrinks with its width is at most 195 high on 390 pixels; one that
  // only became narrower would stay at 300.
  expect((await placesOf("frame"))[0]?.height).toBeLessThan(200);
  // The price leaves too little room beside it, so the word has to begin below its lower edge.
  expect((await placesOf("soup"))[0]?.top).toBeGreaterThanOrEqual((await placesOf("price"))[0]?.bottom ?? 0);
});

test("on paper, words stay beside their sign", async ({ page, platform }) => {
  const { aboutPage = "" } = platform.ids;
  const node = (await platform.state("menu")).find(({ id }) => id === aboutPage);
  const words = "Please read this before Friday. ".repeat(9);
  const content = `<div style="display:flex"><b style="flex:0 0 24px">!</b><p>${words}</p></div>`;
  await platform.change("installations", node?.installationID ?? "", { contents: { en_US: { content } } });
  await page.goto(`/content/page/${aboutPage}`);
  // The stored text has no data-fit; the page adds it. Only once it is there does the switch to
  // paper meet the layout as it was fitted to the screen.
  await expect(page.locator(".rich-text [data-fit]").first()).toBeVisible();
  await page.emulateMedia({ media: "print" });
  const sign = await page.locator(".rich-text b").boundingBox();
  const text = await page.locator(".rich-text p").boundingBox();
  // Equal tops mean side by side; words that had moved under their sign would begin lower.
  expect(text?.y).toBe(sign?.y);
});

test("a table fades where it goes on, no wider than what is out of sight", async ({ page, platform }) => {
  const { aboutPage = "" } = platform.ids;
  const node = (await platform.state("menu")).find(({ id }) => id === aboutPage);
  // One table that fits, one slightly too wide and one far too wide.
  const tables = [300, 366, 900].map(
    (width) => `<table style="width:${width}px"><tr><td>Name</td></tr></table>`,
  );
  await platform.change("installations", node?.installationID ?? "", {
    contents: { en_US: { content: tables.join("") } },
  });
  await page.setViewportSize({ width: 390, height: 800 });
  await page.goto(`/content/page/${aboutPage}`);
  const frames = page.locator(".table-wrap");
  // Reads for each frame how wide its fades are, the left one first.
  const fades = () =>
    frames.evaluateAll((elements) =>
      elements.map((element) => {
        const style = getComputedStyle(element);
        return ["--more-left", "--more-right"].map((name) => style.getPropertyValue(name)).join(" ");
      }),
    );
  // The 8 pixels are what the table of 366 has out of sight in a frame of 358. The table of 900
  // hides 542, but its fade ends at 32. Polling gives the page time to set the values.
  await expect.poll(fades).toEqual(["0px 0px", "0px 8px", "0px 32px"]);
  // 600 is more than any of the tables hides, so each frame stops at its end, and the fades change
  // sides.
  await frames.evaluateAll((elements) => elements.forEach((element) => element.scrollBy(600, 0)));
  await expect.poll(fades).toEqual(["0px 0px", "8px 0px", "32px 0px"]);
});

test("the version can be copied for the support", async ({ page, context }) => {
  // Granted before the page opens: the test itself reads the clipboard below, to compare what was
  // really copied and not only the message about it.
  await context.grantPermissions(["clipboard-read", "clipboard-write"]);
  await page.goto("/about/app");
  await page.getByTestId("copyButton").click();
  await expect(page.getByText("Copied to clipboard")).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain("App version: 4.9");
  await page.getByRole("link", { name: "Acknowledgement" }).click();
  await expect(page.getByRole("heading", { name: "Acknowledgement" })).toBeVisible();
});

test("a message of a journey tells once that it has been read, and its preview never does", async ({
  page,
  platform,
}) => {
  await platform.signIn(page, "employee");
  const [journey] = await platform.state("journeys");
  const address = `/content/journeys/posts/${journey!.id}`;
  // The preview is opened first, so a receipt sent by it would be counted at the end as well.
  await page.goto(`${address}/preview?language=de_DE`);
  await expect(page.getByRole("heading", { name: journey!.localization!.de_DE!.title })).toBeVisible();

  // Only the first request for the message fails; the one after "Reload" gets its answer.
  await platform.rule({ on: { path: `/api/journey/posts/${journey!.id}` }, status: 500, times: 1 });
  await page.goto(address);
  await page.getByRole("button", { name: "Reload" }).click();
  await expect(page.getByText("Received on")).toBeVisible();
  const receipts = await platform.log({ path: "/api/journey/posts/*/receipts", count: 1 });
  // One receipt for the preview, the failed attempt and the successful one together.
  expect(receipts).toHaveLength(1);
});
