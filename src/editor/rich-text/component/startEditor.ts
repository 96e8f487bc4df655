/** Starts the editor component for a rich-text field. */
import type { RenderingState } from "../../../content/blocks/base/contentEditor";
import { App } from "../../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import "../../../content/rich-text/rich-text.css";
import { createElement } from "../../../ui-kit/dom/createElement";
import { attachmentMarkup } from "../attachments/attachmentMarkup";
import { addAnchors } from "../anchors/addAnchors";
import { buildToolbarLayout } from "../buildToolbarLayout";
import { ContentMode } from "../ContentMode";
import { adaptToPhones } from "../editing/adaptToPhones";
import { colorListMarkers } from "../editing/colorListMarkers";
import { foreignMarkup } from "../editing/foreignMarkup";
import { handleEnter } from "../editing/handleEnter";
import { insertAtCaret } from "../editing/insertAtCaret";
import { insertIntoParts } from "../editing/insertIntoParts";
import { keepTitlesPlain } from "../editing/labels";
import { keepFocus } from "../editing/keepFocus";
import { keepSpaces } from "../editing/keepSpaces";
import { leaveFocusToWindows } from "../editing/leaveFocusToWindows";
import { deleteText } from "../editing/deleteText";
import { dragBlocks } from "../editing/dragBlocks";
import { alignLooseText } from "../editing/looseText";
import { selectText } from "../editing/selectText";
import { splitQuotes } from "../editing/splitQuotes";
import { limitTableDialogs } from "../editing/tableDialogs";
import { stayInParts } from "../editing/stayInParts";
import { textPatterns } from "../editing/textPatterns";
import { walkToolbar } from "../editing/walkToolbar";
import { addGalleryControl } from "../gallery/addGalleryControl";
import { addSectionsToolbar } from "../sections/addSectionsToolbar";
import { addSourceView } from "../source/addSourceView";
import { addHashtags } from "../hashtags/addHashtags";
import { helperParagraphs } from "../helper-paragraphs/helperParagraphs";
import { writeBelow } from "../helper-paragraphs/writeBelow";
import { openGalleryDialog } from "../gallery/openGalleryDialog";
import { MediaBox } from "../media-box/MediaBox";
import { TextWithMedia } from "../media-box/TextWithMedia";
import { mentionInputMarkup } from "../mentions/mentionInput";
import { Mentions } from "../mentions/Mentions";
import { cleanPaste } from "../paste/cleanPaste";
import type { RichTextField } from "../RichTextField";
import { addVideoControl, openVideoDialog } from "../video/addVideoControl";
import { addWidgetControls } from "../widgets/addWidgetControls";
import { addUploads } from "../uploads/addUploads";
import { allowedMarkup } from "./allowedMarkup";
import { addHeadingControls } from "./addHeadingControls";
import { addLinkControl } from "./addLinkControl";
import { addOwnIcons } from "./addOwnIcons";
import { carriedAttributes } from "./carriedAttributes";
import { convertMarkup } from "./convertMarkup";
import { copyPageStyles } from "./copyPageStyles";
import { deleteSafely } from "./deleteSafely";
import { EditedText } from "./EditedText";
import "./edited-text.css";
import { formats } from "./formats";
import { type Editor, hugerte, skinFolder } from "./hugerte";
import { offeredLines } from "./insertBlock";
import { liveContent } from "./liveContent";
import { loadLanguage } from "./loadLanguage";
import { ownMarks } from "./ownMarks";
import { keepSelectedBlock } from "./selectedBlock";
import { olderMarkup } from "./olderMarkup";
import "./skin.css";

export async function startEditor(field: RichTextField, place: HTMLElement): Promise<EditedText> {
  const { slug, contentMode, placeholder = "", minHeight, headline } = field.options;
  const target = createElement("textarea", `editor-field-textarea editor-${slug}`);
  // The component's frame takes it over.
  target.tabIndex = 0;
  place.append(target);
  const mediaBox = field.options.mediaBox ? createMediaBox(field) : undefined;
  if (mediaBox) place.append(mediaBox.element);
  const [editor] = await hugerte.init({
    target,
    ...allowedMarkup(),
    language: await loadLanguage(),
    skin_url: skinFolder,
    content_css: false,
    body_class: [...document.documentElement.classList, "rich-text", `content-mode-${contentMode}`].join(" "),
    plugins: "autolink autoresize link lists table visualblocks",
    toolbar: toolbarOf(field) ?? false,
    toolbar_mode: "wrap",
    ui_mode: "split",
    mobile: { toolbar_mode: "wrap", object_resizing: false },
    placeholder,
    iframe_aria_text: headline || placeholder,
    min_height: minHeight,
    autoresize_bottom_margin: 0,
    autoresize_overflow_padding: contentMode === ContentMode.Comment ? 12 : 16,
    menubar: false,
    statusbar: false,
    branding: false,
    promotion: false,
    contextmenu: false,
    inline_boundaries: false,
    browser_spellcheck: true,
    relative_urls: false,
    remove_script_host: false,
    entity_encoding: "raw",
    object_resizing: App.isMobile ? false : "table,img:not(.gallery-image)",
    link_title: false,
    link_context_toolbar: true,
    table_advtab: false,
    table_resize_bars: false,
    table_header_type: "cells",
    formats,
    ...textPatterns(toolbarOf(field) !== undefined),
    setup: (editor) => setup(editor, field, mediaBox),
  });
  if (!editor) throw new Error("The editor component has not started.");
  walkToolbar(editor);
  const { onValueChange } = field.options;
  return mediaBox
    ? new TextWithMedia(editor, onValueChange, mediaBox)
    : new EditedText(editor, onValueChange);
}

function createMediaBox(field: RichTextField): MediaBox {
  const box = new MediaBox(
    () => field._registerChange(),
    (item) => {
      const replace = (changed: HTMLElement) => box.replace(item, changed);
      if (item.matches(".picture-gallery")) openGalleryDialog(field, item, replace);
      else openVideoDialog(field, item, replace);
    },
  );
  return box;
}

const toolbarOf = ({ options }: RichTextField) =>
  buildToolbarLayout(
    options.contentMode,
    options.preview,
    options.extended,
    options.enableWidgetsToolbarButtons,
    options.showAnimationButton,
  );

function setup(editor: Editor, field: RichTextField, mediaBox?: MediaBox): void {
  // Blocks and widgets find their way back through these.
  editor.options.register("richTextField", { processor: "object", default: field });
  editor.options.register("contentBlocks", { processor: "object", default: countDrawings(editor) });
  deleteSafely(editor);
  // First, as what is alive takes its stored form before the rest of a text is converted.
  liveContent(editor);
  cleanPaste(editor, field);
  convertMarkup(editor, [
    ownMarks,
    olderMarkup,
    attachmentMarkup,
    offeredLines,
    mentionInputMarkup,
    foreignMarkup((name) => !!editor.schema.getElementRule(name)),
    carriedAttributes(editor),
  ]);
  keepFocus(editor);
  deleteText(editor, field);
  keepSpaces(editor);
  handleEnter(editor, field);
  colorListMarkers(editor);
  splitQuotes(editor);
  limitTableDialogs(editor);
  keepSelectedBlock(editor);
  insertAtCaret(editor);
  insertIntoParts(editor);
  keepTitlesPlain(editor);
  alignLooseText(editor);
  dragBlocks(editor);
  selectText(editor);
  stayInParts(editor);
  leaveFocusToWindows(editor);
  adaptToPhones(editor);
  addLinkControl(editor);
  addSourceView(editor, field);
  addUploads(editor, field, mediaBox);
  addGalleryControl(editor, field);
  addVideoControl(editor, field, mediaBox);
  addWidgetControls(editor, field);
  if (!App.isMobile && !field.options.preview) helperParagraphs(editor);
  writeBelow(editor);
  if (hasAnchors(field)) addAnchors(editor, field);
  if (toolbarOf(field)?.includes("sectionsToolbar")) addSectionsToolbar(editor, field);
  if (FlagMgr.has(FeatureFlag.HASHTAGS)) addHashtags(editor);
  const { accessor } = field.options;
  if (accessor !== null && FlagMgr.has(FeatureFlag.MENTIONS_POC)) new Mentions(editor, accessor);
  editor.on("PreInit", () => {
    const stop = copyPageStyles(editor.getDoc());
    editor.on("remove", stop);
  });
  addOwnIcons(editor);
  addHeadingControls(editor, toolbarOf(field) !== undefined);
  editor.on("init", () => {
    growWithContent(editor);
    // The component forgets the editable parts of widgets that are drawn later.
    const refuse = (event: Event) => {
      if (editor.mode.isReadOnly()) event.preventDefault();
    };
    editor.getBody().addEventListener("beforeinput", refuse, true);
  });
  editor.on("focus", () => field.options.onFocus?.());
}

/** Tells when blocks have been drawn: once for those that waited for the same code. */
function countDrawings(editor: Editor): RenderingState {
  let count = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tell = () => {
    timer = undefined;
    if (!editor.removed) editor.dispatch("BlocksDrawn");
  };
  return {
    get renderingCounter() {
      return count;
    },
    set renderingCounter(changed) {
      if (changed < count) timer ??= setTimeout(tell);
      count = changed;
    },
  };
}

const hasAnchors = ({ options }: RichTextField) =>
  options.contentMode === ContentMode.StaticPage &&
  !App.isMobile &&
  FlagMgr.has(FeatureFlag.ANCHOR_LINK_PLUGIN);

/** The component grows with what is typed, but not with pictures, widgets and rows of the toolbar that come later. */
function growWithContent(editor: Editor): void {
  const grow = () => void editor.dispatch("ResizeContent");
  // Each document has an observer of its own.
  const frame = editor.getWin() as Window & typeof globalThis;
  const observers = [new frame.ResizeObserver(grow), new ResizeObserver(grow)] as const;
  observers[0].observe(editor.getBody());
  const header = editor.getContainer().querySelector(".tox-editor-header");
  if (header) observers[1].observe(header);
  editor.on("remove", () => observers.forEach((observer) => observer.disconnect()));
}
