/** Colleagues and oneself: finding people, their profiles, and one's own. */
import { expect, test } from "./platform";

test.beforeEach(async ({ page, platform }) => {
  await platform.signIn(page, "employee");
});

test.describe("one's own profile", () => {
  test("lists what one has written just now, until it is deleted", async ({ page, platform }) => {
    const [existing] = await platform.state("comments");
    // Used on two pages, the post's and the profile: the locator finds whatever matches on the
    // page that is open at the time.
    const mine = page.locator(".comments-section .comment").filter({ hasText: "Who brings the cake?" });
    // The profile is loaded before the comment is written, so its list has to take up the new one
    // on the way back. The move to the post stays within the app for the same reason.
    await page.goto("/profile");
    await expect(page.locator(".comments-section .comment").first()).toBeVisible();
    await page.evaluate(`NavigationMgr.goTo("/content/news/post/${existing?.rootID}")`);
    await page
      .getByRole("textbox", { name: /comment/ })
      .first()
      .fill("Who brings the cake?");
    // The child selector takes the form of the section itself, not one that might belong to a
    // reply further down.
    await page.locator(".comments-section > form .save-comment").click();
    await expect(mine).toBeVisible();

    await page.goBack();
    await expect(page.getByRole("heading", { name: "Recent comments" })).toBeVisible();
    await mine.getByRole("button", { name: "Actions for this comment" }).click();
    await page.locator(".select-dialog").getByRole("button", { name: "Delete" }).click();
    await page.locator(".confirm-dialog").getByRole("button", { name: "Delete" }).click();
    await expect(page.getByText("Comment deleted")).toBeVisible();
    await expect(mine).toHaveCount(0);
  });

  test("what was typed survives a failure, and is not left without a question", async ({
    page,
    platform,
  }) => {
    await page.goto("/profile");
    const [skills, mail] = [page.getByLabel("Ask me about"), page.getByRole("textbox", { name: /email/ })];
    const save = page.getByRole("button", { name: "Save profile" });
    // The line break is on purpose: the field is expected to hold "Herbs and tomatoes", with a
    // space in its place, and that is also what gets sent.
    await skills.fill("Herbs\nand tomatoes");
    // Without an @ this is no address, so saving must stop at the field and put the focus there.
    await mail.fill("lena");
    await save.click();
    await expect(mail).toBeFocused();
    await expect(page.getByRole("alert")).toContainText("The given email address is invalid");
    await mail.fill("");

    // Fails one call only, so the second save goes through without the rule being lifted.
    await platform.rule({ on: { method: "PUT", path: "/api/users/me" }, times: 1, status: 500 });
    await save.click();
    await expect(page.getByRole("alert").last()).toBeVisible();
    // The failed save leaves the text unsaved, so leaving must raise the question. After the
    // successful save, the same link leads away at once.
    await page.getByRole("link", { name: "Our company" }).click();
    await page.getByRole("button", { name: "Keep editing" }).click();
    await expect(skills).toHaveValue("Herbs and tomatoes");
    await expect(page).toHaveURL(/\/profile\//);

    await save.click();
    await expect(page.getByText("Saved!")).toBeVisible();
    // The failed attempt is in the log as well, so the last call is taken. Its body must hold just
    // these two fields, the emptied address as null.
    const [call] = (await platform.log({ method: "PUT", path: "/api/users/me" })).slice(-1);
    expect(call?.body).toEqual({ profile: { skills: "Herbs and tomatoes", publicEmailAddress: null } });
    await page.getByRole("link", { name: "Our company" }).click();
    await expect(page).toHaveURL(/\/content\//);
  });

  test("whoever leaves while it is saved is not asked, and hears of a failure", async ({
    page,
    platform,
  }) => {
    await page.goto("/profile");
    const skills = page.getByLabel("Ask me about");
    await skills.fill("Herbs");
    // The save hangs until fail() is called and then ends with status 500, which leaves time to
    // move to another page while it is under way.
    const fail = await platform.rule({
      on: { method: "PUT", path: "/api/users/me" },
      hold: true,
      status: 500,
    });
    await page.getByRole("button", { name: "Save profile" }).click();
    await page.getByRole("link", { name: "News" }).first().click();
    await expect(page.locator("article").first()).toBeVisible();
    await fail();
    const notice = page.getByRole("alert").filter({ hasText: "Something went wrong" });
    await notice.getByRole("button", { name: "Profile" }).click();
    await expect(skills).toHaveValue("Herbs");
    // This time the question has to come: nothing is being saved any more, and the text exists
    // only in the form.
    await page.getByRole("link", { name: "News" }).first().click();
    await expect(page.getByRole("dialog", { name: "Discard changes?" })).toBeVisible();
  });

  test("a new start, after code got lost, brings back what was typed without a question", async ({
    page,
  }) => {
    const questions: string[] = [];
    // Collects the browser's own dialogs, such as the one on leaving a page. Each must be
    // answered, or the page would stand still; accepting lets the restart go on, and the list
    // shows afterwards that none came.
    page.on("dialog", (question) => {
      questions.push(question.type());
      void question.accept();
    });
    // Keeps the code of the crop view from loading, so that the click on "Crop" fails and the app
    // offers to try again.
    await page.route("**/js/CropView-*", (route) => route.abort());
    await page.goto("/profile");
    const skills = page.getByLabel("Ask me about");
    await skills.fill("Herbs");
    await page.getByTitle("Change profile picture").click();
    await page.getByRole("button", { name: "Crop" }).click();
    const restart = page.waitForEvent("domcontentloaded");
    await page.getByRole("alert").getByRole("button", { name: "Try again" }).click();
    // The old page shows "Herbs" anyway, so the field may be read only after the new document has
    // come.
    await restart;
    await expect(skills).toHaveValue("Herbs");
    expect(questions).toEqual([]);
  });

  test("a new picture is cut, and shows everywhere", async ({ page, platform }) => {
    await page.goto("/profile");
    await page.getByTitle("Change profile picture").click();
    const chooser = page.waitForEvent("filechooser");
    await page.getByRole("button", { name: "Upload a new profile picture" }).click();
    // The path is relative to the directory in which the tests are started.
    await (await chooser).setFiles("public/img/shared/logo_en.png");
    const dialog = page.getByRole("dialog", { name: "Crop image" });
    await expect(dialog.locator("img")).toBeVisible();
    await dialog.getByRole("slider").press("ArrowRight");
    await dialog.getByRole("button", { name: "Save" }).click();
    await expect(dialog).toBeHidden();
    // Read just once, which is enough because the dialog closes first. If the user were missing,
    // the empty object leaves avatar undefined and the match below fails with a clear message.
    const { avatar } = (await platform.state("users")).find(({ id }) => id === platform.ids.employee) ?? {};
    // The order matters: the picture is first cut to the chosen part and then brought to 200 by
    // 200. Size and position depend on the picture, so any digits will do.
    expect(avatar?.thumb?.url).toMatch(/\/c_crop,w_\d+,h_\d+,x_\d+,y_\d+\/c_fill,w_200,h_200\//);
    const shown = page.getByRole("button", { name: "Your profile and settings" }).locator("img");
    await expect(shown).toHaveAttribute("src", /c_crop/);
  });

  test("a new picture is not cut over the page to which one has gone meanwhile", async ({
    page,
    platform,
  }) => {
    await page.goto("/profile");
    // Holds back the answer to the upload, so that the user is on the news page before the picture
    // is ready to be cut.
    const arrive = await platform.rule({ on: { path: "/api/users/me/avatar" }, hold: true });
    // Begins before the first click, as the code may be requested at any time from then on.
    const code = page.waitForResponse(/CropView/);
    await page.getByTitle("Change profile picture").click();
    const chooser = page.waitForEvent("filechooser");
    await page.getByRole("button", { name: "Upload a new profile picture" }).click();
    await (await chooser).setFiles("public/img/shared/logo_en.png");
    await page.getByRole("link", { name: "News" }).first().click();
    await expect(page.locator("article").first()).toBeVisible();
    await arrive();
    await expect(page.getByText("Saved!")).toBeVisible();
    await (await code).finished();
    // A dialog that must not come cannot be waited for, and a count of 0 would pass at once. So
    // the upload and the code have to be finished first, then a short pause gives a wrong dialog
    // time to open.
    await page.waitForTimeout(300);
    await expect(page.getByRole("dialog")).toHaveCount(0);
  });
});

test.describe("the directory", () => {
  test("finds colleagues by department and place, and its address can be shared", async ({
    page,
    platform,
  }) => {
    const directory = `/content/network/${platform.ids.colleaguesPage}`;
    await page.goto(directory);
    const people = page.locator(".user-item");
    await page.getByRole("button", { name: "Department" }).click();
    await page.getByLabel("Facilities").check();
    await page.getByLabel("Logistics").check();
    await page.getByRole("button", { name: "Location" }).click();
    await page.getByPlaceholder("Search Location").fill("brno");
    await page.getByText("Brno, head office", { exact: true }).first().click();
    await expect(people).toHaveCount(2);
    await page.keyboard.press("Escape");
    await page.reload();
    // The list compares names in this order but would tolerate further people; the exact number
    // was checked before the reload.
    await expect(people).toContainText(["Emil Kratochvíl", "Rosa Lakatos"]);

    await page.getByPlaceholder("Search Colleagues...").fill("rosa");
    await expect(people).toHaveCount(1);
    // A click needs exactly one match, which the count of 1 before it ensures.
    await people.click();
    await expect(page.getByRole("heading", { name: "Rosa Lakatos", level: 1 })).toBeVisible();
    await page.goBack();
    await expect(page.getByPlaceholder("Search Colleagues...")).toHaveValue("rosa");
    await expect(people).toHaveCount(1);
  });

  test("a crafted address changes nothing but the search", async ({ page, platform }) => {
    // Two things the directory does not expect: a name that is no field but a piece of a query,
    // with quotation mark and bracket, and a number where a list belongs.
    const filter = encodeURIComponent(
      JSON.stringify({ 'id eq "1") or (profile.position': ["x"], location: 3 }),
    );
    // The search is not valid percent-encoding, so decodeURIComponent would throw on it. The list
    // must appear nevertheless.
    await page.goto(`/content/network/${platform.ids.colleaguesPage}?search=%E0%A4%A&filter=${filter}`);
    await expect(page.locator(".user-item").first()).toBeVisible();
    const calls = await platform.log({ path: "/api/installations/*/users" });
    // Gathers the parameter names of all these calls; a single "filter" among them would fail the
    // test.
    expect(calls.flatMap(({ query }) => query.map(([name]) => name))).not.toContain("filter");
  });
});

test.describe("colleagues from A to Z", () => {
  // Runs after the sign-in of the outer hook but before any page is opened, so the app starts with
  // the older directory.
  test.beforeEach(({ platform }) => platform.flags("-new_employee_dir"));

  test("more of them come at the end of the list, also after a failure", async ({ page, platform }) => {
    // Only the call that continues at offset 16 fails, and only once: the first part of the list
    // loads normally, and "Reload" then succeeds.
    await platform.rule({
      on: { path: "/api/installations/*/users", query: { offset: "16" } },
      times: 1,
      status: 500,
    });
    await page.goto(`/content/network/${platform.ids.colleaguesPage}`);
    await expect(page.getByRole("heading", { name: "A", exact: true })).toBeVisible();
    const retry = page.getByRole("button", { name: "Reload" });
    // The list grows while one scrolls, so a single End may stop too early. The short timeout
    // inside makes room for the next press.
    await expect(async () => {
      await page.keyboard.press("End");
      await expect(retry).toBeVisible({ timeout: 300 });
    }).toPass();
    await retry.click();
    await expect(async () => {
      await page.keyboard.press("End");
      // All 62 can only be there once loading has gone on past the failed step at 16, so this also
      // shows that no part was skipped.
      await expect(page.locator(".user-item")).toHaveCount(62, { timeout: 300 });
    }).toPass();
    await expect(page.getByRole("heading", { name: "Z", exact: true })).toBeVisible();
  });
});
