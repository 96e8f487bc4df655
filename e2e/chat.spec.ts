/** The chat: a front end and a server of their own, on the page of the menu's entry. */
import { expect, test } from "./platform";

test("a message survives a lost connection", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  await page.goto(`/content/chat/${platform.ids.chatPage}/user/${platform.ids.editor}`);
  const message = page.getByPlaceholder("Write a message");
  await message.fill("Are you at the store?");
  // The request gets lost on its way to the server, until the returned function ends the rule.
  const reconnect = await platform.rule({ on: { method: "POST", path: "/chat/**" }, drop: "before" });
  await page.getByRole("button", { name: "Send" }).click();
  await expect(page.getByText("No connection.")).toBeVisible();
  // The text may not leave the field before the server has it.
  await expect(message).toHaveValue("Are you at the store?");
  // Nobody presses “Send” again: the chat has to deliver the message by itself once the connection
  // is back.
  await reconnect();
  await expect(page.locator(".message.mine").last()).toHaveText("Are you at the store?");
  await expect(message).toHaveValue("");
  // Counts on the server, because a message sent twice could still look like one on the page.
  const sent = (await platform.state("messages")).filter(({ text }) => text.startsWith("Are you at"));
  expect(sent).toHaveLength(1);
});

test("a chat that cannot be fetched tells so, and can be tried again", async ({ page, platform }) => {
  await platform.signIn(page, "employee");
  // Set before the page loads, so that the first request for the script fails. It is lifted before
  // “Reload”, which then has to fetch the script again.
  await page.route("**/chat/chat.js", (route) => route.abort());
  await page.goto(`/content/chat/${platform.ids.chatPage}`);
  await expect(page.locator(".growl")).toBeVisible();
  await page.unroute("**/chat/chat.js");
  await page.getByRole("button", { name: "Reload" }).click();
  await expect(page.locator(".new-chat .scroller")).toBeVisible();
});
