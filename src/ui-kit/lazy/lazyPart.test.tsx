import { act } from "react";
import { createRoot } from "react-dom/client";
import { expect, test, vi } from "vitest";
import { setGrowlAdapter } from "../../core/adapters/growl";
import { lazyPart } from "./lazyPart";

test("a part that does not arrive leaves the rest in place, and can be asked for again", async () => {
  vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
  vi.stubGlobal("fetch", vi.fn().mockRejectedValue(new TypeError("offline")));
  vi.spyOn(console, "warn").mockReturnValue(undefined);
  const tell = vi.fn();
  setGrowlAdapter({ show: tell });
  const loadVideo = vi.fn().mockRejectedValue(new Error("Loading chunk failed."));
  const Video = lazyPart<{ name: string }>(loadVideo);
  const Sound = lazyPart(
    vi
      .fn()
      .mockRejectedValueOnce(new Error("offline"))
      .mockResolvedValue(() => "sound"),
  );
  const place = document.createElement("div");
  const root = createRoot(place);
  const press = () => act(async () => place.querySelector("button")?.click());

  await act(async () => root.render([<p key="1">text</p>, <Video key="2" name="film" />, <Sound key="3" />]));
  expect(place.querySelectorAll("button")).toHaveLength(2);
  expect(place.textContent).toMatch(/^text/);
  expect(tell).not.toHaveBeenCalled();

  await press();
  expect(tell).toHaveBeenCalledExactlyOnceWith({ type: "req-abort-bad-connection" });
  expect(loadVideo).toHaveBeenCalledTimes(2);
  expect(place.textContent).toContain("sound");

  loadVideo.mockResolvedValue(({ name }: { name: string }) => name);
  await press();
  expect(place.textContent).toBe("textfilmsound");

  act(() => root.render(<Video name="next" />));
  expect(place.textContent).toBe("next");
  expect(loadVideo).toHaveBeenCalledTimes(3);
});
