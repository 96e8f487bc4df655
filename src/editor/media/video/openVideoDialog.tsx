/** The dialog in which a video is added or changed: one from a video site, or an uploaded one. */
import { inTime } from "../../../core/api/inTime";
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
  /** Several files may be on their way. */
  let uploads = 0;
  /** The video that is being looked up. */
  let sent: PostVideo | undefined;

  const submit = async () => {
    const video = chosen;
    if (!video) return;
    sent = video;
    dialog.okButtonLoading(true, text("ok"));
    const embedded = await inTime(embedVideo(video)).catch(() => undefined);
    // The author may have left, or changed it meanwhile.
    if (!isOpen || sent !== video) return;
    dialog.okButtonLoading(false);
    if (embedded) {
      onDone(embedded);
      dialog.hide();
    } else new Growl(text("error.failedtoload"), { type: "error" });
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
    sent = undefined;
    dialog.okButtonLoading(false);
    content.toggleAttribute("data-unsaved", uploads > 0 || chosen !== video);
    if (chosen && uploads === 0) dialog.enableOkButton();
    else dialog.disableOkButton();
  };
  const change = (changed?: PostVideo) => {
    const isSaving = sent !== undefined && changed?.url === sent.url;
    chosen = changed;
    update();
    // The platform's picture may arrive then.
    if (isSaving) void submit();
  };
  const wait = (isBusy: boolean) => {
    uploads += isBusy ? 1 : -1;
    update();
  };
  update();
  renderInto(content, <VideoSteps video={video} onChange={change} onBusy={wait} />);
}
