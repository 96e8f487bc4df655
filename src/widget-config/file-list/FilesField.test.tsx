/*
 * Checks that an uploaded address reaches the right file after the row above it was removed. The
 * whole form is rendered, gets two files at once, loses the first, receives both answers and is
 * submitted.
 */
import { act } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { sampleInputs } from "../samples";
import { FileListWidgetConfig } from "./FileListWidgetConfig";

const place = document.createElement("div");

beforeEach(() => {
  // React expects this global wherever `act` is used and warns without it.
  vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
  document.body.append(place);
});
afterEach(() => act(() => void unmountSafely(place)));

test("a file that never arrives can be taken away, and the next one keeps its place", async () => {
  // One resolver for each upload, in the order of the rows: index 0 belongs to `lost.pdf`, index 1
  // to `late.pdf`.
  const answers: ((url: string) => void)[] = [];
  const uploadFile = () => new Promise<string>((resolve) => answers.push(resolve));
  const onSubmit = vi.fn();
  const form = { ...sampleInputs, onSubmit, uploadFile, loader: null };
  await act(async () => renderInto(place, <FileListWidgetConfig {...form} />));
  const input = place.querySelector<HTMLInputElement>("input[type=file]")!;
  const files = ["lost.pdf", "late.pdf"].map((name) => new File(["a"], name));
  // An input doesn't accept a plain array as its `files`, so the property is defined anew on this
  // element.
  Object.defineProperty(input, "files", { value: files });
  await act(async () => input.dispatchEvent(new Event("change", { bubbles: true })));
  const remove = () => place.querySelector<HTMLElement>("li [class$=__remove]");
  await act(async () => remove()?.click());
  // The removed file is answered, too: `/file/0` must not land in the row that is first by now.
  await act(async () => answers.forEach((answer, index) => answer(`/file/${index}`)));
  await act(async () => place.querySelector<HTMLElement>("[type=submit]")?.click());
  // Without a submit the list is empty, so the comparison fails rather than the destructuring.
  const [{ files: stored } = { files: [] }] = onSubmit.mock.lastCall ?? [];
  expect(stored).toMatchObject([{ name: "late.pdf", url: "/file/1" }]);
});
