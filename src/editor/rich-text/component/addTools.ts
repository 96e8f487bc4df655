/** What the toolbar offers, and what else editors add to a text. `buildToolbarLayout.ts` says where each stands. */
import { App } from "../../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { addAnchors } from "../anchors/addAnchors";
import type { ToolbarLayout } from "../buildToolbarLayout";
import { ContentMode } from "../ContentMode";
import { addGalleryControl } from "../gallery/addGalleryControl";
import { addHashtags } from "../hashtags/addHashtags";
import type { MediaBox } from "../media-box/MediaBox";
import { Mentions } from "../mentions/Mentions";
import type { RichTextField } from "../RichTextField";
import { addSectionsToolbar } from "../sections/addSectionsToolbar";
import { addSourceView } from "../source/addSourceView";
import { addUploads } from "../uploads/addUploads";
import { addVideoControl } from "../video/addVideoControl";
import { addWidgetControls } from "../widgets/addWidgetControls";
import { addHeadingControls } from "./addHeadingControls";
import { addLinkControl } from "./addLinkControl";
import { addOwnIcons } from "./addOwnIcons";
import type { Editor } from "./hugerte";

/**
 * Most tools are added whether or not the layout names them; the layout then picks by name. Only a
 * few depend on the mode, the layout or a flag.
 */
export function addTools(
  editor: Editor,
  field: RichTextField,
  toolbar: ToolbarLayout | undefined,
  mediaBox?: MediaBox,
): void {
  addOwnIcons(editor);
  // With a toolbar, the component's access keys 1, 2, 3 and 7 stay; without one, 1 to 9 are all
  // removed.
  addHeadingControls(editor, toolbar !== undefined);
  addLinkControl(editor);
  addSourceView(editor, field);
  addUploads(editor, field, mediaBox);
  addGalleryControl(editor, field);
  addVideoControl(editor, field, mediaBox);
  addWidgetControls(editor, field);
  if (hasAnchors(field)) addAnchors(editor, field);
  // This compares whole rows, so the name inside a longer row would not count. Without a toolbar,
  // nothing is added.
  if (toolbar?.includes("sectionsToolbar")) addSectionsToolbar(editor, field);
  if (FlagMgr.has(FeatureFlag.HASHTAGS)) addHashtags(editor);
  const { accessor } = field.options;
  // Nothing here keeps the instance: creating it is all that is done for mentions, and a field
  // whose accessor is null goes without.
  if (accessor !== null && FlagMgr.has(FeatureFlag.MENTIONS_POC)) new Mentions(editor, accessor);
}

/**
 * Narrower than the layout, which names "anchor" for journey posts and extended texts as well, by
 * the flag alone. Mobile rows never name it.
 */
const hasAnchors = ({ options }: RichTextField) =>
  options.contentMode === ContentMode.StaticPage &&
  !App.isMobile &&
  FlagMgr.has(FeatureFlag.ANCHOR_LINK_PLUGIN);
