/*
 * Checks that text boxes of both designs come out of an unchanged save exactly as they were
 * stored, the first also during a migration. A last test covers the change from the first design
 * to the second, where the text must not get lost.
 */
import { expect, test, vi } from "vitest";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { saveUnchanged } from "../saveUnchanged";
import StaticContent from "./StaticContent";

const source = `data-widget-src="internal://quillmere.content.widgets.StaticContent" data-widget-type="StaticContent"`;
/**
 * The title is escaped twice: its attribute value reads "A &amp; B", and saving must not resolve
 * that any further.
 */
const first = `<div ${source} data-widget-title="A &amp;amp; B" data-widget-on-card="true" class="tenant"><p>One</p><p>Two &amp; three</p></div>`;
/**
 * Adds an empty setting and one that the widget does not know. Both have to be written again.
 */
const second = first.replace(
  ` class="tenant"`,
  ` data-widget-visible-onlyif-groups="a, b" data-widget-conf-device-visibility="" data-widget-conf-background-color="#eee" data-widget-conf-design="2" data-widget-conf-x="7"`,
);

test.each([
  ["the first design", false, first],
  ["the second design", false, second],
  ["the first design, migrated", true, first],
])("%s is written as it was stored", (_name, migrates, stored) => {
  // Answers by flag, so that only the migration is switched on and other flags stay off.
  vi.spyOn(FlagMgr, "has").mockImplementation(
    (flag) => migrates && flag === FeatureFlag.ENABLE_WIDGET_MIGRATION,
  );
  expect(saveUnchanged(StaticContent, stored)).toBe(stored);
});

test("a widget of the first design keeps all its text when its dialog makes it one of the second", () => {
  // The text stands directly in the widget, as the first design renders it. No content wrapper is
  // found, so getCode takes everything in the widget itself.
  const wrapper = `<div><div class="static-content-widget"><p>One</p><p>Two</p></div></div>`;
  expect(new StaticContent().getCode({ design: "2" }, wrapper)).toContain("><p>One</p><p>Two</p></div>");
});
