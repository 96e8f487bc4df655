/*
 * Checks that a failed load is forgotten and a finished one is kept, with script elements caught
 * before they reach the page.
 */
import { expect, test, vi } from "vitest";
import { loadScript } from "./loadScript";

test("a script that came at the second try stays loaded", async () => {
  vi.useFakeTimers();
  const scripts: HTMLScriptElement[] = [];
  vi.spyOn(document.head, "append").mockImplementation((script) => {
    scripts.push(script as HTMLScriptElement);
  });
  const lost = loadScript("/player.js");
  scripts[0]?.dispatchEvent(new Event("error"));
  await expect(lost).rejects.toThrow("/player.js");

  const loaded = loadScript("/player.js");
  scripts[1]?.dispatchEvent(new Event("load"));
  await loaded;
  // Past the 30 seconds of patience: a timer still running would forget the script, and the next
  // call would add a third.
  vi.advanceTimersByTime(60_000);
  await loadScript("/player.js");
  expect(scripts).toHaveLength(2);
});
