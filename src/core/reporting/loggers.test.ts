/*
 * Checks, with silenced spies on the console, which levels reach it and in what form.
 */
import { expect, test, vi } from "vitest";

test("a logger writes warnings under its name, and nothing below", async () => {
  const warn = vi.spyOn(console, "warn").mockReturnValue();
  const info = vi.spyOn(console, "info").mockReturnValue();
  const { getLogger } = await import("./loggers");
  getLogger("NavigationMgr").warn("no page", { dropped: true });
  getLogger("NavigationMgr").info("quiet");
  getLogger().warn("Visibility", "failed");
  // The named logger drops its second argument; the default one passes both on.
  expect(warn.mock.calls).toEqual([["[NavigationMgr]: no page"], ["Visibility", "failed"]]);
  expect(info).not.toHaveBeenCalled();
});
