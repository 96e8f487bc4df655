/** The toolbar's control for videos: a new one, or the one on which the caret stands. */
import { i18n } from "../../../core/i18n/i18n";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { followNode } from "../component/followNode";
import type { Editor } from "../component/hugerte";
import { putObject } from "../component/insertObject";
import type { MediaBox } from "../media-box/MediaBox";
import type { RichTextField } from "../RichTextField";
import { readVideo, videoAround } from "./readVideo";

/**
 * Registers the button and the double click, which share `addVideo`. Where the field has no video
 * dialog, neither is set up.
 */
export function addVideoControl(editor: Editor, field: RichTextField, mediaBox?: MediaBox): void {
  if (!field.options.openVideoDialog) return;
  const videoAtCaret = () => videoAround(editor.selection.getNode());
  const addVideo = () => {
    // Looked up before the dialog opens and kept for the answer, so a caret that moves meanwhile
    // does not change which video is replaced.
    const edited = videoAtCaret();
    openVideoDialog(field, edited, (video) => {
      // Only a new video can go to the media box; an edited one is replaced where it stands. The
      // answer was parsed in another document, hence the import into the editor's own before it is
      // put there.
      if (mediaBox && !edited) mediaBox.add(video);
      else putObject(editor, editor.getDoc().importNode(video, true), edited);
      field._registerChange();
    });
  };
  editor.ui.registry.addToggleButton("video", {
    icon: "embed",
    tooltip: i18n.get("editor.field.rich-text.plugin.video.tooltip"),
    onAction: addVideo,
    onSetup: followNode(editor, () => videoAtCaret() !== undefined),
  });
  editor.on("dblclick", (event) => {
    if (videoAround(event.target as Element)) addVideo();
  });
}

export function openVideoDialog(
  field: RichTextField,
  edited: HTMLElement | undefined,
  onDone: (video: HTMLElement) => void,
): void {
  // For a new video the dialog gets undefined instead of data. Only the first element of the
  // answer counts, and an answer without any element leaves `onDone` uncalled.
  field.options.openVideoDialog?.(edited && readVideo(edited), ({ html = "" }) => {
    const video = parseInert(html).firstElementChild;
    if (video) onDone(video as HTMLElement);
  });
}
