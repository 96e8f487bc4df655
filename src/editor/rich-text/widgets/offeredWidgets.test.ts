/*
 * Checks which widget types are offered for a content mode under a given set of feature flags.
 * Each row names the mode, the flags that are on and the expected types; the flag lookup is
 * replaced to match before the list is asked for.
 */
import { expect, test, vi } from "vitest";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { ContentMode } from "../ContentMode";
import { offeredWidgets } from "./offeredWidgets";

const { ArticlePost, Comment, JourneyPost, StaticPage } = ContentMode;
const { CONTENT_WIDGETS_BASIC_SET, DYNAMIC_PAGE_WIDGETS, INTRANET_CONTENT_WIDGETS, PLUGIN_WIDGET } =
  FeatureFlag;
const basic = ["static-content", "news-stage", "news-feed", "link-list", "link-tiles"];

test.each([
  [ArticlePost, [INTRANET_CONTENT_WIDGETS], []],
  [
    ArticlePost,
    [INTRANET_CONTENT_WIDGETS, DYNAMIC_PAGE_WIDGETS],
    ["static-content", "infobox", "accordion", "button", "file-list", "user-profile", "plugin"],
  ],
  [StaticPage, [CONTENT_WIDGETS_BASIC_SET], basic],
  [JourneyPost, [CONTENT_WIDGETS_BASIC_SET, PLUGIN_WIDGET], [...basic, "plugin"]],
  [Comment, [INTRANET_CONTENT_WIDGETS, DYNAMIC_PAGE_WIDGETS], []],
])("a %s with %j offers %j", (contentMode, flags, types) => {
  // Set anew for each row, so no flag carries over from the row before.
  vi.spyOn(FlagMgr, "has").mockImplementation((flag) => flags.includes(flag as never));
  // Compares the order as well as the members, so rearranging the offered widgets fails here too.
  expect(offeredWidgets(contentMode).map(({ type }) => type)).toEqual(types);
});
