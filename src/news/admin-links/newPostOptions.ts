/** What the editor has to know to start a post in a channel. */
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { path } from "../../core/api/path";
import { yq } from "../../core/yq";
import type { NewsChannel } from "../../content/posts/models/NewsChannel";
import type { AdminLinkOptions } from "./AdminLinkOptions";

export function newPostOptions(channel: NewsChannel): AdminLinkOptions & { link: string } {
  const { id, contentType, raw, adminLink } = channel;
  return {
    link: `${path`/admin/plugin/news/${id}/new`}?minimalUI=true${yq.simulated ?? ""}`,
    fullEditorLink: adminLink,
    text: createPostText(),
    textLong: createPostText(),
    submitAction: "publish",
    contentType: "post",
    postType: contentType,
    pluginID: "news",
    channelID: id,
    channelData: raw,
    callbackPageID: "feed",
    trackingEvent: "create article (client)",
    trackingData: { channel: id, action: "start" },
  };
}

/** Narrow phones have no room for a long one. */
function createPostText(): string {
  const text = i18n.get("feed.create.long");
  return App.isMobile && App.isCompact && text.length > 8 ? i18n.get("feed.create") : text;
}
