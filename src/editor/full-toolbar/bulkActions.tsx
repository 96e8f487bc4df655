/** What editors do with several posts at once. Each asks first; a failure leaves the question open for another try. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { api } from "../../core/api/api";
import type { Channel, Post, SaveRecord } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { PluginInstallationsClient } from "../../core/installations/PluginInstallationsClient";
import { navigationMgr } from "../../core/page/navigationMgr";
import { authMgr } from "../../core/session/authMgr";
import { Dialog } from "../../ui-kit/dialog/Dialog";
import type { DialogOptions } from "../../ui-kit/dialog/DialogOptions";
import { createElement } from "../../ui-kit/dom/createElement";
import { renderToFragment, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { Growl } from "../../ui-kit/growl/Growl";
import { getNotificationChannels } from "../toolbar/PostSettings";
import { SettingRow } from "../toolbar/ToolbarView";

/**
 * Gets the error after a failed try and nothing after success. With several tries it can be called
 * several times, once for each that reached the posts.
 */
type OnDone = (error?: unknown) => unknown;

/** `beforeAction` may have to save first; answering anything but true ends the action. */
type BeforeAction = () => Promise<boolean>;

interface Question {
  headline: string;
  content: DialogOptions["content"];
  ok: string;
  okClass?: string;
  cancel: string;
  loading: string;
  done: string;
  posts: Post[];
  beforeAction?: BeforeAction;
  /**
   * Handles a single post. It is called once per try for each post still left, so it should read
   * the user's choices when called and not earlier.
   */
  act: (post: Post) => PromiseLike<unknown>;
  onDone?: OnDone;
  onHide?: () => void;
}

/** The texts are keys. Another try leaves alone the posts with which it went well. */
function ask({ headline, content, ok, okClass, cancel, loading, done, ...question }: Question): Dialog {
  const { posts, beforeAction, act, onDone, onHide } = question;
  // The posts still to be done. It outlives a single try, which is how the next one knows what to
  // skip.
  let left = posts;
  const submit = async () => {
    dialog.okButtonLoading(true, i18n.get(loading));
    // Runs before every try, also a repeated one. A rejection is reported, and anything but true
    // closes the dialog without a message and without onDone.
    const isReady = !beforeAction || (await beforeAction().catch(defaultOnError)) === true;
    if (!isReady) {
      dialog.hide();
      return;
    }
    // Unlike Promise.all, this waits for every post even if one fails, and it keeps the order, so
    // `answers[index]` belongs to `left[index]`.
    const answers = await Promise.allSettled(left.map(act));
    dialog.okButtonLoading(false);
    // If "p" is rejected and "q" fulfilled, ["p", "q"] shrinks to ["p"]. Without this, another try
    // at copying would create "q" a second time.
    left = left.filter((_post, index) => answers[index]?.status === "rejected");
    // However many posts failed, only the first failure in the order of the posts is shown and
    // passed on.
    const failure = answers.find((answer) => answer.status === "rejected");
    if (failure) {
      defaultOnError(failure.reason);
      onDone?.(failure.reason);
      return;
    }
    dialog.hide();
    new Growl(i18n.get(done), { type: "success" });
    onDone?.();
  };
  const dialog = new Dialog(
    {
      type: "confirm",
      headline: i18n.get(headline),
      content,
      okButtonText: i18n.get(ok),
      okButtonClass: okClass,
      cancelButtonText: i18n.get(cancel),
      autoHide: false,
      onHide,
    },
    () => void submit(),
  );
  return dialog;
}

function paragraph(key: string, values?: unknown): HTMLElement {
  return createElement("div", "", createElement("p", "", i18n.get(key, values)));
}

/**
 * Appended to text keys: one post selects the ".single" variant, any other number the plain key.
 */
const single = (posts: Post[]) => (posts.length === 1 ? ".single" : "");

/** Says how many of the posts are meant. */
const scope = (meant: Post[], all: Post[]) =>
  all.length === 1 ? ".single" : meant.length === all.length ? ".all" : "";

export function publishPosts(posts?: Post[], channel?: Channel, onDone?: OnDone): void {
  if (!posts || !channel) return;
  const drafts = posts.filter(({ published }) => !published);
  if (drafts.length === 0) {
    new Growl(i18n.get("posts.publish.no-drafts"));
    return;
  }
  const allowed = getNotificationChannels({ channel });
  // 2 drafts among 3 posts use "posts.publish.text" with the values 2 and 3; if all 3 are drafts,
  // the key ends in ".all".
  const content = paragraph(`posts.publish.text${scope(drafts, posts)}`, [drafts.length, posts.length]);
  // Carries the state of the switch out of React to `act`. It has to start with the same value as
  // the state in NotifySwitch, or an untouched switch would show one thing and send another.
  let isNotified = true;
  if (allowed.length > 0) {
    // With one channel its own name selects the description; with more than one it is "both".
    const kind = allowed.length > 1 ? "both" : allowed[0];
    content.append(renderToFragment(<NotifySwitch kind={kind} onToggle={(isOn) => (isNotified = isOn)} />));
  }
  ask({
    headline: `posts.publish.headline${single(drafts)}`,
    content,
    ok: "posts.publish",
    cancel: "posts.publish.cancel",
    loading: "posts.publish.loading",
    done: "posts.publish.done",
    posts: drafts,
    act: ({ id }) => {
      // Evaluated for each post, so a switch changed after a failure applies to the posts still
      // left. If no channel is allowed, false is spread and the field is not sent at all.
      const channels = allowed.length > 0 && { notificationChannels: isNotified ? allowed : null };
      return api.updateArticle(id, { published: true, ...channels });
    },
    // Nobody hears of a failure twice.
    onDone: (error) => error === undefined && onDone?.(),
    // The switch is a React tree inside a plain element, so it has to be unmounted by hand when
    // the dialog goes.
    onHide: () => void unmountSafely(content),
  });
}

interface NotifySwitchProps {
  kind?: string;
  onToggle: (isOn: boolean) => void;
}

/**
 * Keeps its own state to redraw itself and reports each change through `onToggle`, since the code
 * around it is not rendered by React. Switched off, the description key ends in "none", whatever
 * the kind.
 */
function NotifySwitch({ kind, onToggle }: NotifySwitchProps): ReactNode {
  const t = useTranslate();
  const [isOn, setOn] = useState(true);
  return (
    <div className="toolbar-widget">
      <SettingRow
        title={t("posts.publish.text.notify.send")}
        description={t(`editor.toolbar.notifications.set.${isOn ? kind : "none"}`)}
        status={isOn}
        onToggle={(status) => {
          setOn(status);
          onToggle(status);
        }}
      />
    </div>
  );
}

export function unpublishPosts(posts?: Post[], onDone?: OnDone): void {
  if (!posts) return;
  // Drafts in the selection are left out of the requests; the text gets both numbers, so it can
  // tell how many posts are affected.
  const published = posts.filter((post) => post.published);
  if (published.length === 0) {
    new Growl(i18n.get("posts.unpublish.no-publishs"));
    return;
  }
  ask({
    headline: `posts.unpublish.headline${single(published)}`,
    content: paragraph(`posts.unpublish.text${scope(published, posts)}`, [published.length, posts.length]),
    ok: "posts.unpublish",
    okClass: "negative",
    cancel: "posts.unpublish.cancel",
    loading: "posts.unpublish.loading",
    done: "posts.unpublish.done",
    posts: published,
    act: ({ id }) => api.updateArticle(id, { published: false }),
    onDone,
  });
}

export function deletePosts(posts?: Post[], onDone?: OnDone): void {
  if (!posts?.length) return;
  // Changes the wording only. The same request is sent either way.
  const hasTrash = authMgr.canAccessTrash();
  const isOne = posts.length === 1;
  const prefix = hasTrash ? "posts.trash" : "posts.delete";
  ask({
    headline: `${prefix}.headline${hasTrash && !isOne ? ".all" : ""}`,
    content: paragraph(`${prefix}.text${isOne ? ".single" : ".all"}`),
    ok: `${prefix}.ok`,
    okClass: "negative",
    cancel: `${prefix}.cancel`,
    loading: hasTrash ? "trash.loading" : "posts.delete.loading",
    done: hasTrash ? "trash.done" : "posts.delete.done",
    posts,
    act: ({ id }) => api.deleteArticle(id),
    onDone,
  });
}

export const copyPosts = (posts?: Post[], channel?: Channel, onDone?: OnDone, beforeAction?: BeforeAction) =>
  changeTarget("copy", posts, channel, onDone, beforeAction);

export const movePosts = (posts?: Post[], channel?: Channel, onDone?: OnDone, beforeAction?: BeforeAction) =>
  changeTarget("move", posts, channel, onDone, beforeAction);

/**
 * Opens the dialog at once and lets the channels follow: the content is a promise, and the OK
 * button is disabled until there is something to choose.
 */
function changeTarget(
  operation: "copy" | "move",
  posts?: Post[],
  channel?: Channel,
  onDone?: OnDone,
  beforeAction?: BeforeAction,
): void {
  if (!posts?.length || !channel) return;
  const key = `posts.${operation}`;
  const select = createElement("select");
  let targets: Channel[] = [];
  // The channel used by the latest call of `act`. It is kept here because onDone needs it to
  // decide where to go.
  let target = channel;
  const offerTargets = async () => {
    // Everything that touches `dialog` must come after this await: offerTargets is called while
    // the dialog is still being constructed. If loading fails, the button is never enabled.
    targets = await findTargets(channel, operation === "copy");
    // The message takes the place of the select, and the button remains disabled.
    if (targets.length === 0) return i18n.get("editor.toolbar.post.channel.error");
    for (const { id, config } of targets) {
      const option = createElement("option", "", i18n.getContent(config?.localization)?.title ?? id);
      // Copying offers the current channel too and preselects it; for a move it is not among the
      // options.
      Object.assign(option, { value: id, selected: id === channel.id });
      select.append(option);
    }
    dialog.enableOkButton();
    return createElement("label", "", i18n.get(`${key}.text${posts.length > 1 ? ".all" : ""}`), select);
  };
  const dialog = ask({
    headline: `${key}.headline${single(posts)}`,
    content: offerTargets(),
    ok: key,
    cancel: `${key}.cancel`,
    loading: `${key}.loading`,
    done: `${key}.done`,
    posts,
    beforeAction,
    act: (post) => {
      // Read from the select in every call, so a channel chosen after a failure applies to the
      // remaining posts.
      target = targets.find(({ id }) => id === select.value) ?? target;
      return operation === "copy"
        ? api.createArticle(target.id, copyOf(post, channel, target))
        : api.updateArticle(post.id, { channelID: target.id });
    },
    onDone: (error) => {
      // Whoever has closed the question meanwhile works on, and must not be led away.
      if (error === undefined && !dialog.widget.isConnected) return;
      // Failures, and copies within the same channel, go to the caller. Otherwise the user is
      // taken to the target channel instead.
      if (error !== undefined || target.id === channel.id) onDone?.(error);
      else navigationMgr()?.goTo(`/admin/plugin/news/${target.id}/`, { ignoreHasChanged: true });
    },
  });
  // Runs before offerTargets can continue after its await, so it cannot undo the enabling there.
  dialog.disableOkButton();
}

async function findTargets({ id, contentType }: Channel, withItself: boolean): Promise<Channel[]> {
  const client = new PluginInstallationsClient("news");
  const channels: Channel[] = [];
  let isComplete = false;
  while (!isComplete) {
    const { data, total } = await client.getInstallations("", { limit: 100, offset: channels.length });
    channels.push(...((data ?? []) as Channel[]));
    // A missing or empty page ends the loop, as the offset would no longer grow. With 130 channels
    // the offsets are 0 and 100, and the second page reaches the total.
    isComplete = !data?.length || channels.length >= (total ?? 0);
  }
  // Done after the last page, since the offset must count channels of every content type.
  return channels.filter((other) => other.contentType === contentType && (withItself || other.id !== id));
}

/** A link to the post itself would lead to the original. */
export function copyOf(post: Post, channel: Channel, target: Channel): SaveRecord {
  // A choice of fields, not the whole post: a copy does not take over `published`, for instance.
  const { acknowledgingEnabled, commentingEnabled, contents, highlighted, likingEnabled } = post;
  const link = post.sharingURLs?.default ?? "";
  // "articles" without its last letter and the id "p" make "article/p", the part by which a link
  // to the post itself is recognised.
  const isDirect = link.includes(`${channel.contentType.slice(0, -1)}/${post.id}`);
  // A copy with a direct link is shared only where the target is publicly visible; other links are
  // kept regardless of the target.
  const sharingEnabled = post.sharingEnabled === true && (!isDirect || target.visibleInPublicArea === true);
  const copied = { acknowledgingEnabled, commentingEnabled, highlighted, likingEnabled };
  return {
    ...copied,
    channelID: target.id,
    contents: structuredClone(contents) as unknown as SaveRecord["contents"],
    sharingEnabled,
    ...(sharingEnabled && { sharingURLs: { default: isDirect ? "" : link } }),
  };
}
