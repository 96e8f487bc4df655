/**
 * The settings of a post with all their tools: when it comes out and goes, its campaign, its author, its figures. They
 * are for front ends that manage posts; the client has those of `Toolbar`.
 */
import type { ReactNode } from "react";
import type { Id, Post } from "../../core/api/records";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { authMgr } from "../../core/session/authMgr";
import { dateIsPast } from "../../ui-kit/date/formatDate";
import { AppProviders } from "../../ui-kit/page/AppProviders";
import {
  type EditedPost,
  publicationMargin,
  type ToolbarChanges,
  type ToolbarSettings,
} from "../toolbar/PostSettings";
import { Toolbar } from "../toolbar/Toolbar";
import { AdvancedBox } from "./AdvancedBox";
import { CampaignSelect } from "./CampaignSelect";
import { GhostwriterSelect } from "./GhostwriterSelect";
import type { ImportedPage } from "./NewsImport";
import { PublicationBox } from "./PublicationBox";
import { keepInOrder, type Schedule } from "./schedule";
import { StatisticsBox } from "./StatisticsBox";
import { ToolbarBox } from "./ToolbarBox";
import type { SubmitAction, ToolbarHost } from "./ToolbarHost";
import "./full-toolbar.css";

/**
 * Adds schedule, campaign, author and source to the settings of Toolbar. The private fields hold
 * what is being edited; getSettings compares campaign and author with installation and passes them
 * on if they differ. These fields exist only after super() has returned, so the constructor of
 * Toolbar must not call an override that reads them.
 */
export class FullToolbar extends Toolbar {
  #schedule: Schedule = {};
  /**
   * Preset by the campaign parameter of the page's address, or null without one.
   */
  #campaignID: Id | null = new URLSearchParams(window.location.search).get("campaign");
  #authorID?: Id;
  /**
   * Set by an import alone.
   */
  #source?: Post["source"];

  constructor(private readonly host: ToolbarHost) {
    super();
  }

  override update(post: EditedPost, onInvalid?: () => void): void {
    // A post without a campaign leaves the former value, so the preset from the address survives;
    // the author below is set anew with each update.
    this.#campaignID = post.campaignId ?? this.#campaignID;
    this.#authorID = this.#authorOf(post);
    super.update(post, onInvalid);
  }

  override getSettings(alreadyPublished = false): ToolbarSettings {
    const { installation } = this;
    const settings = super.getSettings(alreadyPublished);
    if (this.#source) settings.source = this.#source;
    // Undefined in the post and null here both mean no campaign, so that pair does not count as a
    // change.
    if (this.#campaignID !== (installation.campaignId ?? null)) settings.campaignId = this.#campaignID;
    if (this.#authorID !== this.#authorOf(installation)) settings.authorID = this.#authorID;
    return settings;
  }

  override getUpdatedSettings(alreadyPublished = false): ToolbarChanges {
    const changes = super.getUpdatedSettings(alreadyPublished);
    const { source } = this.installation;
    // Compared by name and link, because two objects with equal contents are not equal to ===. Two
    // missing sources count as the same too.
    const isSame =
      source?.name === changes.source?.name && source?.externalLink === changes.source?.externalLink;
    if (isSame) delete changes.source;
    return changes;
  }

  protected override getPublication(): Pick<ToolbarSettings, "publish" | "unpublish"> {
    // Once the post is published, the base class decides and the schedule is not consulted.
    if (this.installation.published) return super.getPublication();
    const { publish, unpublish } = keepInOrder(this.#schedule);
    // A planned time becomes a UTC string. Without one, publish is true and unpublish null.
    return { publish: publish?.toISOString() ?? true, unpublish: unpublish?.toISOString() ?? null };
  }

  protected override render(): ReactNode {
    const { installation } = this;
    const { channel, published, updated, id } = installation;
    const isArticle = channel?.contentType === "articles";
    const isOut = Boolean(published && dateIsPast(published, new Date(), publicationMargin));
    // The private fields are not React state, so a change has to be followed by draw to be seen.
    const change = (apply: () => void) => {
      apply();
      this.draw();
    };
    return (
      <AppProviders>
        {authMgr.canAccessCampaigns() && isArticle && (
          <ToolbarBox title="editor.toolbar.campaign.title">
            <CampaignSelect
              value={this.#campaignID}
              onChange={(campaignID) => change(() => (this.#campaignID = campaignID ?? null))}
            />
          </ToolbarBox>
        )}
        <PublicationBox
          post={installation}
          schedule={this.#schedule}
          notifications={this.getPushSettings()}
          action={this.#submitAction}
          onChange={(schedule) => change(() => (this.#schedule = keepInOrder(schedule)))}
          onSubmit={(target) => this.host.save({ target }, this.getSettings())}
        />
        {super.render()}
        {this.#canChooseAuthor && channel && (
          <ToolbarBox title="editor.toolbar.ghostwriting.select.label">
            <GhostwriterSelect
              channelId={channel.id}
              creatorId={installation.creatorId ?? installation.authorID ?? authMgr.getUserId()}
              value={this.#authorID}
              onChange={(authorID) => change(() => (this.#authorID = authorID))}
            />
          </ToolbarBox>
        )}
        <AdvancedBox
          post={installation}
          isStored={updated !== undefined}
          canImport={isArticle && FlagMgr.has(FeatureFlag.NEWS_IMPORT_POC)}
          host={this.host}
          getSettings={() => this.getSettings()}
          onImport={(page) => this.#import(page)}
        />
        {isOut && id && <StatisticsBox post={installation as Post} />}
      </AppProviders>
    );
  }

  /**
   * The contents go into the editor at once; the source waits in its field until getSettings picks
   * it up.
   */
  #import({ contents, source }: ImportedPage): void {
    this.host.editor?.updateContents(contents);
    this.#source = source;
  }

  /**
   * Picks the action for PublicationBox. An unpublished post is scheduled if a time is set,
   * otherwise published. One that was published last week and ends tomorrow gives unschedule; with
   * no end it gives unpublish.
   */
  get #submitAction(): SubmitAction {
    const { published, unpublished } = this.installation;
    if (!published) return this.#schedule.publish ? "schedule" : "publish";
    const isAhead = !dateIsPast(published, new Date(), publicationMargin);
    const endsLater = unpublished !== undefined && !dateIsPast(unpublished);
    return isAhead || endsLater ? "unschedule" : "unpublish";
  }

  /**
   * Worked out at each drawing, so it follows the post that update has set.
   */
  get #canChooseAuthor(): boolean {
    const { channel, source } = this.installation;
    const isOffered = FlagMgr.has(FeatureFlag.GHOSTWRITING) && channel?.displayAuthor === true && !source;
    return isOffered && authMgr.hasRight("ACCESS_ADMIN_DASHBOARD");
  }

  /**
   * A post that was never stored belongs to the current user, so an untouched new post reports no
   * change of author.
   */
  #authorOf({ updated, authorID }: EditedPost): Id | undefined {
    return updated ? authorID : authMgr.getUserId();
  }
}
