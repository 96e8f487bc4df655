/** What stands around the sign-in: legal documents, the way to the native app, another password. */
import { iPhone } from "./phones";
import { expect, test } from "./platform";

test("a legal document can be read before signing in; an unknown one leads home", async ({ page }) => {
  await page.goto("/legal/terms");
  await expect(page.getByRole("heading", { name: "Who may use the app" })).toBeVisible();
  // A document that does not exist must not end in an empty page: the sign-in form is what home
  // shows to somebody without a session.
  await page.goto("/legal/nothing");
  await expect(page.getByLabel("Email address")).toBeVisible();
});

test("the app is offered for the device that was asked for", async ({ page, platform }) => {
  const links = [
    { platform: "ios", link: "/download/ios" },
    { platform: "android", link: "/download/android" },
  ];
  // Set before the page is opened. The sections say which devices are offered and on which path,
  // the downloadLinks where each app is to be had.
  await platform.configure("branch", {
    config: {
      appDistribution: {
        sections: [{ type: "directDownloadPage", links }],
        downloadLinks: {
          ios: "https://apps.zavik.example/ios",
          android: "https://apps.zavik.example/android",
        },
      },
    },
  });
  await page.goto("/download/android");
  await expect(page.getByRole("link", { name: "Install on Android" })).toHaveAttribute("href", /zavik/);
  // The path names Android, so nothing about the other device may stand beside its link.
  await expect(page.getByText("iPhone")).toHaveCount(0);
  await page.goto("/download");
  // Without a device in the path both are offered. The entry is plain text here and not a link,
  // and the hint below it appears once for each of the two.
  await expect(page.getByText("Install on iPhone or iPad")).not.toHaveAttribute("href");
  await expect(page.getByText("Open this page on your device to start.")).toHaveCount(2);
});

test("a password is changed by whoever knows the old one", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  await page.goto("/settings/password");
  const change = page.getByRole("button", { name: "Change password" });
  const current = page.getByLabel("Current password");
  // Sent empty at first. The complaint must be tied to the field as its description, which is also
  // what a screen reader reads out.
  await change.click();
  await expect(current).toHaveAccessibleDescription(/old password/);
  await current.fill("wrong");
  await page.getByLabel("New password", { exact: true }).fill("tulips");
  await page.getByLabel("Confirm new password").fill("tulips");
  await change.click();
  await expect(current).toHaveAccessibleDescription(/not your current password/);
  // Only the current password was wrong, so the new one need not be typed again.
  await expect(page.getByLabel("Confirm new password")).toHaveValue("tulips");
  // Leaving with a half-filled form asks first. "Keep editing" has to bring the user back to the
  // same fields, since only the current password is filled in again below.
  await page.getByRole("link", { name: "Our company" }).click();
  await page.getByRole("button", { name: "Keep editing" }).click();
  await current.fill("demo");
  // The key goes to the field that has just been filled, as fill also gives it the focus.
  await page.keyboard.press("Enter");
  await expect(page.getByText("successfully changed")).toBeVisible();
  await expect(current).toHaveValue("");
});

test.describe("on a phone", () => {
  test.use(iPhone);

  test("a document lies over the sign-in page, and goes again", async ({ page }) => {
    await page.goto("/");
    await page.getByLabel("Email address").fill("nina");
    await page.getByRole("link", { name: "Terms of use" }).tap();
    await expect(page.getByRole("heading", { name: "Who may use the app" })).toBeInViewport();
    await page.getByRole("button", { name: "Back" }).tap();
    // The address typed before is still there, so the document was laid over the form and did not
    // replace it.
    await expect(page.getByLabel("Email address")).toHaveValue("nina");
  });
});
