/*
 * Renders the switch inside a context made by hand, once without a feed type and once with
 * "posts". Each case checks which radios appear, which one is checked, and what a click on the
 * first one reports.
 */
import { expect, test, vi } from "vitest";
import { renderInto } from "../../ui-kit/dom/renderToFragment";
import type { FeedType } from "../../core/api/records";
import { FeedTypeContext } from "./FeedTypeContext";
import { FeedTypeSwitch } from "./FeedTypeSwitch";

const container = document.createElement("div");

test.each([
  [undefined, []],
  ["posts", ["false", "true"]],
] as [FeedType | undefined, string[]][])(
  "a page with the feed type %s offers a choice only where there is one",
  (feedType, radios) => {
    const setFeedType = vi.fn();
    renderInto(
      container,
      <FeedTypeContext value={{ feedType, setFeedType }}>
        <FeedTypeSwitch />
      </FeedTypeContext>,
    );
    const shown = [...container.querySelectorAll<HTMLElement>("[role=radio]")];
    expect(shown.map((radio) => radio.getAttribute("aria-checked"))).toEqual(radios);
    // With no radios there is nothing to click, and no call is expected. Otherwise the first radio
    // is "dashboard", the one not checked, as the order follows feedTypes.
    shown[0]?.click();
    expect(setFeedType.mock.calls).toEqual(shown.length > 0 ? [["dashboard"]] : []);
  },
);
