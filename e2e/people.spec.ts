/** Colleagues and oneself: finding people, their profiles, and one's own. */
import { expect, test } from "./platform";

test.beforeEach(async ({ page, platform }) => {
  await platform.signIn(page, "employee");
});

test.describe("one's own profile", () => {
  test("what was typed survives a failure, and is not left without a question", async ({
    page,
    platform,
  }) => {
    await page.goto("/profile");
    const [skills, mail] = [page.getByLabel("Ask me about"), page.getByRole("textbox", { name: /email/ })];
    const save = page.getByRole("button", { name: "Save profile" });
    await skills.fill("Herbs\nand tomatoes");
    await mail.fill("lena");
    await save.click();
    await expect(mail).toBeFocused();
    await expect(page.getByRole("alert")).toContainText("The given email address is invalid");
    await mail.fill("");

    await platform.rule({ on: { method: "PUT", path: "/api/users/me" }, times: 1, status: 500 });
    await save.click();
    await expect(page.getByRole("alert").last()).toBeVisible();
    await page.getByRole("link", { name: "Our company" }).click();
    await page.getByRole("button", { name: "Keep editing" }).click();
    await expect(skills).toHaveValue("Herbs and tomatoes");
    await expect(page).toHaveURL(/\/profile\//);

    await save.click();
    await expect(page.getByText("Saved!")).toBeVisible();
    const [call] = (await platform.log({ method: "PUT", path: "/api/users/me" })).slice(-1);
    expect(call?.body).toEqual({ profile: { skills: "Herbs and tomatoes", publicEmailAddress: null } });
    await page.getByRole("link", { name: "Our company" }).click();
    await expect(page).toHaveURL(/\/content\//);
  });

  test("a new picture is cut, and shows everywhere", async ({ page, platform }) => {
    await page.goto("/profile");
    await page.getByTitle("Change profile picture").click();
    const chooser = page.waitForEvent("filechooser");
    await page.getByRole("button", { name: "Upload a new profile picture" }).click();
    await (await chooser).setFiles("public/img/shared/logo_en.png");
    const dialog = page.getByRole("dialog", { name: "Crop image" });
    await expect(dialog.locator("img")).toBeVisible();
    await dialog.getByRole("slider").press("ArrowRight");
    await dialog.getByRole("button", { name: "Save" }).click();
    await expect(dialog).toBeHidden();
    const { avatar } = (await platform.state("users")).find(({ id }) => id === platform.ids.employee) ?? {};
    expect(avatar?.thumb?.url).toMatch(/\/c_crop,w_\d+,h_\d+,x_\d+,y_\d+\/c_fill,w_200,h_200\//);
    const shown = page.getByRole("button", { name: "Your profile and settings" }).locator("img");
    await expect(shown).toHaveAttribute("src", /c_crop/);
  });
});
