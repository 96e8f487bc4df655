/** Sound files attached to rich content play where they stand. */
import { lazyPart } from "../../ui-kit/lazy/lazyPart";
import { isAudioAttachment } from "./isAudioAttachment";
import { type LivePart, replaceByPlace } from "./LivePart";

const AudioPlayer = lazyPart(async () => (await import("../media/AudioPlayer")).AudioPlayer);

/**
 * Works on attachment links with one of the sound classes. A link marked only .pdf passes through
 * untouched, so previewPdfAttachments can still find it.
 */
export function replaceAudioAttachments(root: Element): LivePart[] {
  return Array.from(root.querySelectorAll("a.attachment"))
    .filter(isAudioAttachment)
    .map((link) => {
      // Finds direct children of .inner only; a missing one gives "", so the player gets a string
      // each time.
      const text = (selector: string) => link.querySelector(`.inner > ${selector}`)?.textContent ?? "";
      const component = (
        <AudioPlayer
          src={link.getAttribute("href") ?? ""}
          title={text(".title")}
          subTitle={text("small")}
          size={text(".size")}
          allowDownload
        />
      );
      return { place: replaceByPlace(link, "audio-attachment"), component };
    });
}
