/*
 * Drives the watcher with a plain element whose scroll measures are faked, and counts how often
 * its handler is called.
 */
import { expect, test, vi } from "vitest";
import { ScrollEndWatcher } from "./ScrollEndWatcher";

test("tells once for each length of the list that its end is near", () => {
  const list = document.createElement("div");
  const scroll = (scrollTop: number, scrollHeight: number) => {
    for (const [name, value] of Object.entries({ scrollTop, scrollHeight, clientHeight: 500 })) {
      Object.defineProperty(list, name, { value, configurable: true });
    }
    list.dispatchEvent(new Event("scroll"));
  };
  const handler = vi.fn();
  const watcher = new ScrollEndWatcher(list);
  watcher.on("scrollend", handler);
  scroll(0, 2000);
  expect(handler).toHaveBeenCalledTimes(0);
  // With a view of 500 this reaches 1800 of 2000, past the threshold of 1700. The next scroll
  // finds the same height and stays silent.
  scroll(1300, 2000);
  scroll(1500, 2000);
  expect(handler).toHaveBeenCalledTimes(1);
  scroll(1500, 2200);
  expect(handler).toHaveBeenCalledTimes(2);
  watcher.off("scrollend", handler);
  scroll(0, 3000);
  scroll(2500, 3000);
  expect(handler).toHaveBeenCalledTimes(2);
});
