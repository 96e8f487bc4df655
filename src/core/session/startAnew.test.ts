/*
 * Takes `startAnew` through an unreachable server, a form with unsaved input and a plain restart.
 * The three runs share one `reload` mock, so their order matters to the counts.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { setGrowlAdapter } from "../adapters/growl";
import { type NavigationManager, provideNavigationMgr } from "../page/navigationMgr";
import { startAnew } from "./startAnew";

/**
 * `vi.mock` is moved above the imports, so the function that its factory uses has to be hoisted as
 * well.
 */
const reload = vi.hoisted(() => vi.fn());
vi.mock("./reload", () => ({ reload }));

const confirmChangeDiscard = vi.fn(async (_onDiscard: () => void) => undefined);
/**
 * Makes a new response for each call, because a body can be read only once.
 */
const page = () => new Response(`<script>var yq = { commitHash: "a1" };</script>`);

beforeEach(() => {
  provideNavigationMgr({
    confirmChangeDiscard,
    getPage: () => undefined,
    getCurrentURL: () => "news",
  } as unknown as NavigationManager);
});
afterEach(() => document.body.replaceChildren());

test("a new start waits for the server, and for a word about what was typed", async () => {
  const show = vi.fn();
  setGrowlAdapter({ show });
  vi.stubGlobal("fetch", vi.fn().mockRejectedValueOnce(new TypeError("offline")).mockImplementation(page));
  await startAnew();
  expect(show.mock.calls[0]?.[0]).toEqual({ type: "req-abort-bad-connection" });

  const form = document.createElement("form");
  form.dataset.unsaved = "true";
  document.body.append(form);
  await startAnew();
  expect(reload).not.toHaveBeenCalled();
  // The mocked question never answers by itself; calling the callback it was given stands for the
  // user's consent.
  confirmChangeDiscard.mock.lastCall?.[0]();
  expect(reload).toHaveBeenCalledOnce();
  expect(form.dataset.unsaved).toBeUndefined();

  await startAnew();
  expect(reload).toHaveBeenCalledTimes(2);
});
