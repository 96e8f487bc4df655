/** The tutorial of the first day: a few pages of the tenant's own, one after the other. */
import type { ReactNode } from "react";
import { api } from "../../core/api/api";
import { inTime } from "../../core/api/inTime";
import { wait } from "../../core/common/debounce";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import type { CloseOptions, NavigationData } from "../../core/page/Page";
import { razo } from "../../core/razo";
import { authMgr } from "../../core/session/authMgr";
import { FramedPage } from "../../navigation/frame/FramedPage";
import type { DialogOptions } from "../../ui-kit/dialog/DialogOptions";
import { setBtnLoading } from "../../ui-kit/dom/buttonState";
import type { HeaderOptions } from "../../ui-kit/header/HeaderOptions";
import { Tutorial, type TutorialHandle } from "./Tutorial";
import { type TutorialPart, tutorialParts } from "./tutorialParts";

/** In ms: how long the server is waited for. */
const PATIENCE = 3000;

/**
 * Shown either as an overlay or as a page with header buttons. Both ways lead to #answer, which
 * turns the pages through the tutorial's handle or hands over to #finish, where the setting is
 * saved before the page closes.
 */
class WelcomePage extends FramedPage {
  override overlayOpenMode = App.isNative ? "skip-transition" : "slide-bottom";
  #parts: TutorialPart[] = [];
  /**
   * Set and cleared by the ref in render, so it is null while no tutorial is mounted.
   */
  #tutorial: TutorialHandle | null = null;

  constructor() {
    super("welcome", "welcome.title");
  }

  /** With any option the user's own setting does not count, but the tenant's does. */
  override show(option?: NavigationData | true): unknown {
    // Without an option the user's own setting decides; true or a navigation object overrules it.
    const isWanted = option || authMgr.getUserConfig("tutorialActive");
    if (!authMgr.getBranchConfig()?.tutorialActive || !isWanted || this.widget) return undefined;
    // Must come before super.show, because the dialog options, the header options and render all
    // read the parts.
    this.#parts = tutorialParts();
    // The buttons are adjusted once showing has settled; with several pages this hides the back
    // button on the first.
    return Promise.resolve(super.show(option === true ? {} : option)).then(() => this.#adjustButtons());
  }

  protected override opensAsOverlay({ forceOverlay }: NavigationData): boolean {
    return App.isMobile || forceOverlay === true;
  }

  /**
   * One page makes an alert whose button says it is done. Several make a confirm dialog, whose
   * cancel button serves as the way back.
   */
  protected override get dialogOptions(): DialogOptions {
    const { hasSeveral } = this;
    return {
      type: hasSeveral ? "confirm" : "alert",
      okButtonText: this.#okText(hasSeveral),
      cancelButtonText: i18n.get("welcome.back"),
      cssClass: `wide welcome ${hasSeveral ? "multi-page" : "single-page"}`,
      autoHide: false,
      submitByButton: true,
    };
  }

  /**
   * The class ok-button is needed on the button: #okButton finds it by that class, and #answer
   * recognises a press by it.
   */
  protected override get headerOptions(): HeaderOptions {
    const text = this.#okText(this.hasSeveral);
    const action = (event: Event) => this.#answer(event);
    const jsx = (
      <button
        type="button"
        className="header-button statistics-link ok-button"
        onClick={({ nativeEvent }) => action(nativeEvent)}
      >
        {text}
      </button>
    );
    return { buttons: [null, { type: "right custom ok-button", text, action, jsx }] };
  }

  private get hasSeveral(): boolean {
    return this.#parts.length > 1;
  }

  #okText(hasMore: boolean): string {
    return i18n.get(hasMore ? "welcome.continue" : "welcome.done");
  }

  protected render(): ReactNode {
    return (
      <Tutorial
        parts={this.#parts}
        ref={(tutorial) => {
          this.#tutorial = tutorial;
        }}
        onMove={() => this.#adjustButtons()}
        onSkip={() => void this.#finish()}
      />
    );
  }

  /**
   * The dialog's element comes first, if there is a dialog; otherwise the page's own is searched.
   */
  get #frame(): HTMLElement | null | undefined {
    return this.dialog?.widget ?? this.widget;
  }

  get #okButton(): HTMLButtonElement | null | undefined {
    return this.#frame?.querySelector<HTMLButtonElement>("button.ok-button");
  }

  /**
   * Runs after showing and after each move. On the second of three pages the button says continue
   * and back is visible; on the third it says done. Without a tutorial both defaults are true,
   * which gives done and no way back.
   */
  #adjustButtons(): void {
    const { isFirst = true, isLast = true } = this.#tutorial ?? {};
    if (this.#okButton) this.#okButton.textContent = this.#okText(!isLast);
    const back = this.#frame?.querySelector<HTMLElement>(".cancel-button");
    if (!back) return;
    // What is hidden loses the focus.
    if (isFirst && back === document.activeElement) this.#okButton?.focus();
    // Visibility, unlike display, keeps the button's place, so the layout does not jump between
    // pages.
    back.style.visibility = isFirst ? "hidden" : "";
  }

  /** Leads from page to page, and out of the last one. */
  readonly #answer = (event?: Event): false => {
    // Escape reaches the button that has the focus, but does not press it.
    const isPress = !(event instanceof KeyboardEvent && event.key === "Escape");
    // Stays undefined for Escape and for a call without an event. Escape thus finishes on
    // whichever page it is pressed, while a call without an event goes back one page, or finishes
    // on the first.
    const pressed = isPress && event?.target instanceof Element ? event.target : undefined;
    const tutorial = this.#tutorial;
    if (tutorial && !tutorial.isLast && pressed?.closest(".ok-button")) tutorial.next();
    else if (tutorial && !tutorial.isFirst && (!event || pressed?.closest(".cancel-button")))
      tutorial.previous();
    else void this.#finish();
    // False in each case, since closing is left to #finish.
    return false;
  };

  /**
   * These two fields must stay below #answer: fields are initialised in order, and reading a
   * private one too early throws.
   */
  protected override onDialogOk = this.#answer;
  protected override onDialogCancel = this.#answer;

  /** Whoever has seen it, or does not want to, is not shown it again. */
  async #finish(event?: Event | null, options?: CloseOptions): Promise<void> {
    const button = this.#okButton;
    if (button?.disabled) return;
    // Someone who has already finished the tutorial and opens it again gets here with the setting
    // off, and it closes without a request.
    if (authMgr.getUserConfig("tutorialActive")) {
      setBtnLoading(button, true, App.isMobile ? null : `${i18n.get("welcome.done")}...`);
      // It comes again with the next start when the server has not heard of it.
      const saving = inTime(api.updateUserConfig({ tutorialActive: false }));
      // Closes after the answer or after 3000 ms, whichever is first. A failed request is
      // swallowed, so that it cannot keep the user on this page.
      await Promise.race([saving, wait(PATIENCE)]).catch(() => undefined);
      setBtnLoading(button, false);
    }
    // Calls the inherited method directly, because the override below leads back into #finish.
    super._onClose(event, options);
  }

  /**
   * Closing by this way also saves the setting first.
   */
  override _onClose(event?: Event | null, options?: CloseOptions): void {
    void this.#finish(event, options);
  }
}

export const welcomePage = new WelcomePage();

razo.setModule("yq.ui.welcome", welcomePage);
