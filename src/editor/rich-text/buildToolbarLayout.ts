/** Which controls the toolbar of a rich-text field has. */
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { ContentMode } from "./ContentMode";

/** Rows of controls; "|" separates groups. Controls without a plugin, and groups left empty, are not shown. */
export type ToolbarLayout = string[];

const history = "undo redo";
const letters = "bold italic underline strikethrough";
const headings = "heading1 heading2 heading3";
const lists = "bullist numlist";
/** The groups that only texts with every format have, but for quotes and what is inserted. */
const formats = [
  history,
  letters,
  headings,
  "alignleft aligncenter alignright alignjustify",
  "forecolor backcolor removeformat",
  lists,
  "indent outdent",
  "blockquote hr",
];

/**
 * Falsy groups drop out before the join, so a switched-off group leaves no stray separator:
 * `row("undo redo", false, "source")` gives "undo redo | source".
 */
const row = (...groups: (string | false)[]) => groups.filter(Boolean).join(" | ");

/**
 * A function and not a constant, so that `App.isCompact` is read each time a layout is built.
 */
const phoneRow = () =>
  App.isCompact
    ? "bold italic underline bullist numlist blockquote hyperlink image video"
    : `${history} ${letters} ${lists} blockquote hyperlink image video`;

/**
 * The first match wins: static pages and journey posts come before `extended`, which in turn comes
 * before the cases of the other modes. `undefined` means no toolbar at all, and `addTools` also
 * takes it as the sign to remove more heading shortcuts.
 */
export function buildToolbarLayout(
  contentMode?: ContentMode,
  preview = false,
  extended = false,
  hasWidgets = false,
  hasAnimation = false,
): ToolbarLayout | undefined {
  if (preview || contentMode === ContentMode.Comment || contentMode === ContentMode.PicturePost) return;
  if (App.isMobile) return [phoneRow()];

  // The space at the end belongs to the name: with the flag the inserts begin "hyperlink anchor
  // image", without it "hyperlink image".
  const anchor = FlagMgr.has(FeatureFlag.ANCHOR_LINK_PLUGIN) ? "anchor " : "";
  const inserts = `hyperlink ${anchor}image gallery video attachment table`;
  const animation = !hasWidgets && FlagMgr.has(FeatureFlag.JOYFUL_ANIMATIONS) && "animation";

  if (contentMode === ContentMode.StaticPage || contentMode === ContentMode.JourneyPost) {
    // "sectionsToolbar" has to stay an entry of its own, as `addTools` looks for an entry that
    // equals it.
    return [row(...formats, inserts, "visualblocks source", "widgets"), "sectionsToolbar"];
  }
  if (extended) {
    return [
      row(...formats, inserts, hasAnimation && animation, "visualblocks source", hasWidgets && "widgets"),
    ];
  }
  switch (contentMode) {
    case ContentMode.UpdatePost:
      return [row(history, letters, lists, "blockquote", "hyperlink image video attachment")];
    case ContentMode.TutorialPage:
      return [row(history, letters, lists, "hyperlink video")];
    case ContentMode.LegalDocument:
      return [row(...formats, "hyperlink image attachment table")];
    case ContentMode.NewsExport:
      return [row(...formats, "hyperlink image table", "source")];
    case ContentMode.ArticlePost:
      // Without the flag, articles leave the switch and get the layout at the end, like modes that
      // have no case here.
      if (!FlagMgr.has(FeatureFlag.EXTENDED_ARTICLE_POSTS)) break;
      return [
        row(
          history,
          letters,
          headings,
          "removeformat",
          lists,
          "blockquote",
          "hyperlink image gallery video attachment table",
          animation,
          "source",
          hasWidgets && "widgets",
        ),
      ];
  }
  return [row(history, letters, lists, "blockquote", "hyperlink image gallery video attachment", "source")];
}
