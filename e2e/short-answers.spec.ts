/** Servers need not answer what they have stored: it is done all the same, and shows. */
import { expect, test } from "./platform";

// Two methods and six patterns make twelve rules, set before the test opens a page. They name POST
// and PUT only, so what the app reads with GET is left as it is.
test.beforeEach(async ({ platform }) => {
  for (const method of ["POST", "PUT"]) {
    for (const path of [
      "posts/*",
      "posts/*/*",
      "channels/*/articles",
      "articles/**",
      "comments/**",
      "users/me",
    ])
      await platform.rule({ on: { method, path: `/api/${path}` }, patch: null });
  }
});

test("a post is written, and changed where it stands", async ({ page, platform }) => {
  await platform.signIn(page, "editor");
  await page.goto(`/content/news/channel/${platform.ids.companyChannel}/posts/0/page`);
  await page.getByRole("button", { name: /New post/ }).click();
  // A locator searches anew with each use. This one finds the field of the new post and later,
  // after it has gone, the field of the open editor.
  const title = page.getByRole("textbox", { name: "Title" });
  await title.fill("The canteen opens at 7");
  await page.getByRole("button", { name: "Publish" }).click();
  await page.getByRole("button", { name: "Notify readers" }).click();
  await expect(page.getByText("Published", { exact: true })).toBeVisible();
  // The editor must have closed, or the link below could be pressed while the form still stands.
  await expect(title).toHaveCount(0);
  await page.getByRole("link", { name: "The canteen opens at 7" }).first().click();

  await page.getByRole("button", { name: /^Edit/ }).click();
  await title.fill("The canteen opens at 8");
  await page.getByRole("button", { name: "Save", exact: true }).click();
  await expect(page.getByText("Saved", { exact: true })).toBeVisible();
  // The new title has to come from what the user typed, as the answer to the save does not bring
  // it.
  await expect(page.getByRole("heading", { name: "The canteen opens at 8", exact: true })).toBeVisible();
  await expect(page.getByRole("alert").filter({ hasText: /wrong|reached/ })).toHaveCount(0);
});

test("a comment is sent once, liked and changed", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  // The post is chosen by way of a comment that it already has, so the list of comments is not
  // empty when the new one joins it.
  const [existing] = await platform.state("comments");
  await page.goto(`/content/news/post/${existing?.rootID}`);
  const field = page.getByRole("textbox", { name: /comment/ }).first();
  await field.fill("Who brings the cake?");
  await page.locator(".comments-section > form .save-comment").click();
  const comment = page.locator(".comments-section .comment").filter({ hasText: "the cake?" });
  // Exactly one: the comment shows although the answer does not contain it, and it is not drawn
  // twice.
  await expect(comment).toHaveCount(1);
  await expect(field).toHaveValue("");
  await comment.getByRole("button", { name: "Like" }).click();
  // The comment's ID is not known to the test, hence the star. One request means that the single
  // press was sent once.
  await platform.log({ method: "POST", path: "/api/comments/*/likes", count: 1 });
  await expect(comment.locator(".count")).toHaveText("1");

  await comment.getByRole("button", { name: "Actions for this comment" }).click();
  await page.locator(".select-dialog").getByRole("button", { name: "Edit comment" }).click();
  // The keyboard types into whatever has the focus, so the field must have it before the text is
  // typed.
  await expect(page.locator(".edit-mode textarea")).toBeFocused();
  await page.keyboard.type(" And the coffee?");
  await page.getByRole("button", { name: "Save" }).click();
  await expect(comment).toContainText("And the coffee?");
  // Asks the platform rather than the page: the change went to the stored comment and did not add
  // a second one.
  expect((await platform.state("comments")).filter(({ text }) => text.includes("the cake?"))).toHaveLength(1);
});

test("a comment is hidden for moderation", async ({ page, platform }) => {
  await platform.signIn(page, "editor");
  const [existing] = await platform.state("comments");
  await page.goto(`/content/news/post/${existing?.rootID}`);
  // Found by its ID, as the text is expected to give way to the notice about moderation.
  const comment = page.locator(`[data-comment-id="${existing?.id}"]`);
  await comment.getByRole("button", { name: "Actions for this comment" }).first().click();
  await page.locator(".select-dialog").getByRole("button", { name: "Hide for Moderation" }).click();
  await page.locator(".confirm-dialog").getByRole("button", { name: "Hide" }).click();
  await expect(comment).toContainText("This comment is awaiting moderation.");
});

test("one's own profile is saved, and stays whole", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  await page.goto("/profile");
  const skills = page.getByLabel("Ask me about");
  await skills.fill("Herbs");
  await page.getByRole("button", { name: "Save profile" }).click();
  await expect(page.getByText("Saved!")).toBeVisible();
  await expect(skills).toHaveValue("Herbs");
  // This field was not touched. If the form were filled from the empty answer, the last name would
  // be lost.
  await expect(page.getByLabel("Last name")).toHaveValue("Hofer");
});

test("a profile that the server asks for is completed over the open page", async ({ page, platform }) => {
  await platform.flags("preview_signin_rework", "preview_signin_rework_complete_profile");
  await platform.signIn(page, "employee");
  await page.goto("/profile");
  await expect(page.getByLabel("Last name")).toHaveValue("Hofer");
  // The demand is made after the page is open and its fields are filled, so that the next request
  // meets it and not the start.
  await platform.rule({ demand: 403010 });
  // The request only serves to run into the demand. With void the expression has no value, so
  // evaluate does not wait for an answer that depends on the dialog.
  await page.evaluate(`void yq.api.getGroups()`);
  const form = page.locator(".dialog.login");
  await form.getByPlaceholder("Choose a password").fill("a new one");
  await form.getByRole("button", { name: "Continue" }).click();
  await expect(form).toBeHidden();
  // The page under the dialog has stayed, with its content as it was.
  await expect(page.getByLabel("Last name")).toHaveValue("Hofer");
});
