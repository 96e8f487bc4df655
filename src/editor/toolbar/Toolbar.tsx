/**
 * The settings below a post: who is notified of a new one, and what readers may do with it. Only what differs from the
 * post, or for a new one from its channel, is stored.
 */
import type { ReactNode } from "react";
import type { Enabled } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { razo } from "../../core/razo";
import { dateIsPast } from "../../ui-kit/date/formatDate";
import { highlight } from "../../ui-kit/dom/highlight";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { Growl } from "../../ui-kit/growl/Growl";
import { getShareURL } from "../../ui-kit/links/shareLinks";
import {
  type EditedPost,
  getShareTypes,
  getStoredShareType,
  isLink,
  optionKinds,
  publicationMargin,
  type SettingsSections,
  type ShareType,
  type ToolbarChanges,
  type ToolbarSettings,
  withChannelDefaults,
} from "./PostSettings";
import { ToolbarView } from "./ToolbarView";

export class Toolbar {
  installation: EditedPost = {};
  settings: SettingsSections = { options: {}, sharing: { url: "", type: "" } };
  #widget?: HTMLElement;
  #onInvalid?: () => void;

  getWidget(): HTMLElement {
    if (this.#widget) return this.#widget;
    this.#widget = document.createElement("div");
    this.#widget.className = "editor-toolbar";
    return this.#widget;
  }

  /** `onInvalid`: the user has to see the settings. `unsaved`: what was chosen earlier. */
  update(post: EditedPost, onInvalid?: () => void, unsaved?: SettingsSections): void {
    this.#onInvalid = onInvalid ?? this.#onInvalid;
    this.installation = withChannelDefaults(post);
    const { installation } = this;
    for (const { field } of optionKinds) this.settings.options[field] = installation[field] === true;
    const url = installation.sharingURLs?.default ?? "";
    this.settings.sharing = { url, type: getStoredShareType(installation) };
    if (this.#isNew && this.#notifications.length > 0) {
      const defaults = installation.channel?.notificationChannelsDefault ?? [];
      const starts = this.#notifications.map((name) => [name, defaults.includes(name)]);
      this.settings.notifications = { ...Object.fromEntries(starts), ...this.settings.notifications };
    }
    this.settings = { ...this.settings, ...unsaved };
    this.draw();
  }

  /** There is something to set. */
  get hasSettings(): boolean {
    return this.settings.notifications !== undefined || this.#allowed.length > 0;
  }

  getPushSettings(): string {
    const { notifications = {} } = this.settings;
    return [notifications.push && "push", notifications.email && "email"].filter(Boolean).join(", ");
  }

  getSettings(alreadyPublished = false): ToolbarSettings {
    const options = this.#allowed.map(({ field }) => [field, this.settings.options[field]]);
    return {
      ...(!alreadyPublished && this.getPublication()),
      push: this.getPushSettings(),
      ...(Object.fromEntries(options) as Enabled),
      ...this.#sharing(),
    };
  }

  getUpdatedSettings(alreadyPublished = false): ToolbarChanges {
    const { sharingURL, publish, unpublish, push, ...options } = this.getSettings(alreadyPublished);
    const { installation } = this;
    const changed = Object.entries(options).filter(
      ([field, value]) => value !== undefined && value !== (installation[field as keyof Enabled] ?? false),
    );
    const changes: ToolbarChanges = Object.fromEntries(changed);
    const isShared = options.sharingEnabled === true;
    const isOtherURL = sharingURL !== installation.sharingURLs?.default;
    if (isShared && (isOtherURL || this.settings.sharing.type === "direct")) {
      changes.sharingURLs = JSON.stringify({ default: sharingURL ?? "" });
    }
    if (publish != null) changes.publish = publish;
    if (unpublish != null) changes.unpublish = unpublish;
    if (push) changes.push = push;
    return changes;
  }

  /** A post that is shared needs an address to share. */
  checkRequiredInputs(): boolean {
    const { options, sharing } = this.settings;
    const isAsked = this.installation.sharingAllowed && options.sharingEnabled && sharing.type === "url";
    if (!isAsked || isLink(sharing.url)) return true;
    new Growl(i18n.get("editor.toolbar.sharing.error"), { type: "error" });
    this.#onInvalid?.();
    highlight(this.#widget?.querySelector<HTMLElement>(".share-url"));
    return false;
  }

  hasChanged(): boolean {
    const { publish: _publish, unpublish: _unpublish, push: _push, ...options } = this.getUpdatedSettings();
    const { type } = this.settings.sharing;
    if (type === "direct" && getStoredShareType(this.installation) === type) delete options.sharingURLs;
    return Object.keys(options).length > 0;
  }

  dispose(): void {
    unmountSafely(this.#widget);
  }

  #chooseShareType(type: ShareType): void {
    const { sharing } = this.settings;
    if (type === sharing.type) return;
    if (sharing.type === "url") sharing.oldURL = sharing.url;
    const { id, channel } = this.installation;
    if (type === "url") sharing.url = sharing.oldURL ?? "";
    if (type === "direct") sharing.url = (id && getShareURL({ entityType: "post", id, channel })) || "";
    sharing.type = type;
  }

  get #isNew(): boolean {
    return !this.installation.published && !this.installation.updated;
  }

  get #notifications() {
    const allowed = this.installation.channel?.notificationChannelsAllowed ?? [];
    return (["push", "email"] as const).filter((name) => allowed.includes(name));
  }

  get #allowed() {
    return optionKinds.filter(({ topic }) => this.installation[`${topic}Allowed`]);
  }

  /** What ending the publication means for a post that is out, or will be. */
  protected getPublication(): Pick<ToolbarSettings, "publish" | "unpublish"> {
    const { published, unpublished } = this.installation;
    if (!published) return {};
    const isAhead = !dateIsPast(published, new Date(), publicationMargin);
    const endsLater = unpublished !== undefined && !dateIsPast(unpublished);
    if (isAhead || endsLater) return { publish: isAhead ? null : undefined, unpublish: null };
    return { publish: false, unpublish: null };
  }

  #sharing(): Pick<ToolbarSettings, "sharingEnabled" | "sharingURL"> {
    const { type, url } = this.settings.sharing;
    if (!this.installation.sharingAllowed) return {};
    const isShared = this.settings.options.sharingEnabled === true && (type !== "url" || url !== "");
    if (!isShared) return { sharingEnabled: false };
    const sourceLink = this.installation.source?.externalLink;
    return { sharingEnabled: true, sharingURL: type === "source" ? sourceLink : url };
  }

  protected draw(): void {
    renderInto(this.getWidget(), this.render());
  }

  protected render(): ReactNode {
    const { settings, installation } = this;
    const change =
      <Args extends unknown[]>(apply: (...args: Args) => void) =>
      (...args: Args) => {
        apply(...args);
        this.draw();
      };
    return (
      <ToolbarView
        settings={{ ...settings }}
        notifications={settings.notifications ? this.#notifications : []}
        isChannelPublished={Boolean(installation.channel?.published)}
        options={this.#allowed}
        shareTypes={getShareTypes(installation)}
        onNotify={change((name, isOn) => {
          settings.notifications = { ...settings.notifications, [name]: isOn };
        })}
        onOption={change((field, isOn) => {
          settings.options[field] = isOn;
        })}
        onShareType={change((type) => this.#chooseShareType(type))}
        onShareURL={change((url) => {
          settings.sharing.url = url.trim();
        })}
      />
    );
  }
}

razo.setModule("quillmere.editor.Toolbar", Toolbar);
