/*
 * Renders a lazy part whose loading fails and one that arrives beside plain text, and checks that
 * the failure costs only its own place.
 */
import { act } from "react";
import { createRoot } from "react-dom/client";
import { expect, test, vi } from "vitest";
import { lazyPart } from "./lazyPart";

/**
 * `vi.mock` is hoisted above the imports, so the function it hands out has to be hoisted, too.
 */
const startAnew = vi.hoisted(() => vi.fn());
vi.mock("../../core/session/startAnew", () => ({ startAnew }));

test("a part that does not arrive leaves the rest in place and offers a new start", async () => {
  vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
  vi.spyOn(console, "warn").mockReturnValue(undefined);
  const loadVideo = vi.fn().mockRejectedValue(new Error("Loading chunk failed."));
  const Video = lazyPart<{ name: string }>(loadVideo);
  const Sound = lazyPart<{ name: string }>(
    async () =>
      ({ name }) =>
        name,
  );
  const place = document.createElement("div");
  const root = createRoot(place);

  await act(async () =>
    root.render([<p key="1">text</p>, <Video key="2" name="film" />, <Sound key="3" name="sound" />]),
  );
  expect(place.textContent).toMatch(/^text.*sound$/);
  place.querySelector("button")?.click();
  expect(startAnew).toHaveBeenCalledExactlyOnceWith();

  // Without its key `Sound` mounts anew, but its code is already there: no asynchronous `act` is
  // needed.
  act(() => root.render(<Sound name="next" />));
  expect(place.textContent).toBe("next");
});
