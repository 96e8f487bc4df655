/** The dialog in which a video is added or changed: one from a video site, or an uploaded one. */
import type { PostVideo } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { i18n } from "../../../core/i18n/i18n";
import { Dialog } from "../../../ui-kit/dialog/Dialog";
import { createElement } from "../../../ui-kit/dom/createElement";
import { renderInto, unmountSafely } from "../../../ui-kit/dom/renderToFragment";
import { Growl } from "../../../ui-kit/growl/Growl";
import { embedVideo } from "./embedVideo";
import { VideoSteps } from "./VideoSteps";

export interface VideoDialogOptions {
  /** The one to change. */
  video?: PostVideo;
  onDone: (video: PostVideo) => void;
  /** Whichever way the dialog was left. */
  onHide?: () => void;
}

/** On phones, the tap that opens the dialog can reach its buttons. */
const pauseAfterOpening = 300;

const text = (key: string) => i18n.get(`VideoDialog.${key}`);

export function openVideoDialog({ video, onDone, onHide }: VideoDialogOptions): void {
  const opened = Date.now();
  const content = createElement("div", "video-dialog-main");
  let chosen = video;
  let isOpen = true;
  let isBusy = false;

  const submit = async () => {
    if (!chosen) return;
    dialog.okButtonLoading(true, text("ok"));
    try {
      const embedded = await embedVideo(chosen);
      if (!isOpen) return;
      onDone(embedded);
      dialog.hide();
    } catch {
      if (isOpen) new Growl(text("error.failedtoload"), { type: "error" });
    } finally {
      dialog.okButtonLoading(false);
    }
  };
  const cancel = () => {
    if (!App.isMobile || Date.now() - opened > pauseAfterOpening) dialog.hide();
    return false;
  };
  const dialog = new Dialog(
    {
      type: "confirm",
      cssClass: "video-dialog wide",
      headline: text("add"),
      content,
      okButtonText: text("ok"),
      cancelButtonText: text("cancel"),
      autoHide: false,
      preventFocus: true,
      onHide() {
        isOpen = false;
        unmountSafely(content);
        onHide?.();
      },
    },
    () => void submit(),
    cancel,
  );
  const update = () => {
    content.toggleAttribute("data-unsaved", isBusy || chosen !== video);
    if (chosen && !isBusy) dialog.enableOkButton();
    else dialog.disableOkButton();
  };
  const change = (changed?: PostVideo) => {
    chosen = changed;
    update();
  };
  const wait = (isLoading: boolean) => {
    isBusy = isLoading;
    update();
  };
  update();
  renderInto(content, <VideoSteps video={video} onChange={change} onBusy={wait} />);
}
