/*
 * Clicks the toggle in an element outside the page, with api.call replaced by a spy. A Deferred
 * decides when the answer comes: after unmounting in the first test, at once in the second. What
 * reaches onRefresh shows whether the answer was used and how it was merged with the record.
 */
import { act } from "react";
import { createRoot } from "react-dom/client";
import { expect, test, vi } from "vitest";
import { api } from "../../core/api/api";
import { Deferred } from "../../core/deferred";
import { ContentTranslationToggle, type TranslatableRecord } from "./ContentTranslationToggle";

const link = (action: string) => ({ href: `https://server.example/${action}`, method: "POST" });

test("a translation that arrives after its view has closed changes nothing", async () => {
  vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
  const answer = new Deferred();
  vi.spyOn(api, "call").mockReturnValue(answer.promise() as never);
  const onRefresh = vi.fn();
  const place = document.createElement("div");
  const root = createRoot(place);
  const data = { links: { translate: link("translate") } };
  act(() => root.render(<ContentTranslationToggle data={data} onRefresh={onRefresh} />));
  act(() => place.querySelector("button")?.click());
  // Unmounting sets isOpen to false while the call is still pending.
  act(() => root.unmount());
  // The async act lets the click handler finish after the answer. Without waiting, the check below
  // could pass merely because nothing had happened yet.
  await act(async () => void answer.resolve({ contents: { de_DE: { title: "b" } } }));
  expect(onRefresh).not.toHaveBeenCalled();
});

// With both actions present, "original" wins, since it marks a record that is shown translated.
test.each([
  [["translate"], "translate", true],
  [["translate", "original"], "original", true],
  [["like"], undefined, false],
])("a record with the actions %j performs %s", async (actions, performed, isShown) => {
  vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
  const answer = { contents: { en_US: { title: "a" }, de_DE: { title: "b" } } };
  const call = vi.spyOn(api, "call").mockReturnValue(new Deferred().resolve(answer).promise() as never);
  const onRefresh = vi.fn();
  // Only en_US is known beforehand, so de_DE in the answer counts as new and gets translated:
  // true.
  const data: TranslatableRecord = {
    contents: { en_US: {} },
    links: Object.fromEntries(actions.map((action) => [action, link(action)])),
  };
  const place = document.createElement("div");
  const root = createRoot(place);
  act(() => root.render(<ContentTranslationToggle data={data} onRefresh={onRefresh} />));
  expect(place.querySelector("button") !== null).toBe(isShown);

  await act(async () => place.querySelector("button")?.click());
  expect(call.mock.calls.map(([path]) => path)).toEqual(performed ? [performed] : []);
  // A translation can be asked for again, after the view has closed.
  const shown = {
    contents: { en_US: { title: "a" }, de_DE: { title: "b", translated: true } },
    links: { translate: link("translate") },
  };
  // The answer has no links, so translate is carried over from the record before; "original" is
  // not.
  expect(onRefresh.mock.calls).toEqual(isShown ? [[shown]] : []);
});
