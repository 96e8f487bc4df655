/** The page on which editors write: above the others on phones, in a wide dialog elsewhere. */
import type { ReactNode } from "react";
import { addParameters } from "../../core/common/addParameters";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { CloseOptions } from "../../core/page/Page";
import { askBeforeUnload } from "../../core/page/unsaved";
import { razo } from "../../core/razo";
import { authMgr } from "../../core/session/authMgr";
import { PauseResumeMgr } from "../../core/visibility/PauseResumeMgr";
import { FramedPage } from "../../navigation/frame/FramedPage";
import { getOpenDialogs } from "../../navigation/urls/DialogHistoryUtil";
import type { DialogOptions } from "../../ui-kit/dialog/DialogOptions";
import type { HeaderOptions } from "../../ui-kit/header/HeaderOptions";
import "../util/editorUtil";
import { Editing } from "./Editing";
import { type EditorOpenOptions, findItem } from "./EditedItem";
import { EditorContent } from "./EditorContent";
import "./editor-page.css";

/**
 * One instance serves every opening of the editor. What belongs to a single opening sits in
 * #editing and #subscriptions: show() creates both, and #end() clears them before the next opening
 * and on dispose.
 */
class EditorPage extends FramedPage {
  protected override classNames = "slide-bottom";
  /** Where a sign-in leads back to. */
  url?: string;
  #editing?: Editing;
  /**
   * Functions that undo what #listen() has set up, run by #end().
   */
  #subscriptions: (() => unknown)[] = [];

  constructor() {
    super("editor");
    this.overlayOpenMode = "slide-bottom";
  }

  /**
   * The key is put together from parts: an existing page on a compact screen gives
   * "editor.title.edit.page.short", and without an editing the key begins with
   * "editor.title.new.post".
   */
  override get title(): string {
    const { item, isExisting } = this.#editing ?? {};
    const parts = ["editor.title", isExisting ? "edit" : "new", item?.contentType ?? "post"];
    if (item?.contentType === "post" && item.postType) parts.push(item.postType);
    if (App.isCompact) parts.push("short");
    return i18n.get(parts.join("."));
  }

  protected override get dialogOptions(): DialogOptions {
    return {
      type: "confirm",
      cssClass: "wide editor-dialog",
      okButtonText: this.#actionText,
      cancelButtonText: i18n.get("editor.action.cancel"),
      autoHide: false,
      submitByButton: true,
      preventFocus: true,
    };
  }

  /**
   * Both buttons lead to the same methods as those of the dialog, so closing and saving follow one
   * path on phones and elsewhere. The class "right" of the save button is also what saveButton()
   * looks for.
   */
  protected override get headerOptions(): HeaderOptions {
    const close = i18n.get("close");
    const onClose = (event: Event) => this._onClose(event);
    return {
      type: "header-editor",
      withLogo: false,
      buttons: [
        App.isIOS
          ? { type: "left custom header-button-editor-close", text: close, label: close, action: onClose }
          : { type: "back header-button-editor-close", text: "", label: close, action: onClose },
        {
          type: "right custom header-button-editor-save",
          text: this.#actionText,
          label: this.#actionText,
          action: this.#save,
        },
      ],
    };
  }

  /**
   * Returns without a new editing if the editor is already open as a dialog or is the topmost
   * overlay, so a second call does not touch what is being written.
   */
  override show(options: EditorOpenOptions = {}): unknown {
    const navigation = navigationMgr();
    // Has to come before the check below, which could otherwise take an editor that is just
    // closing for an open one and show nothing.
    if (this.isClosing) this.dispose();
    if (this.dialog || navigation?.getAllOverlays().at(-1) === this) return undefined;
    const item = findItem(options);
    if (!item) return this.leaveForHome();
    // The editor is shown but something lies above it. Its work must be kept before #end()
    // disposes of the editing and forgets it.
    if (navigation?.isPageShown(this.id)) this.#leaveUnsaved();
    this.#end();
    this.#editing = new Editing(item, this);
    const { contentType, postID, postType, channelID, menuItemID, installationID } = item;
    // Just the identifying fields go into the address, not the loaded records that the item may
    // carry as well.
    const subject = { contentType, postID, postType, channelID, menuItemID, installationID };
    this.url = addParameters("/editor", subject);
    navigation?.removeURLSearchParameter("search");
    this.#listen();
    // The editing has to exist by now, because the title, the button texts and render() all read
    // it.
    const shown = super.show(options);
    // The save button can be found only once the page stands, so its state is set after that.
    // Promise.resolve() copes with a result that is no promise.
    void Promise.resolve(shown).then(() => this.onBlockStateChange());
    return shown;
  }

  protected override render(): ReactNode {
    const { fullEditorLink } = this.data as EditorOpenOptions;
    return this.#editing && <EditorContent editing={this.#editing} fullEditorLink={fullEditorLink} />;
  }

  override hasChanged(): boolean {
    return this.#editing?.hasChanged() ?? false;
  }

  /**
   * In the dialog this is the OK button, in the header of a page the right one. It is null while
   * neither is there.
   */
  saveButton(): HTMLButtonElement | null {
    const place = this.dialog?.widget ?? this.header;
    return place?.querySelector<HTMLButtonElement>(".ok-button, .right") ?? null;
  }

  onBlockStateChange(): void {
    const button = this.saveButton();
    // Without a form there is nothing to save yet.
    const isBlocked = this.#editing?.form?.isBlocked() ?? true;
    // A busy button is left as it is, so that a change in the form cannot enable it while it is
    // marked as working.
    if (!button || button.getAttribute("aria-busy") === "true") return;
    button.disabled = isBlocked;
    button.title = isBlocked ? i18n.get("editor.pending-operation") : "";
  }

  onUpdate(): void {
    this.dialog?.recalcPos();
  }

  onDone(): void {
    // Takes the dialogs opened after the editor: if it is second of three, findIndex gives 1 and
    // slice(2) leaves the third. If the editor has no dialog in the list, findIndex gives -1 and
    // slice(0) takes them all.
    const dialogs = getOpenDialogs();
    // Whoever was asked about leaving meanwhile has nothing to lose any more.
    for (const question of dialogs.slice(dialogs.findIndex((dialog) => dialog === this.dialog) + 1))
      question.cancel();
    // Goes straight to #close() and past the question in _onClose(), as there is nothing left to
    // ask about.
    setTimeout(() => this.#close(), App.isMobile ? 1000 : 350);
  }

  protected override onDialogOk = (): void => this.#save();

  /**
   * Whether the editor closes is decided in _onClose(), which may have to ask first. The dialog is
   * then hidden by #close().
   */
  protected override onDialogCancel = (event?: Event): false => {
    this._onClose(event);
    return false;
  };

  /**
   * There are three ways out. Without changes the work is discarded and the editor closes at once;
   * with changes but no user the work is kept and it closes; otherwise the user is asked, and
   * leave() runs after the consent.
   */
  override _onClose(event?: Event | null, options?: CloseOptions): void {
    if (App.isIOS && !App.isNative) event?.stopPropagation();
    const leave = () => {
      this.#editing?.discard();
      this.#close(options);
    };
    if (!this.hasChanged()) {
      leave();
      return;
    }
    if (!authMgr.hasUser()) {
      // Signed out in another tab: nobody is here to ask, and the text waits in this one.
      this.#editing?.keepWork();
      this.#close(options);
      return;
    }
    const navigation = navigationMgr();
    const path = this.dialog?.getDialogPath();
    // A step back has taken the dialog out of the address.
    if (path && !window.location.pathname.startsWith(path)) navigation?.goTo(path);
    void navigation?.confirmChangeDiscard(leave);
  }

  override dispose(): void {
    this.#end();
    super.dispose();
  }

  get #actionText(): string {
    return i18n.get(`editor.action.${this.#editing?.isExisting ? "save" : "publish"}`);
  }

  #save = (): void => void this.#editing?.save();

  /**
   * As a dialog the editor just hides. As a page it has the feed or archive refreshed and then
   * removes its overlay, provided it has been rendered.
   */
  #close(options?: CloseOptions): void {
    if (this.dialog) {
      this.dialog.hide();
      return;
    }
    const navigation = navigationMgr();
    navigation?.refreshTopMostPage(["feed", "archive"]);
    if (this.widget) navigation?.hideOverlay(this, options);
  }

  /** Below a page that a notification opened, say. What was written there waits for its author. */
  #leaveUnsaved(): void {
    // Keeping comes first, while the editing is still there to be read.
    this.#editing?.keepWork();
    navigationMgr()?.hideOverlay(this, { skipTransition: true });
  }

  #listen(): void {
    // Held in a constant, so the listeners stay with the editing they were made for, even after
    // #editing has been replaced.
    const editing = this.#editing;
    const keep = () => editing?.keepWork();
    const resume = PauseResumeMgr.subscribeToResume(() => editing?.checkForNewerCopy());
    const pause = PauseResumeMgr.subscribeToPause(keep);
    // Leaving the page need not come with a pause, so the work is kept on either event.
    window.addEventListener("pagehide", keep);
    this.#subscriptions = [
      askBeforeUnload(() => this.hasChanged()),
      () => PauseResumeMgr.unsubscribe(resume),
      () => PauseResumeMgr.unsubscribe(pause),
      () => window.removeEventListener("pagehide", keep),
    ];
  }

  #end(): void {
    // splice(0) empties the list as it hands it over. A second call, say from dispose() after
    // show(), therefore finds nothing to undo.
    for (const end of this.#subscriptions.splice(0)) end();
    this.#editing?.dispose();
    this.#editing = undefined;
  }
}

export const editorPage = new EditorPage();

// The module is the instance itself, so callers that go through razo share its state with those
// that import editorPage.
razo.setModule("quillmere.ui.editor", editorPage);
