/** One opening of the editor: what is edited, the form and settings for it, and how it is saved. */
import { nanoid } from "nanoid";
import { inTime } from "../../core/api/inTime";
import type { Locale, Post } from "../../core/api/records";
import { debounce } from "../../core/common/debounce";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { Rights } from "../../core/posts/newsEnums";
import { deletePost } from "../../core/posts/postWrites";
import { authMgr } from "../../core/session/authMgr";
import { setBtnLoading } from "../../ui-kit/dom/buttonState";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { blur } from "../../ui-kit/focus/inputFocus";
import { Growl } from "../../ui-kit/growl/Growl";
import { Form } from "../fields/Form";
import type { ToolbarChanges } from "../toolbar/PostSettings";
import { Toolbar } from "../toolbar/Toolbar";
import type { OutdatedAnswer } from "../util/outdatedContent";
import { type BuiltSave, buildSaveRecord, type SaveKind } from "./buildSaveRecord";
import { ChangedCopy, isWatchedByFlag } from "./ChangedCopy";
import { Delivery, isPublished, isSame } from "./Delivery";
import {
  renewFormerPlaces,
  contentsOf,
  type EditedItem,
  formContentType,
  isNewPost,
  openItem,
  storedRecord,
} from "./EditedItem";
import { askAboutOutdatedContent, confirmNotifications } from "./questions";
import { showStored } from "./showStored";
import { type UnsavedWork, unsavedWork } from "./unsavedWork";

export interface EditorHost {
  saveButton(): HTMLButtonElement | null;
  onBlockStateChange(): void;
  /** The form has another height. */
  onUpdate(): void;
  /** All is stored. */
  onDone(): void;
}

export class Editing {
  form?: Form;
  /** Of posts, for those who may set them up. */
  toolbar?: Toolbar;
  #onRefresh?: () => void;
  #config?: object;
  #workID = nanoid();
  #endClaim?: () => void;
  #copy: ChangedCopy;
  #delivery = new Delivery();
  /** With a call or a question. */
  #isBusy = false;
  /** Nothing more is saved: the post would be created again. */
  #isDone = false;

  /** Once typing pauses: reading a long text takes its time. */
  readonly keepLater = debounce(() => this.keepWork(), 1000);

  constructor(
    public item: EditedItem,
    private readonly host: EditorHost,
  ) {
    this.#copy = new ChangedCopy(item);
  }

  get isExisting(): boolean {
    return !isNewPost(this.item);
  }

  get canManage(): boolean {
    return authMgr.hasRight(Rights.CONTENT, this.item.channel?.rights ?? []);
  }

  /** Answers whether it brought back what was written earlier and never saved. */
  async open(parent: HTMLElement): Promise<boolean> {
    this.item = await openItem(this.item);
    const unsaved = await this.#findUnsaved();
    if (this.#isDone) return false;
    if (unsaved) this.#workID = unsaved.id;
    this.#endClaim = unsavedWork.claim(this.#workID);
    this.#render(parent, unsaved);
    if (!unsaved) return false;
    if (!this.hasChanged()) {
      // It was stored after all.
      this.dropWork();
      this.#copy = new ChangedCopy(this.item);
      return false;
    }
    if (this.#copy.isOutdatedBy(this.item, unsaved.sent))
      void this.#whileBusy(() => this.#askAbout(this.item, false));
    return true;
  }

  /** What was sent as a new post before the tab was closed may have arrived. */
  async #findUnsaved(): Promise<UnsavedWork | undefined> {
    const unsaved = await unsavedWork.find(this.#subject);
    if (!unsaved?.sent || this.isExisting) return unsaved;
    if (!(await isPublished(this.item, unsaved.sent, unsaved.contents))) return unsaved;
    unsavedWork.drop(unsaved.id);
    return this.#findUnsaved();
  }

  /** A colleague's version has taken the place of all that was there. */
  whenRefreshed(onRefresh: () => void): void {
    this.#onRefresh = onRefresh;
  }

  startOver(): void {
    const parent = this.form?.element.parentElement;
    this.dropWork();
    this.form?.dispose();
    this.toolbar?.dispose();
    if (parent) this.#render(parent);
  }

  #render(parent: HTMLElement, unsaved?: UnsavedWork): void {
    this.#renderForm(parent, unsaved);
    const { contentType, post, channel } = this.item;
    if (contentType === "page" || !this.canManage) return;
    this.toolbar = new Toolbar();
    this.toolbar.update({ ...post, channel }, {}, unsaved?.settings);
  }

  #renderForm(parent: HTMLElement, unsaved?: UnsavedWork, locale?: Locale): void {
    const { installation } = this.item;
    this.#config = unsaved?.config;
    this.#copy = new ChangedCopy(this.item, unsaved);
    this.#delivery = new Delivery(unsaved?.sent);
    this.form = new Form({
      contentType: formContentType(this.item),
      contents: contentsOf(this.item),
      unsaved: unsaved?.contents,
      parent,
      locale,
      contentPageLink: installation?.links?.preview?.href ?? "",
      installationConfig: { ...installation?.config, ...this.#config },
      onAdditionalDataChanged: (config) => {
        this.#config = { ...this.#config, ...config };
      },
      onUpdate: () => this.host.onUpdate(),
      onBlockStateChange: () => {
        this.host.onBlockStateChange();
        // Something was uploaded, say.
        this.keepLater();
      },
    });
    this.host.onBlockStateChange();
  }

  hasChanged(): boolean {
    if (this.#isDone) return false;
    return Boolean(this.#changedConfig || this.form?.hasChanged() || this.toolbar?.hasChanged());
  }

  /** For whoever comes back after the tab, the session or the app has ended. */
  keepWork(): void {
    if (!this.form || this.#isDone) return;
    if (!this.hasChanged()) {
      this.dropWork();
      return;
    }
    unsavedWork.keep({
      id: this.#workID,
      subject: this.#subject,
      contents: this.form.getChanges(),
      settings: this.toolbar?.getChoices(),
      config: this.#changedConfig,
      updated: this.#copy.updated,
      sent: this.#delivery.sent,
    });
  }

  dropWork(): void {
    this.#delivery.sent = undefined;
    unsavedWork.drop(this.#workID);
  }

  /** The user has given up what was written, or taken it back. What never came to be shown stays. */
  discard(): void {
    this.#isDone = true;
    if (this.form) this.dropWork();
  }

  async save(given: ToolbarChanges = {}, isConfirmed = false): Promise<void> {
    const { form, toolbar } = this;
    if (!form || this.#isBusy || this.#isDone) return;
    if (this.#copy.mayBeOutdated(this.item) && !(await this.#whileBusy(() => this.#mayReplaceStoredCopy())))
      return;
    if (!form.checkRequiredFields() || toolbar?.checkRequiredInputs() === false) return;
    if (form.isBlocked()) {
      new Growl(i18n.get("editor.pending-operation"));
      return;
    }
    // As long as nobody sees the channel, nobody is notified.
    const isHeard = Boolean(this.item.channel?.published);
    const channels = isHeard && !isConfirmed && toolbar?.getPushSettings();
    if (channels) confirmNotifications(channels, () => this.save({}, true));
    else await this.#whileBusy(() => this.#send(form, given), " ...");
  }

  unpublish(): void {
    void this.save({ publish: false, unpublish: null });
  }

  async delete(): Promise<void> {
    if (this.#isBusy || this.#isDone) return;
    await this.#whileBusy(async () => {
      await inTime(deletePost(this.item.postID ?? ""));
      this.#finish("delete");
    });
  }

  /** The user is back in the app, and somebody else may have been here meanwhile. */
  async checkForNewerCopy(): Promise<void> {
    const latest = isWatchedByFlag() && (await this.#findNewerCopy());
    if (!latest || this.#isBusy || this.#isDone) return;
    await this.#whileBusy(() => this.#askAbout(latest, false));
  }

  dispose(): void {
    this.#delivery.abort();
    this.#isDone = true;
    this.#endClaim?.();
    this.form?.dispose();
    this.toolbar?.dispose();
  }

  get #subject(): string {
    const { postID, channelID, installationID, menuItemID } = this.item;
    return postID ?? channelID ?? installationID ?? menuItemID ?? "";
  }

  /** What a page says nothing of is on. */
  get #changedConfig(): object | undefined {
    const stored: Record<string, unknown> = { ...this.item.installation?.config };
    const changed = Object.entries(this.#config ?? {}).filter(
      ([name, value]) => (stored[name] ?? true) !== value,
    );
    return changed.length > 0 ? Object.fromEntries(changed) : undefined;
  }

  #findNewerCopy(): Promise<EditedItem | undefined> {
    return this.#copy.findNewer(this.item, this.#delivery.sent);
  }

  async #mayReplaceStoredCopy(): Promise<boolean> {
    const latest = await this.#findNewerCopy();
    if (this.#isDone) return false;
    if (!latest) return true;
    if ((await this.#askAbout(latest, true)) !== "save") return false;
    // Decided, also for the next attempt.
    this.#copy.updated = storedRecord(latest)?.updated;
    return true;
  }

  async #askAbout(latest: EditedItem, isSaving: boolean): Promise<OutdatedAnswer> {
    const answer = await askAboutOutdatedContent(isSaving);
    if (answer === "refresh" && !this.#isDone) this.#refresh(latest);
    return answer;
  }

  /** One thing at a time. The button shows that it goes on. */
  async #whileBusy<Result>(task: () => Promise<Result>, text = ""): Promise<Result | undefined> {
    const button = this.host.saveButton();
    this.#isBusy = true;
    setBtnLoading(button, true, text && `${button?.textContent ?? ""}${text}`);
    try {
      return await task();
    } catch (error) {
      defaultOnError(error);
      return undefined;
    } finally {
      this.#isBusy = false;
      setBtnLoading(button, false);
      this.host.onBlockStateChange();
    }
  }

  #refresh(latest: EditedItem): void {
    const { element, locale } = this.form ?? {};
    const parent = element?.parentElement;
    this.item = latest;
    this.form?.dispose();
    if (parent) this.#renderForm(parent, undefined, locale);
    if (this.canManage) this.toolbar?.update({ ...latest.post, channel: latest.channel });
    this.dropWork();
    showStored(storedRecord(latest));
    this.#onRefresh?.();
  }

  async #send(form: Form, given: ToolbarChanges): Promise<void> {
    const delivery = this.#delivery;
    // What is written now would not be saved, and go with the editor.
    this.#freeze(true);
    const notice = App.isMobile && showProgress(this.isExisting ? "save.loading" : "publish.loading");
    try {
      const arrived = await delivery.findArrived(this.item);
      // Whoever has given it up meanwhile wants nothing to be sent.
      if (this.#isDone) return;
      if (arrived) this.#goOnWith(arrived);
      const { record, kind } = this.#build(form, given);
      // It is what the user has when the call fails.
      const send = () => delivery.send(this.item, record, () => this.keepWork());
      const saved = arrived && !this.hasChanged() ? arrived : await send();
      if (this.#isDone) return;
      this.#finish(arrived ? "publish" : kind);
      showStored(saved);
    } finally {
      if (notice) notice.remove();
      if (!this.#isDone) this.#freeze(false);
      // The user has been told that it had not arrived. What was changed since waits for the next press.
      delivery.awaitLate((sent) => {
        if (this.form === form && isSame(sent, form.getChanges())) void this.save({}, true);
      });
    }
  }

  #build(form: Form, given: ToolbarChanges): BuiltSave {
    const isOut = Boolean(storedRecord(this.item)?.published);
    const isKept = given.publish !== null && given.unpublish !== null && isOut;
    return buildSaveRecord({
      item: this.item,
      contents: renewFormerPlaces(this.item, form.getUpdatedContents()),
      settings: { ...given, ...this.toolbar?.getUpdatedSettings(isKept), ...pick(given) },
      canManage: this.canManage,
      config: this.#changedConfig,
    });
  }

  /** What has been changed since it was sent belongs into the same post. */
  #goOnWith(post: Post): void {
    this.item = { ...this.item, postID: post.id, post };
    this.#copy = new ChangedCopy(this.item);
    this.form?.compareWith(contentsOf(this.item));
    // Its readers have been notified.
    const settings = { ...this.toolbar?.settings, notifications: undefined };
    this.toolbar?.update(post, {}, settings);
  }

  #freeze(isFrozen: boolean): void {
    for (const part of [this.form?.element, this.toolbar?.getWidget()])
      part?.toggleAttribute("inert", isFrozen);
  }

  #finish(kind?: SaveKind): void {
    this.#isDone = true;
    this.dropWork();
    const key =
      kind === "delete" && authMgr.canAccessTrash() ? "trash.done" : `editor.action.success.${kind}`;
    if (kind) new Growl(i18n.get(key), { type: "success" });
    this.host.onDone();
  }
}

/** What the caller wants of the publication holds over the settings. */
const pick = ({ publish }: ToolbarChanges): ToolbarChanges => (publish == null ? {} : { publish });

function showProgress(key: string): HTMLElement {
  blur();
  const options = { type: "light with-loader", sticky: true, hideOnClick: false };
  return new Growl(i18n.get(key), options);
}
