/*
 * Mounts a real switch, drives it by its members, clicks and changed properties, and reads its
 * state and markup back. `render` hands out the instance that React gives to the ref, and `update`
 * renders into the same container again. State changes run in `flushSync`, so that the next line
 * finds them done.
 */
import { flushSync } from "react-dom";
import { expect, test, vi } from "vitest";
import { renderInto } from "../dom/renderToFragment";
import { Switch, type SwitchProps } from "./Switch";

function render(props: SwitchProps, container = document.createElement("div")) {
  let control = null as Switch | null;
  const update = (changed: SwitchProps) =>
    renderInto(container, <Switch ref={(instance) => void (control = instance)} {...changed} />);
  update(props);
  return { control: control as unknown as Switch, update };
}

test("is on only for a status of true", () => {
  expect(render({ status: "true" }).control.getStatus()).toBe(false);
  expect(render({ status: true }).control.getWidget()?.getAttribute("aria-checked")).toBe("true");
});

test("tells of changes unless they are silent, and does not move while disabled", () => {
  const onToggle = vi.fn();
  const { control } = render({ onToggle });
  flushSync(() => control.toggle(true, true));
  expect([control.getStatus(), onToggle.mock.calls]).toEqual([true, []]);
  flushSync(() => control.getWidget()?.click());
  // The one call comes from the click, which turned true to false; the silent toggle before it
  // told nothing.
  expect([control.getStatus(), onToggle.mock.calls]).toEqual([false, [[false]]]);
  flushSync(() => control.disable());
  // If disabling didn't hold, this would turn false into true.
  flushSync(() => control.toggle());
  expect(control.getStatus()).toBe(false);
});

test.each([true, false])("follows its properties: %s", (updateViaProps) => {
  const { control, update } = render({ status: false, updateViaProps });
  update({ status: true, updateViaProps });
  expect(control.getStatus()).toBe(updateViaProps);
});
