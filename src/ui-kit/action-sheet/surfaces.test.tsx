/*
 * Tests the action sheet and the question through WebRuntime, from the call to the promised
 * answer, by pressing real buttons in the document. The tests share one runtime and one document,
 * so each must leave its surfaces closed for the next.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { WebRuntime } from "../../core/adapters/WebRuntime";
import { yq } from "../../core/yq";
// The runtime fetches it with the first use, which takes its time here.
import "./surfaces";

const backdrop = () => document.querySelector<HTMLElement>("[data-testid=actionsheet-backdrop]");
/**
 * The opacity is set on the layer, which is the backdrop's parent. Before the sheet exists this
 * throws, and waitFor simply tries again.
 */
const isVisible = () => getComputedStyle(backdrop()?.parentElement as HTMLElement).opacity === "1";
const button = (text: string) =>
  [...document.querySelectorAll("button")].find(({ textContent }) => textContent === text);

const runtime = new WebRuntime();
const take = { title: "Take a photo", action: async () => "photo" };

/**
 * The promise is wrapped in an object because an async function would otherwise wait for it, and
 * the sheet would have to be answered before the test could press anything.
 */
async function openSheet(actions = [take]): Promise<{ answer: Promise<unknown> }> {
  const answer = runtime.showActions({ title: "Add", actions });
  await vi.waitFor(() => expect(isVisible()).toBe(true));
  return { answer };
}

beforeEach(() => {
  yq._test = true;
});

// The sheet fades before it is removed, so this waits for it to be gone.
afterEach(() => vi.waitFor(() => expect(backdrop()).toBeNull()));

test("a chosen action runs once, and answers what it results in", async () => {
  const action = vi.fn(take.action);
  const { answer } = await openSheet([{ ...take, action }]);
  button("Take a photo")?.click();
  // The second press comes while the sheet is still fading, and must not run the action again.
  button("Take a photo")?.click();
  expect(await answer).toBe("photo");
  expect(action).toHaveBeenCalledOnce();
});

test("a failed action is no answer", async () => {
  const { answer } = await openSheet([{ ...take, action: () => Promise.reject(new Error("no camera")) }]);
  button("Take a photo")?.click();
  await expect(answer).rejects.toThrow("no camera");
});

test("a sheet that is left, or replaced by another, answers null", async () => {
  const { answer: first } = await openSheet();
  // The first sheet is not touched; opening the second is what settles it with null.
  const second = runtime.showActions({ title: "Add", actions: [take] });
  expect(await first).toBeNull();
  await vi.waitFor(() => expect(isVisible()).toBe(true));
  backdrop()?.click();
  expect(await second).toBeNull();
});

test.each([
  ["Leave", true],
  ["Stay", false],
])("%s answers %s", async (choice, expected) => {
  // The message looks like markup, to check that it appears as plain text.
  const options = { title: "Leave?", message: "<b>", confirmButtonTitle: "Leave", cancelButtonTitle: "Stay" };
  const answer = runtime.confirm(options);
  await vi.waitFor(() => expect(button(choice)).toBeTruthy());
  expect(document.querySelector(".dialog-content")?.textContent).toBe("<b>");
  button(choice)?.click();
  expect(await answer).toBe(expected);
  await vi.waitFor(() => expect(document.querySelector(".dialog")).toBeNull());
});
