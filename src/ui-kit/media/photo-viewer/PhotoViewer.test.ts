import { beforeEach, expect, test, vi } from "vitest";
import { type ContainerBridge, provideContainerBridge } from "../../../core/adapters/containerBridge";
import { photoViewer } from "../../../core/page/photoViewer";
import { yq } from "../../../core/yq";
import { PhotoViewer } from "./PhotoViewer";

const calls: string[] = [];
const photos = [{ src: "a.jpg", w: 100, h: 50 }];

beforeEach(() => {
  calls.length = 0;
  Object.assign(yq, { _test: true, native: "ios", platform: "ios", mobile: true, compact: true });
  vi.stubGlobal("matchMedia", () => ({ matches: true }));
  // Answers a function that records its call when it runs, not when the bridge is set up.
  const note = (call: string) => async () => void calls.push(call);
  provideContainerBridge({
    allowAnyOrientation: note("turn"),
    forcePortrait: note("stay upright"),
    setStatusBarVisible: (visible: boolean) => note(visible ? "show bar" : "hide bar")(),
  } as Partial<ContainerBridge> as ContainerBridge);
});

test("inside a shell, photos may turn and have no status bar above them", async () => {
  new PhotoViewer(photos);
  // Waits, because the viewer asks for the second change only after the first was answered, when
  // the constructor has long returned.
  await vi.waitFor(() => expect(calls).toEqual(["turn", "hide bar"]));
  photoViewer.current?.close();
  // The first two entries belong to opening.
  await vi.waitFor(() => expect(calls.slice(2)).toEqual(["stay upright", "show bar"]));
  expect(photoViewer.current).toBeUndefined();
});

test("there is nothing to open without photos, and only one viewer at a time", async () => {
  new PhotoViewer([]);
  expect(photoViewer.current).toBeUndefined();
  new PhotoViewer(photos);
  new PhotoViewer(photos);
  expect(document.querySelectorAll("[role=dialog]")).toHaveLength(1);
  photoViewer.current?.close();
  await vi.waitFor(() => expect(document.querySelectorAll("[role=dialog]")).toHaveLength(0));
});
