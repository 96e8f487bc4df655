/** Starts the editor component for a rich-text field. */
import type { RenderingState } from "../../../content/blocks/base/contentEditor";
import { App } from "../../../core/config/App";
import "../../../content/rich-text/rich-text.css";
import { createElement } from "../../../ui-kit/dom/createElement";
import { buildToolbarLayout } from "../buildToolbarLayout";
import { ContentMode } from "../ContentMode";
import { textPatterns } from "../editing/textPatterns";
import { walkToolbar } from "../editing/walkToolbar";
import { helperParagraphs } from "../helper-paragraphs/helperParagraphs";
import { openGalleryDialog } from "../gallery/openGalleryDialog";
import { MediaBox } from "../media-box/MediaBox";
import { TextWithMedia } from "../media-box/TextWithMedia";
import type { RichTextField } from "../RichTextField";
import { openVideoDialog } from "../video/addVideoControl";
import { markEmptyParts } from "../widgets/markEmptyParts";
import { addTools } from "./addTools";
import { allowedMarkup } from "../stored/allowedMarkup";
import { copyPageStyles } from "./copyPageStyles";
import { correctEditor } from "./correctEditor";
import { EditedText } from "./EditedText";
import "./edited-text.css";
import { formats } from "./formats";
import { type Editor, hugerte, skinFolder } from "./hugerte";
import { loadLanguage } from "./loadLanguage";
import "./skin.css";

/**
 * The textarea has to stand in the place before the component starts, since the component builds
 * its own interface beside its target. The media box is appended after it. The promise settles
 * only when the component is ready, so callers get an object whose editor can be used at once.
 */
export async function startEditor(field: RichTextField, place: HTMLElement): Promise<EditedText> {
  const { slug, contentMode, placeholder = "", minHeight, headline } = field.options;
  const target = createElement("textarea", `editor-field-textarea editor-${slug}`);
  // The component's frame takes it over.
  target.tabIndex = 0;
  place.append(target);
  // Made before the component starts, because `setup` runs during `init` and hands the box on to
  // the tools.
  const mediaBox = field.options.mediaBox ? createMediaBox(field) : undefined;
  if (mediaBox) place.append(mediaBox.element);
  // `init` answers a list, and with a single target only its first entry matters. The language is
  // awaited while the options are put together, so its texts are registered before the component
  // starts.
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
  // An empty list of editors ends here, as a rejected promise.
  if (!editor) throw new Error("The editor component has not started.");
  // The toolbar is there only once `init` has resolved, so this cannot move into `setup`.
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
      // The closure names `box` while its constructor is still running. That works as long as
      // `replace` is called later, when a dialog hands back the changed element.
      const replace = (changed: HTMLElement) => box.replace(item, changed);
      // Only galleries are told by their class; whatever else is in the box goes to the video
      // dialog.
      if (item.matches(".picture-gallery")) openGalleryDialog(field, item, replace);
      else openVideoDialog(field, item, replace);
    },
  );
  return box;
}

/**
 * Undefined means that the field has no toolbar. For the component that becomes `false`, as it
 * would show its default toolbar if the option were left out.
 */
const toolbarOf = ({ options }: RichTextField) =>
  buildToolbarLayout(
    options.contentMode,
    options.preview,
    options.extended,
    options.enableWidgetsToolbarButtons,
    options.showAnimationButton,
  );

/**
 * Runs before the component builds its frame, so there is no document or body yet. What needs them
 * waits for `PreInit` or `init`.
 */
function setup(editor: Editor, field: RichTextField, mediaBox?: MediaBox): void {
  // Blocks and widgets find their way back through these.
  editor.options.register("richTextField", { processor: "object", default: field });
  // Both options are registered before the tools and corrections are added, so that these can read
  // them from the start.
  editor.options.register("contentBlocks", { processor: "object", default: countDrawings(editor) });
  correctEditor(editor, field);
  addTools(editor, field, toolbarOf(field), mediaBox);
  showAroundText(editor, field);
  editor.on("focus", () => field.options.onFocus?.());
}

/** Last, when all others have put the text right. */
function showAroundText(editor: Editor, field: RichTextField): void {
  markEmptyParts(editor);
  if (!App.isMobile && !field.options.preview) helperParagraphs(editor);
  // The frame's document exists from here on. Copying the styles ends with the editor.
  editor.on("PreInit", () => {
    const stop = copyPageStyles(editor.getDoc());
    editor.on("remove", stop);
  });
  editor.on("init", () => growWithContent(editor));
}

/** Tells when blocks have been drawn: once for those that waited for the same code. */
function countDrawings(editor: Editor): RenderingState {
  // Whoever draws raises the counter and lowers it when done. If it goes 0, 1, 2, 1, 0 in one go,
  // the first step down sets the timer, the second finds it set, and `BlocksDrawn` is sent once.
  // It does not wait for zero: a step down after the timer has fired sends the event again.
  let count = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tell = () => {
    timer = undefined;
    // The editor may have been removed between the step down and the timer.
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

/** The component grows with what is typed, but not with pictures, widgets and rows of the toolbar that come later. */
function growWithContent(editor: Editor): void {
  const grow = () => void editor.dispatch("ResizeContent");
  // Each document has an observer of its own.
  const frame = editor.getWin() as Window & typeof globalThis;
  // The frame's observer watches the text, this window's the toolbar, which stands outside the
  // frame. Both also report once when they begin to observe.
  const observers = [new frame.ResizeObserver(grow), new ResizeObserver(grow)] as const;
  observers[0].observe(editor.getBody());
  const header = editor.getContainer().querySelector(".tox-editor-header");
  if (header) observers[1].observe(header);
  editor.on("remove", () => observers.forEach((observer) => observer.disconnect()));
}
