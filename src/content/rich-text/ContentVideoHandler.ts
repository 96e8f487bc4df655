/** Lets people start the videos in stored content. Their players load only then. */
import { i18n } from "../../core/i18n/i18n";
import { replaceVideo } from "../../ui-kit/images/replaceVideo";
import { rememberStored } from "./storedForms";

export class ContentVideoHandler {
  /**
   * Stored content may gain videos later, which then become buttons too.
   */
  readonly #observer = new MutationObserver(() => this.#patch());

  constructor(
    private readonly target: HTMLElement,
    private readonly selector = ".video:not(.replaced)",
  ) {
    this.#patch();
    // Only added and removed nodes are watched, so the attributes that `#patch` sets do not call
    // it again.
    this.#observer.observe(target, { childList: true, subtree: true });
    target.addEventListener("click", this.#open);
  }

  dispose(): void {
    this.#observer.disconnect();
    this.target.removeEventListener("click", this.#open);
  }

  /** What is only a picture in the markup becomes a button for everyone. */
  #patch(): void {
    for (const video of this.target.querySelectorAll<HTMLElement>(this.selector)) {
      if (video.getAttribute("role") === "button") continue;
      video.setAttribute("role", "button");
      // Without a title, the label is the first text alone, with no colon.
      video.setAttribute("aria-label", [i18n.get("video.play"), video.title].filter(Boolean).join(": "));
      video.tabIndex = 0;
    }
  }

  /**
   * As a field, the function keeps `this` and stays the same one that `dispose` removes.
   */
  #open = ({ target }: MouseEvent): void => {
    const video = target instanceof Element ? target.closest<HTMLElement>(this.selector) : null;
    // `closest` may find a match above the target, which is not this handler's to open.
    if (!video || !this.target.contains(video)) return;
    // The neighbours are read first, because afterwards the replaced video no longer tells where
    // it stood. The player is then whatever follows the former neighbour, or the parent's first
    // child if there was none.
    const { previousElementSibling: before, parentElement: parent } = video;
    replaceVideo(video, { autoplay: true });
    const player = before ? before.nextElementSibling : parent?.firstElementChild;
    if (player) rememberStored(player, video);
  };
}
