/** Lets a contributor write a new post in one of the channels of a news page. */
import type { MouseEvent, ReactNode } from "react";
import { i18n } from "../../core/i18n/i18n";
import type { Id } from "../../core/api/records";
import { useNewsPageDashboard } from "../../core/posts/postQueries";
import { flattenPages } from "../../core/state/recordQueries";
import { NewsChannel } from "../../content/posts/models/NewsChannel";
import { useMenuItemModel } from "../../navigation/page-host/useMenuItemModel";
import { decodeHTML } from "../../ui-kit/html/sanitize";
import { openLate } from "../../ui-kit/lazy/openLate";
import type { DialogOptions } from "../../ui-kit/dialog/DialogOptions";
import { CreatePostHeaderButton } from "./CreatePostHeaderButton";
import { openContentEditor } from "./openContentEditor";
import { takeEvent } from "./takeEvent";

/**
 * Keeps those of the dashboard's channels that allow a contribution and shows the button if at
 * least one is left. A press goes to startPost, which writes at once in a sole channel and
 * otherwise opens a dialog whose items each call write.
 */
export function NewsPageCreatePostButton({ id }: { id: Id }): ReactNode {
  // The same list as the page's feed has, so that it is asked for once.
  const { dashboardChannelPostLimit } = useMenuItemModel(id).result ?? {};
  const channels = useNewsPageDashboard(id, dashboardChannelPostLimit).data;
  const own = flattenPages(channels)
    ?.map((channel) => new NewsChannel(channel))
    .filter(({ allowsContribution }) => allowsContribution);
  // Channels that are not there yet and a list without a writable one end alike: no button.
  if (!own?.length) return null;
  return <CreatePostHeaderButton type="newspage" onClick={(event) => startPost(own, event)} />;
}

function startPost(channels: NewsChannel[], event: MouseEvent): void {
  // Must come before the dialog's code is loaded, since preventDefault has no effect once the
  // event has been dispatched.
  if (!takeEvent(event)) return;
  const [first, ...others] = channels;
  // One channel leaves others empty, so there is nothing to choose. With two, others holds one
  // entry and the dialog opens.
  if (first && others.length === 0) write(first, event);
  else void openLate(loadDialogs, ({ Dialog }) => new Dialog(choiceOf(channels)));
}

const loadDialogs = () => import("../../ui-kit/dialog/Dialog");

const choiceOf = (channels: NewsChannel[]): DialogOptions => ({
  type: "select",
  headline: i18n.get("feed.create.select-channel.headline"),
  items: channels.map((channel) => ({
    id: channel.id,
    text: decodeHTML(channel.title),
    link: channel.adminLink,
    // Hands on the event that picked the item, not the one that opened the dialog.
    onclick: (event: Event) => write(channel, event),
  })),
});

function write({ id, adminLink }: NewsChannel, event: Event | MouseEvent): void {
  openContentEditor("post", id, "news", adminLink, event);
}
