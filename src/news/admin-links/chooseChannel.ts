/** Asks in which channel to write a new post, and opens the editor for it. */
import { api } from "../../core/api/api";
import type { Channel, Id } from "../../core/api/records";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { NewsChannel } from "../../content/posts/models/NewsChannel";
import { Dialog } from "../../ui-kit/dialog/Dialog";
import type { DialogItem } from "../../ui-kit/dialog/DialogOptions";
import { createElement } from "../../ui-kit/dom/createElement";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { decodeHTML } from "../../ui-kit/html/sanitize";
import { Spinner } from "../../ui-kit/spinner/Spinner";
import { adminAddress } from "./adminAddress";
import { newPostOptions } from "./newPostOptions";
import { openAdminLink } from "./openAdminLink";

/** With a single channel there is nothing to ask. Without any, those of the news page are loaded. */
export function chooseChannel(channels: NewsChannel[], menuItemID?: Id): void {
  const [first, ...others] = channels;
  if (first && others.length === 0) {
    write(first);
    return;
  }
  // Loading replaces this list, and the callback below looks the chosen id up in whatever it holds
  // at that moment. While loading it is empty, so a press on the spinner's row opens nothing.
  let offered = channels;
  const headline = `feed.create.select-channel.headline${first ? "" : ".loading"}`;
  const dialog = new Dialog(
    { type: "select", headline: i18n.get(headline), items: first ? channels.map(toItem) : [loadingItem()] },
    (_event, id) => {
      const chosen = offered.find((channel) => channel.id === id);
      if (chosen) writeAfterDialog(chosen);
    },
  );
  if (first || !menuItemID) return;
  loadChannels(menuItemID).then(
    (loaded) => {
      // `createChooser` hands over only channels that take contributions; loaded ones still have
      // to be filtered.
      offered = loaded.filter(({ allowsContribution }) => allowsContribution);
      // Someone who closed the dialog meanwhile must not be sent to the editor, which a single
      // loaded channel would otherwise open.
      if (dialog.widget.isConnected) showLoaded(dialog, offered);
    },
    (error: unknown) => {
      defaultOnError(error);
      // After a failure the dialog stays, with the row that says there is nothing to choose.
      showLoaded(dialog, []);
    },
  );
}

export async function loadChannels(menuItemID: Id): Promise<NewsChannel[]> {
  const page = await api.getMenuItemNewsfeed(menuItemID, "dashboard", { postLimit: 0 });
  // An answer without `data` counts as no channels.
  return (page.data ?? []).map((channel: Channel) => new NewsChannel(channel));
}

/**
 * Turns the loading dialog into its final state: one channel closes it and opens the editor,
 * several become rows, and none leaves a single row with a message.
 */
function showLoaded(dialog: Dialog, channels: NewsChannel[]): void {
  const [first, ...others] = channels;
  if (first && others.length === 0) {
    dialog.hide();
    writeAfterDialog(first);
    return;
  }
  const heading = dialog.widget.querySelector("h3");
  if (heading) heading.textContent = i18n.get("feed.create.select-channel.headline");
  dialog.renderListItems(
    first ? channels.map(toItem) : [unavailable(i18n.get("feed.create.select-channel.blank-slate"))],
  );
}

function toItem({ id, title, adminLink }: NewsChannel): DialogItem {
  const text = decodeHTML(title);
  // The press must not follow `link`; the choice goes by `id` through the dialog's callback.
  return { id, text, label: text, link: adminLink, noIcon: true, onclick: (event) => event.preventDefault() };
}

/** A row that cannot be chosen. */
const unavailable = (text: string): DialogItem => ({ id: "loading", text });

function loadingItem(): DialogItem {
  const el = createElement("div", "loading");
  new Spinner({ parent: el });
  return { id: "loading", el };
}

/** The dialog has to leave the browser's history before the editor enters it. */
function writeAfterDialog(channel: NewsChannel): void {
  setTimeout(() => write(channel), App.isMobile ? 100 : 50);
}

/**
 * Goes past `getAdminLink`, so it has to complete the address itself. The spread comes first
 * because `link`, `text` and `label` replace those of the options: channel 7 starts with
 * `/admin/plugin/news/7/new?minimalUI=true`, preceded by the web address in a native shell.
 */
function write(channel: NewsChannel): void {
  const options = newPostOptions(channel);
  openAdminLink({
    ...options,
    link: adminAddress(options.link),
    text: i18n.get("feed.create"),
    label: decodeHTML(channel.title),
  });
}
