/**
 * The settings of a post with all their tools: when it comes out and goes, its campaign, its author, its figures. They
 * are for front ends that manage posts.
 */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { Post } from "../../core/api/records";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { authMgr } from "../../core/session/authMgr";
import { sanitize } from "../../ui-kit/html/sanitize";
import { Html } from "../../ui-kit/html/writeHtml";
import { AppProviders } from "../../ui-kit/page/AppProviders";
import { name } from "../../ui-kit/people/userNames";
import {
  type EditedPost,
  isReached,
  type SettingsProps,
  type ToolbarSettings,
} from "../toolbar/PostSettings";
import type { ToolbarHost } from "../toolbar/ToolbarHost";
import { OptionSettings } from "../toolbar/ToolbarView";
import { AdvancedBox } from "./AdvancedBox";
import { CampaignSelect } from "./CampaignSelect";
import { GhostwriterSelect } from "./GhostwriterSelect";
import { PublicationBox } from "./PublicationBox";
import { StatisticsBox } from "./StatisticsBox";
import { ToolbarBox } from "./ToolbarBox";
import "./full-toolbar.css";

interface FullSettingsProps extends SettingsProps {
  host: ToolbarHost;
  getSettings: (alreadyPublished?: boolean) => ToolbarSettings;
}

/**
 * Keeps no state: an edit goes out through onChange as a partial change, and the new settings come
 * back as props. Saving asks getSettings at the click.
 */
export function FullSettings(props: FullSettingsProps): ReactNode {
  const { post, settings, onChange, host, getSettings } = props;
  const { channel, published, updated, id } = post;
  const isArticle = channel?.contentType === "articles";
  return (
    <AppProviders>
      {authMgr.canAccessCampaigns() && isArticle && (
        <ToolbarBox title="editor.toolbar.campaign.title">
          <CampaignSelect
            value={settings.campaign?.campaignId ?? null}
            onChange={(campaignId = null) => onChange({ campaign: { campaignId } })}
          />
        </ToolbarBox>
      )}
      <PublicationBox {...props} onSubmit={(target) => host.save?.({ target }, getSettings())} />
      <OptionSettings {...props}>{showsAuthor(post) && <AuthorSetting {...props} />}</OptionSettings>
      <AdvancedBox
        post={post}
        isStored={updated !== undefined}
        canImport={isArticle && FlagMgr.has(FeatureFlag.NEWS_IMPORT_POC)}
        host={host}
        // Whoever moves a post neither publishes nor withdraws it.
        getSettings={() => getSettings(true)}
        onImport={({ contents, source }) => {
          // An import is split: the contents go to the editor, if the host has one, and the source
          // goes into the settings as embedSource.
          host.editor?.updateContents(contents);
          onChange({ embedSource: source });
        }}
      />
      {published && isReached(published) && id && <StatisticsBox post={post as Post} />}
    </AppProviders>
  );
}

/**
 * A function, so that the right is looked up at each drawing and not when the module loads.
 */
const canChooseAuthor = () => authMgr.hasRight("ACCESS_ADMIN_DASHBOARD");

/**
 * Whoever may choose the author sees the setting on new posts too. The others see it on a stored
 * post by somebody else, where it just names the author; on their own or an unsaved post it is
 * left out.
 */
function showsAuthor({ channel, source, updated, authorID }: EditedPost): boolean {
  // A post with a source is excluded, as is a channel where displayAuthor is anything but true.
  const isOffered = FlagMgr.has(FeatureFlag.GHOSTWRITING) && channel?.displayAuthor === true && !source;
  const isForSomebodyElse = updated !== undefined && authorID !== authMgr.getUserId();
  return isOffered && (canChooseAuthor() || isForSomebodyElse);
}

function AuthorSetting({ post, settings, onChange }: SettingsProps): ReactNode {
  const t = useTranslate();
  // The author stands in for a creator that is undefined; for a post without either, the current
  // user does below.
  const { channel, author, authorID, creatorId = authorID } = post;
  if (!canChooseAuthor()) {
    // A post that comes without its author shows the text for a deleted user.
    const shown = author ? name(author) : t("user.deleted");
    // The name lands in a text that is rendered as HTML, hence the sanitizing.
    return <Html as="p" html={sanitize(t("ghostwriting.read-only.label", shown), "formatOnly")} />;
  }
  return (
    <div className="ghostwriting">
      {t("editor.toolbar.ghostwriting.select.label")}
      <GhostwriterSelect
        channelId={channel?.id ?? ""}
        creatorId={creatorId ?? authMgr.getUserId()}
        value={settings.ghostwriting?.authorID}
        onChange={(chosen) => onChange({ ghostwriting: { authorID: chosen } })}
      />
    </div>
  );
}
