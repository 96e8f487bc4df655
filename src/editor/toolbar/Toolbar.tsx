/**
 * The settings below a post. The client offers who is notified of a new one and what readers may do with it; other
 * front ends have all tools. Only what differs from the post, or for a new one from its channel, is stored.
 */
import type { ReactNode } from "react";
import type { Enabled, Id } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { razo } from "../../core/razo";
import { authMgr } from "../../core/session/authMgr";
import { dateIsPast } from "../../ui-kit/date/formatDate";
import { createElement } from "../../ui-kit/dom/createElement";
import { highlight } from "../../ui-kit/dom/highlight";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { Growl } from "../../ui-kit/growl/Growl";
import { lazyPart } from "../../ui-kit/lazy/lazyPart";
import { SectionSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import {
  type EditedPost,
  getAllowedOptions,
  getNotificationChannels,
  getStoredShareType,
  isLink,
  isReached,
  type SettingsChoices,
  type SettingsSections,
  type ToolbarChanges,
  type ToolbarSettings,
  withChannelDefaults,
} from "./PostSettings";
import { keepInOrder } from "./schedule";
import type { ToolbarHost } from "./ToolbarHost";
import { ToolbarView } from "./ToolbarView";

/**
 * Behind a dynamic import, so that the client's settings do not pull in the full ones.
 */
const FullSettings = lazyPart(
  async () => (await import("../full-toolbar/FullSettings")).FullSettings,
  <SectionSpinner />,
);

/**
 * update() reads the post into #stored and lays unsaved choices over it as settings. The controls
 * then replace sections of settings through onChange, and each change draws again. The getters
 * compare settings with installation to find what is to be stored, while getChoices() and
 * hasChanged() compare them with #stored. A post without updated counts as new throughout.
 */
export class Toolbar {
  installation: EditedPost = {};
  /** The page around. */
  editor: ToolbarHost = {};
  /**
   * Its sections are shared with #stored until they are replaced. Changing one in place changes
   * both, and hasChanged() would not notice.
   */
  settings: SettingsSections = { options: {}, sharing: { url: "", type: "" } };
  /**
   * Read while the settings are built and drawn, so a different value has to be set before
   * update().
   */
  _clientMode = authMgr.isClient();
  /** As the post has them. */
  #stored = this.settings;
  #widget?: HTMLElement;
  #showInvalid?: () => void;
  /**
   * Read once, at construction. It is null without the parameter, and counts only for a post that
   * has no campaign of its own.
   */
  readonly #initialCampaignId = new URLSearchParams(window.location.search).get("campaign");

  getWidget(): HTMLElement {
    // The same element is kept for good, so it can be put into the page before or after the first
    // drawing.
    if (this.#widget) return this.#widget;
    this.#widget = createElement("div", "editor-toolbar");
    return this.#widget;
  }

  /** `unsaved`: what `getChoices` answered earlier. */
  update(post: EditedPost = {}, host: ToolbarHost = {}, unsaved?: SettingsChoices): void {
    this.installation = withChannelDefaults(post);
    this.editor = host;
    // Needs the installation set above. It also looks at the former settings, so notification
    // switches keep their position when update() runs again.
    this.#stored = this.#readSettings();
    // Merged field by field, as unsaved holds only the options that were moved. Spreading unsaved
    // alone would replace the whole section and lose the others.
    const options = { ...this.#stored.options, ...unsaved?.options };
    this.settings = { ...this.#stored, ...unsaved, options };
    this.#draw();
  }

  /** Without showing it. */
  updateData(post: EditedPost): void {
    // Neither fills in the channel's defaults nor touches settings and #stored: the user's choices
    // stay and are compared with this post from now on.
    this.installation = post;
  }

  /** Without the rest, which somebody else may change before they come back. */
  getChoices(): SettingsChoices {
    const { settings } = this;
    // Replaces the whole options section in the result below, so that one moved switch does not
    // carry the others along. It may be empty.
    const options = pickChanged(settings.options, this.#stored.options);
    return { ...pickChanged(settings, this.#stored), options };
  }

  /** There is something to set. */
  get hasSettings(): boolean {
    return this.settings.notifications !== undefined || getAllowedOptions(this.installation).length > 0;
  }

  getSettings(alreadyPublished = false): ToolbarSettings {
    const { installation, settings } = this;
    const options = getAllowedOptions(installation).map(({ field }) => [
      field,
      this.#getOption(field).enabled,
    ]);
    // Replaces the plain sharing option further down, since sharing also depends on its address.
    // Where sharing is not allowed, both values are undefined.
    const { enabled, url } = installation.sharingAllowed ? this.getShareSettings() : {};
    return {
      ...(!alreadyPublished && this.#getPublication()),
      push: this.getPushSettings(),
      ...(Object.fromEntries(options) as Enabled),
      sharingEnabled: enabled,
      sharingURL: url,
      source: settings.embedSource,
      ...this.getCampaignSettings(),
      ...this.getGhostwritingSettings(),
    };
  }

  /**
   * Narrows getSettings() down to real differences. The address leaves under another name and as
   * JSON text, unlike the object a post carries.
   */
  getUpdatedSettings(alreadyPublished = false): ToolbarChanges {
    const settings = this.getSettings(alreadyPublished);
    const { sharingURL, publish, unpublish, push, source, campaignId, authorID, ...options } = settings;
    const { installation } = this;
    // A field the post lacks counts as false. For a new post, likes that are off without a channel
    // default are dropped, while comments switched off against a default of true stay as false.
    const changed = Object.entries(options).filter(
      ([field, value]) => value !== undefined && value !== (installation[field as keyof Enabled] ?? false),
    );
    const changes: ToolbarChanges = Object.fromEntries(changed);
    const isOtherURL = sharingURL !== installation.sharingURLs?.default;
    // A direct address is stored whenever sharing is reported as on, even if it equals the stored
    // one.
    if (options.sharingEnabled && (isOtherURL || this.settings.sharing.type === "direct")) {
      changes.sharingURLs = JSON.stringify({ default: sharingURL ?? "" });
    }
    // Loose comparison on purpose of the values: null and undefined are dropped, but false has to
    // pass, as it ends the publication.
    if (publish != null) changes.publish = publish;
    if (unpublish != null) changes.unpublish = unpublish;
    if (push) changes.push = push;
    const { name, externalLink } = installation.source ?? {};
    if (source && (source.name !== name || source.externalLink !== externalLink)) changes.source = source;
    // null passes here, as it takes the campaign away from the post.
    if (campaignId !== undefined) changes.campaignId = campaignId;
    if (authorID) changes.authorID = authorID;
    return changes;
  }

  getPushSettings(): string {
    const { push, email } = this.settings.notifications ?? {};
    return [push && "push", email && "email"].filter(Boolean).join(", ");
  }

  /** true: at once. */
  getSchedulingSettings(): { publish?: true | string; unpublish?: string } {
    const { scheduling } = this.settings;
    if (!scheduling || this.installation.published) return {};
    // Put in order at the time of asking, so a moment that has passed while the settings were open
    // becomes the present one. Without a planned beginning, publish is true.
    const { publish, unpublish } = keepInOrder(scheduling);
    return { publish: publish?.toISOString() ?? true, unpublish: unpublish?.toISOString() };
  }

  getCommentSettings = () => this.#getOption("commentingEnabled");
  getLikeSettings = () => this.#getOption("likingEnabled");
  getAcknowledgeSettings = () => this.#getOption("acknowledgingEnabled");
  getHighlightSettings = () => this.#getOption("highlighted");

  getShareSettings(): { enabled?: boolean; url?: string } {
    const { source, sharingURLs, sharingEnabled = false, updated } = this.installation;
    const { type, url: chosen } = this.settings.sharing;
    // The address of a source is taken from the post, not from the settings, where the former
    // address may still stand.
    const url = (type === "source" ? source?.externalLink : chosen) ?? "";
    // With a typed address, sharing counts as on only once something is typed; the other types do
    // without this test.
    const enabled = this.settings.options.sharingEnabled === true && (type !== "url" || url !== "");
    // An empty result means no change. A new post never gets it, nor does the direct type.
    const isSame = enabled === sharingEnabled && url === (sharingURLs?.default ?? "") && type !== "direct";
    if (updated && isSame) return {};
    return enabled ? { enabled, url } : { enabled };
  }

  getCampaignSettings(): { campaignId?: Id | null } {
    const { campaign } = this.settings;
    // A post without a campaign counts as null, so choosing none for it is no change.
    return campaign && campaign.campaignId !== (this.installation.campaignId ?? null) ? campaign : {};
  }

  getGhostwritingSettings(): { authorID?: Id } {
    const { ghostwriting } = this.settings;
    return ghostwriting?.authorID && ghostwriting.authorID !== this.#author ? ghostwriting : {};
  }

  /** `show`: the user has to see the settings, as one of them is wrong. */
  whenInvalid(show: () => void): void {
    this.#showInvalid = show;
  }

  /** A post that is shared needs an address to share. */
  checkRequiredInputs(): boolean {
    const { options, sharing } = this.settings;
    const isAsked = this.installation.sharingAllowed && options.sharingEnabled && sharing.type === "url";
    if (!isAsked || isLink(sharing.url)) return true;
    new Growl(i18n.get("editor.toolbar.sharing.error"), { type: "error" });
    // Comes before the focus, so that the caller can first bring the field into view.
    this.#showInvalid?.();
    const field = this.#widget?.querySelector<HTMLElement>(".share-url");
    highlight(field);
    field?.focus();
    return false;
  }

  /** What a new post starts with is no change, nor is who hears of it. */
  hasChanged(): boolean {
    return describeChoices(this.settings) !== describeChoices(this.#stored);
  }

  dispose(): void {
    unmountSafely(this.#widget);
  }

  /**
   * Empty for a saved post whose option is unchanged. A new post answers with each option's state,
   * and getUpdatedSettings() sorts out the defaults.
   */
  #getOption(field: keyof Enabled): { enabled?: boolean } {
    const { updated, [field]: stored = false } = this.installation;
    const enabled = this.settings.options[field];
    return updated && enabled === stored ? {} : { enabled };
  }

  #readSettings(): SettingsSections {
    const { installation: post, _clientMode: isClient } = this;
    const { published, unpublished, updated, channel, sharingURLs } = post;
    const options = getAllowedOptions(post).map(({ field }) => [field, post[field] === true]);
    const settings: SettingsSections = {
      options: Object.fromEntries(options) as Enabled,
      sharing: { url: sharingURLs?.default ?? "", type: getStoredShareType(post) },
    };
    const names = getNotificationChannels(post);
    // Only before publication, and for the client only until the first save.
    if (names.length > 0 && !published && !(isClient && updated)) {
      const starts = names.map((name) => [
        name,
        channel?.notificationChannelsDefault?.includes(name) ?? false,
      ]);
      // Switches that were moved before win over the channel's defaults.
      settings.notifications = { ...Object.fromEntries(starts), ...this.settings.notifications };
    }
    // Without the sections below, the getters for schedule, campaign and author answer with
    // nothing.
    if (isClient) return settings;
    // An end that has passed is left out; keepInOrder() would otherwise move it to a minute from
    // now.
    const endsLater = unpublished !== undefined && !isReached(unpublished);
    return {
      ...settings,
      scheduling: endsLater ? { unpublish: new Date(unpublished) } : {},
      campaign: { campaignId: post.campaignId ?? this.#initialCampaignId },
      ghostwriting: { authorID: this.#author },
    };
  }

  /** For a post that is out, or will be, a save from here is its end. */
  #getPublication(): Pick<ToolbarSettings, "publish" | "unpublish"> {
    const { published, unpublished } = this.installation;
    if (published) {
      const isAhead = !isReached(published);
      const endsLater = unpublished !== undefined && !dateIsPast(unpublished);
      // A publication still ahead is called off with null. One that is out stays untouched if its
      // end is still to come, and is otherwise ended with false.
      return { publish: isAhead ? null : endsLater ? undefined : false, unpublish: null };
    }
    if (this._clientMode) return {};
    const { publish = true, unpublish = null } = this.getSchedulingSettings();
    return { publish, unpublish };
  }

  /** Under whose name the post is shown, unless somebody else is chosen. */
  get #author(): Id | undefined {
    return this.installation.updated ? this.installation.authorID : authMgr.getUserId();
  }

  #draw(): void {
    renderInto(this.getWidget(), this.#render());
  }

  #render(): ReactNode {
    const props = {
      post: this.installation,
      settings: this.settings,
      // Merges whole sections only, so a control has to pass its section complete. Starting from
      // this.settings rather than the drawn props keeps a change to another section made in
      // between.
      onChange: (changed: Partial<SettingsSections>) => {
        this.settings = { ...this.settings, ...changed };
        this.#draw();
      },
    };
    if (this._clientMode) return <ToolbarView {...props} />;
    return <FullSettings {...props} host={this.editor} getSettings={(isOut) => this.getSettings(isOut)} />;
  }
}

/**
 * Compares as JSON, so dates count by their moment and the order of keys matters. A key that only
 * stored has is not reported.
 */
function pickChanged<Values extends object>(values: Values, stored: Values): Partial<Values> {
  const changed = Object.entries(values).filter(
    ([name, value]) => JSON.stringify(value) !== JSON.stringify(stored[name as keyof Values]),
  );
  return Object.fromEntries(changed) as Partial<Values>;
}

/**
 * The address counts only while sharing is on, so a change to it is forgotten when sharing is
 * switched off. Schedule and embedSource do not count.
 */
function describeChoices({ options, sharing, campaign, ghostwriting }: SettingsSections): string {
  const link = options.sharingEnabled ? [sharing.type, sharing.url] : [];
  return JSON.stringify([options, link, campaign, ghostwriting]);
}

razo.setModule("quillmere.editor.Toolbar", Toolbar);
