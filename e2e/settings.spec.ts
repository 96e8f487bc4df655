/** Settings: notifications, language, account, and what stands in place of pages that cannot be shown. */
import type { Page } from "@playwright/test";
import { expect, test } from "./platform";

// Every test here begins with the employee signed in, but with no page of the app opened by this
// step.
test.beforeEach(async ({ page, platform }) => {
  await platform.signIn(page, "employee");
});

/**
 * Serves both as a filter for the platform's log and as the condition of its rules.
 */
const configCall = { method: "PUT", path: "/api/users/me/config" };

test("notifications are saved together, fall back after a failure, and are not lost by leaving", async ({
  page,
  platform,
}) => {
  await page.goto("/settings/notifications");
  const posts = page.getByRole("switch", { name: "Push notification for featured posts" });
  const mails = page.getByRole("switch", { name: "Email notifications for featured posts" });
  // Waits until the stored settings are shown, since a click before that would start from an
  // unknown state.
  await expect(posts).toBeChecked();
  // Both within half a second, however busy the machine is.
  await page.getByRole("switch", { name: /posts/ }).evaluateAll((switches) => {
    // All clicks happen in one go inside the browser. Clicks from the test would each take a round
    // trip, and a slow one could fall into a second save.
    for (const element of switches) (element as HTMLElement).click();
  });
  await expect(page.getByText("Your notification settings were successfully updated.")).toBeVisible();
  const saved = await platform.log(configCall);
  // The list has to have exactly one entry, so both clicks went out in one request. Inside the
  // objects, further fields are allowed. The chat setting was not touched, but is sent along.
  expect(saved.map(({ body }) => body)).toMatchObject([
    { notificationSettings: { posts: { push: false, email: true }, chat: { push: true } } },
  ]);

  // The answer is held back until fail() is called, which leaves time to look at the switch while
  // the request is under way.
  const fail = await platform.rule({ on: configCall, hold: true, status: 500 });
  await posts.click();
  // The switch shows the new choice at once, before the server has answered.
  await expect(posts).toBeChecked();
  // The second request has to have arrived before its answer is released.
  await expect.poll(async () => (await platform.log(configCall)).length).toBe(2);
  await fail();
  // After the refusal the switch returns to the last saved state, which is off since the first
  // step.
  await expect(posts).not.toBeChecked();

  await page.getByText("Email", { exact: true }).click();
  await expect(mails).not.toBeChecked();
  // Leaves the page directly after the click, when the change may still be waiting to be sent. The
  // third request shows that it was sent nevertheless.
  await page.getByRole("link", { name: "Settings", exact: true }).click();
  await expect.poll(async () => (await platform.log(configCall)).length).toBe(3);
  // Reads what the platform has stored, not what the page shows.
  const stored = async () => {
    const user = (await platform.state("users")).find(({ id }) => id === platform.ids.employee);
    return user?.config?.notificationSettings?.posts;
  };
  // The push setting is still false: the refused request changed nothing, and the later one did
  // not carry the failed choice along.
  expect(await stored()).toEqual({ push: false, email: false });

  await page.goBack();
  // Click and reload are both started inside the browser, so hardly any time lies between them.
  // The save has to survive the end of the page, and is polled for because it may arrive after the
  // reload.
  await mails.evaluate((element: HTMLElement) => {
    element.click();
    // After the switch has been drawn.
    setTimeout(() => location.reload());
  });
  await expect.poll(stored).toEqual({ push: false, email: true });
});

test("what nobody has answered is not taken for done", async ({ page, platform }) => {
  // Status 200 with an empty body looks like success but contains no answer. The star covers both
  // the config and the credentials of the user, so one rule serves two of the four pages below.
  await platform.rule({ on: { path: "/api/users/me/*" }, status: 200, text: "" });
  await platform.rule({ on: { path: "/api/recommendations" }, status: 200, text: "" });
  await platform.rule({ on: { path: "/api/groups/*/users/*" }, status: 200, text: "" });
  const failure = page.getByRole("alert").filter({ hasText: "The server cannot be reached" });

  await page.goto("/settings/notifications");
  const mails = page.getByRole("switch", { name: "Email notifications for featured posts" });
  // Remembered so that the check afterwards holds whatever the setting was at the start.
  const before = await mails.isChecked();
  await mails.click();
  await expect(failure).toBeVisible();
  await expect(mails).toBeChecked({ checked: before });

  await page.goto("/settings/groups");
  const group = page.getByRole("checkbox", { name: "Running group" });
  await group.click();
  await expect(failure).toBeVisible();
  // The box was ticked by the click and has to be cleared again, since nobody confirmed the
  // membership.
  await expect(group).not.toBeChecked();

  await page.goto("/recommend");
  const addresses = page.getByRole("textbox", { name: /email/i });
  await addresses.fill("rosa@demo.example");
  await addresses.press("Enter");
  await expect(failure).toBeVisible();
  // What was typed stays in the field, so that it can be sent again without typing. The same goes
  // for the password form below.
  await expect(addresses).toHaveValue("rosa@demo.example");

  await page.goto("/settings/password");
  await page.getByLabel("Current password").fill("demo");
  await page.getByLabel("New password", { exact: true }).fill("tulips");
  await page.getByLabel("Confirm new password").fill("tulips");
  await page.keyboard.press("Enter");
  await expect(failure).toBeVisible();
  await expect(page.getByLabel("Current password")).toHaveValue("demo");
});

test("a password that is changed after all is not asked for as the current one", async ({
  page,
  platform,
}) => {
  // The clock has to be replaced before the page loads, so that the timers of the app run on it.
  await page.clock.install();
  await page.goto("/settings/password");
  const current = page.getByLabel("Current password");
  await current.fill("demo");
  await page.getByLabel("New password", { exact: true }).fill("tulips");
  await page.getByLabel("Confirm new password").fill("tulips");
  const change = { method: "PUT", path: "/api/users/me/credentials" };
  const arrive = await platform.rule({ on: change, hold: true });
  await page.keyboard.press("Enter");
  // Time moves on only after the request has reached the platform. Otherwise the app might give up
  // before there is anything to answer.
  await expect.poll(() => platform.log(change)).toHaveLength(1);
  // Half a minute and a second pass at once, after which the app reports that it has no answer,
  // while the platform still holds it back.
  await page.clock.fastForward(31_000);
  await expect(page.getByRole("alert")).toContainText("cannot be reached");
  // The answer arrives after the failure was reported, and the password has in fact changed. The
  // page has to correct itself and empty the field, as "demo" is no longer the current password.
  await arrive();
  await expect(page.getByText("successfully changed")).toBeVisible();
  await expect(current).toHaveValue("");
});

test("another language shows at once, on the same page", async ({ page }) => {
  await page.goto("/settings");
  await page.getByRole("link", { name: "Language" }).click();
  await page.getByLabel("Content language").selectOption({ label: "Deutsch - German" });
  // A menu entry in the new language shows that the whole frame of the page has changed, not only
  // the form, and the address stays the same.
  await expect(page.getByRole("link", { name: "Kolleginnen und Kollegen" })).toBeVisible();
  await expect(page).toHaveURL(/\/settings\/language$/);
  await expect(page.getByLabel("Content language")).toHaveValue("de");
});

test("an account is deleted only by who writes it out", async ({ page, platform }) => {
  await page.goto("/settings/account");
  await page.getByRole("button", { name: "Delete account" }).click();
  const dialog = page.getByRole("dialog", { name: "Are you sure?" });
  const field = dialog.getByRole("textbox");
  // Differs from the text that is accepted below only in its small first letter, so the comparison
  // has to respect case.
  await field.fill("delete account");
  await dialog.getByRole("button", { name: "Delete" }).click();
  await expect(field).toHaveAttribute("aria-invalid", "true");
  await field.fill("Delete account");
  await dialog.getByRole("button", { name: "Delete" }).click();
  await expect(page.getByRole("heading", { name: "Sign in" })).toBeVisible();
  // The sign-in heading would appear after a mere sign-out, too, so the platform is asked whether
  // the user is really gone.
  expect((await platform.state("users")).some(({ id }) => id === platform.ids.employee)).toBe(false);
});

test("the last one of several quick choices counts", async ({ page, platform }) => {
  await platform.flags("analytics_opt_out");
  // Only the first save is slow. If the second one were sent beside it, it could finish first, and
  // the older choice would be stored last.
  await platform.rule({ on: configCall, times: 1, delay: 300 });
  await page.goto("/settings/account");
  const recording = page.getByRole("switch", { name: /usage|data/i });
  await recording.click();
  await recording.click();
  await expect(recording).toBeChecked();
  const saved = await platform.log({ ...configCall, count: 2 });
  // The switch means the opposite of the stored field: switched off gives preventTracking true,
  // switched on again gives false. Both requests have to go out, in the order of the clicks.
  expect(saved.map(({ body }) => body)).toEqual([{ preventTracking: true }, { preventTracking: false }]);
  const user = (await platform.state("users")).find(({ id }) => id === platform.ids.employee);
  expect(user?.config?.preventTracking).toBe(false);
  // Checked once more after both requests, because an answer to the first must not turn the switch
  // back.
  await expect(recording).toBeChecked();
});

test("a group that was joined and left again at once is left", async ({ page, platform }) => {
  const membership = "/api/groups/*/users/*";
  // Only joining is held back, so the employee leaves the group while the server has not yet
  // confirmed the joining.
  const arrive = await platform.rule({ on: { method: "POST", path: membership }, hold: true });
  const members = async () => (await platform.state("users")).find(({ id }) => id === platform.ids.employee);
  const before = (await members())?.groupIDs;
  await page.goto("/settings/groups");
  const group = page.getByRole("checkbox", { checked: false }).first();
  // The first locator looks for an unticked box and would point to another group as soon as this
  // one is ticked. The name keeps hold of the same box.
  const name = await group.locator("..").innerText();
  const choice = page.getByRole("checkbox", { name });
  await choice.check();
  await choice.uncheck();
  await arrive();
  // Waits for both requests, joining and leaving. Only then does the unchanged list of groups show
  // that the last choice won.
  await platform.log({ path: membership, count: 2 });
  expect((await members())?.groupIDs).toEqual(before);
});

test("addresses that were typed outlive a reload, but not the way to another page", async ({ page }) => {
  await page.goto("/recommend");
  const addresses = page.getByRole("textbox", { name: /email/i });
  await addresses.fill("rosa@demo.example");
  // A reload is no decision to give the text up, so it is kept. Leaving by a link asks first, and
  // "Discard" is that decision, after which going back finds an empty field.
  await page.reload();
  await expect(addresses).toHaveValue("rosa@demo.example");
  await page.getByRole("link", { name: "News" }).first().click();
  await page.getByRole("button", { name: "Discard" }).click();
  await expect(page.locator("article").first()).toBeVisible();
  await page.goBack();
  await expect(addresses).toHaveValue("");
});

test("a recommendation whose answer got lost is not sent again without a question", async ({
  page,
  platform,
}) => {
  await page.goto("/recommend");
  const addresses = page.getByRole("textbox", { name: /email/i });
  await addresses.fill("rosa@demo.example");
  // The connection breaks after the platform has handled the request: the app sees a failure
  // although the mail has been sent, as the count of one below confirms.
  const mend = await platform.rule({ on: { path: "/api/recommendations" }, drop: "middle" });
  await addresses.press("Enter");
  await expect(page.getByRole("alert")).toContainText("cannot be reached");
  // Ends the rule, so that from here on a second sending would succeed, and only the question
  // stands in its way.
  await mend();
  await addresses.press("Enter");
  const question = page.getByRole("dialog", { name: "Send the recommendation again?" });
  await question.getByRole("button", { name: "Cancel" }).click();
  await expect(question).toHaveCount(0);
  // After "Cancel" there is still only the mail of the first attempt.
  expect(await platform.state("mails")).toHaveLength(1);
  await addresses.press("Enter");
  await question.getByRole("button", { name: "Send again" }).click();
  await expect(page.getByText("successfully sent")).toBeVisible();
  await expect(addresses).toHaveValue("");
  // Two mails: one from the attempt whose answer was lost, and one that was confirmed with "Send
  // again".
  expect(await platform.state("mails")).toHaveLength(2);
});

test("nobody is asked any more about a recommendation whose answer has come after all", async ({
  page,
  platform,
}) => {
  await page.clock.install();
  await page.goto("/recommend");
  const addresses = page.getByRole("textbox", { name: /email/i });
  await addresses.fill("rosa@demo.example");
  const call = { path: "/api/recommendations" };
  // Unlike a lost answer, this one is only late. It comes when arrive() is called, while the
  // question is already on the screen.
  const arrive = await platform.rule({ on: call, hold: true });
  await addresses.press("Enter");
  await expect.poll(() => platform.log(call)).toHaveLength(1);
  await page.clock.fastForward(31_000);
  // On a busy machine, the clock also hurries parts of the app that are still loading.
  await expect(page.getByRole("alert").filter({ hasText: "cannot be reached" })).toBeVisible();
  await addresses.press("Enter");
  const question = page.getByRole("dialog", { name: "Send the recommendation again?" });
  await expect(question).toBeVisible();
  // The late success settles the matter: the question closes by itself, nobody has to answer it,
  // and the field is emptied as after any successful sending.
  await arrive();
  await expect(question).toHaveCount(0);
  await expect(page.getByText("successfully sent")).toBeVisible();
  await expect(addresses).toHaveValue("");
});

test("an outside account is connected and disconnected", async ({ page }) => {
  await page.goto("/settings/account");
  await page.getByRole("button", { name: "Sign In" }).click();
  await expect(page.getByText("You're connected with your Microsoft 365 account.")).toBeVisible();
  await page.getByRole("button", { name: "Sign Out: Microsoft 365" }).click();
  await expect(page.getByText("You're signed out of your Microsoft 365 account")).toBeVisible();
  // The button from the beginning is back, so the account could be connected again.
  await expect(page.getByRole("button", { name: "Sign In" })).toBeVisible();
});

/** Everything that a page of the same origin could read. */
const leftBehind = (page: Page) =>
  page.evaluate(async () => {
    const databases = await indexedDB.databases();
    // Kept by the test itself.
    sessionStorage.removeItem("signed-in-by-test");
    // One string for all stores lets a test search keys and values alike, wherever a trace may
    // have been left.
    return JSON.stringify([
      Object.entries(localStorage),
      Object.entries(sessionStorage),
      document.cookie,
      databases,
    ]);
  });

test("signing out leaves nothing of the person behind", async ({ page, platform }) => {
  await page.goto("/profile");
  await page.getByLabel("Ask me about").fill("My secret");
  await page.getByRole("button", { name: "Save profile" }).click();
  await expect(page.getByText("Saved!")).toBeVisible();
  // The search text is only typed, not submitted, and must not survive the sign-out either.
  await page.getByPlaceholder("Search Tarvolina...").fill("garden");
  await page.goto("/settings");
  await page.getByRole("button", { name: "Sign out" }).click();
  // The stores are read only when the sign-in page is there, so that the sign-out has had time to
  // clear them.
  await expect(page.getByRole("heading", { name: "Sign in" })).toBeVisible();
  const traces = await leftBehind(page);
  // These come from the employee's account and from what was typed above. The comparison respects
  // case, so "secret" matches the end of "My secret".
  for (const trace of ["Lena", "Hofer", "secret", "garden", "employee@", platform.ids.employee ?? ""]) {
    expect(traces).not.toContain(trace);
  }
});

test("whoever signs in after somebody has signed out begins at home", async ({ page, platform }) => {
  await page.goto("/settings");
  await page.getByRole("button", { name: "Sign out" }).click();
  await page.getByLabel("Email address").fill("employee@demo.example");
  await page.getByLabel("Password", { exact: true }).fill("demo");
  await page.getByRole("button", { name: "Sign in" }).click();
  // The sign-out happened on the settings page, but the next person is led to the news page, not
  // back to where the last one was.
  await expect(page).toHaveURL(`/content/news/${platform.ids.newsPage}`);
});

test("the chat can be left, which its page then says, and joined again", async ({ page, platform }) => {
  await page.goto("/settings/account");
  const chat = page.getByRole("switch", { name: "Chat enabled" });
  await chat.click();
  await page.getByRole("dialog", { name: "Disable chat?" }).getByRole("button", { name: "Disable" }).click();
  await expect(chat).not.toBeChecked();
  // The chat page now offers a button that leads back to the account settings, which is the way
  // the test takes to join again.
  await page.getByRole("link", { name: "Chat", exact: true }).first().click();
  await page.getByRole("button", { name: "Go to the account settings" }).click();
  await chat.click();
  await expect(page.getByText("Chat settings were successfully updated.").first()).toBeVisible();
  // One request for leaving and one for joining. Joining needs no dialog.
  await expect.poll(async () => (await platform.log(configCall)).length).toBe(2);
  await expect(chat).toBeChecked();

  // Where nobody can leave the chat, those who have left it can come back.
  await platform.change("users", platform.ids.employee ?? "", { config: { chatOptOut: true } });
  // The user has already left the chat when the flag is taken away. The reload then brings both
  // changes into the app.
  await platform.flags("-chat_opt_out");
  await page.reload();
  await expect(chat).not.toBeChecked();
  await chat.click();
  // Once the chat is joined, the switch would only serve to leave it, which is no longer possible,
  // so it disappears.
  await expect(chat).toBeHidden();
});

test("a start without server says so, and tries again", async ({ page, platform }) => {
  const end = await platform.rule({ on: { path: "/auth/discover" }, status: 503 });
  await page.goto("/settings");
  await expect(page.getByRole("heading", { name: "We cannot reach the server" })).toBeVisible();
  // The rule has to end before the button is clicked, or the second attempt would fail like the
  // first.
  await end();
  await page.getByRole("button", { name: "Try again" }).click();
  // This link belongs to the settings, so the second attempt has gone on to the page that was
  // asked for at first.
  await expect(page.getByRole("link", { name: "Notifications" })).toBeVisible();
});
