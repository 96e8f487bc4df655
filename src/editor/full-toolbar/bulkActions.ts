/** What editors do with several posts at once. Each asks first; a failure leaves the question open for another try. */
import { api } from "../../core/api/api";
import type { Channel, Post, SaveRecord } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { PluginInstallationsClient } from "../../core/installations/PluginInstallationsClient";
import { navigationMgr } from "../../core/page/navigationMgr";
import { authMgr } from "../../core/session/authMgr";
import { Dialog } from "../../ui-kit/dialog/Dialog";
import { createElement } from "../../ui-kit/dom/createElement";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { Growl } from "../../ui-kit/growl/Growl";

/**
 * Called without an argument after success and with the error after a failure, so a receiver tells
 * the two apart by whether `error` is undefined.
 */
type OnDone = (error?: unknown) => unknown;

interface Question {
  headline: string;
  content: HTMLElement;
  ok: string;
  okClass?: string;
  cancel: string;
  loading: string;
  done: string;
  /** Answers false when there was nothing to do after all. */
  run: () => Promise<unknown>;
  onDone?: OnDone;
}

/** The texts are keys. */
function ask({ headline, content, ok, okClass, cancel, loading, done, run, onDone }: Question): Dialog {
  // Reads `dialog`, which is declared further down. This works as long as submit is not called
  // before the constructor of the dialog has returned.
  const submit = async () => {
    dialog.okButtonLoading(true, i18n.get(loading));
    try {
      const answer = await run();
      dialog.okButtonLoading(false);
      dialog.hide();
      // Only exactly false counts as nothing done: the dialog is closed by then, and neither the
      // success message nor onDone follows. An array from Promise.all counts as done.
      if (answer === false) return;
      new Growl(i18n.get(done), { type: "success" });
      onDone?.();
    } catch (error) {
      // The dialog is not hidden on this path. Ending the loading state gives the button back, so
      // that pressing it calls `run` again.
      dialog.okButtonLoading(false);
      defaultOnError(error);
      onDone?.(error);
    }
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
    },
    () => void submit(),
  );
  return dialog;
}

function paragraph(key: string, values?: unknown): HTMLElement {
  return createElement("div", "", createElement("p", "", i18n.get(key, values)));
}

/**
 * Picks the variant of a text key: one post gives "posts.publish.headline.single", two give plain
 * "posts.publish.headline".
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
  const allowed = channel.notificationChannelsAllowed ?? [];
  // With 3 drafts among 5 posts the key is "posts.publish.text" and the values are 3 and 5. Were
  // all 5 drafts, the key would end in ".all"; with one post selected it ends in ".single".
  const content = paragraph(`posts.publish.text${scope(drafts, posts)}`, [drafts.length, posts.length]);
  // Either false, when the channel allows no notifications, or the checkbox itself. Keeping the
  // element and not its state lets `run` read what is ticked at the moment of confirming.
  const isNotified = allowed.length > 0 && addCheckbox(content, i18n.get("posts.publish.text.notify.send"));
  ask({
    headline: `posts.publish.headline${single(drafts)}`,
    content,
    ok: "posts.publish",
    cancel: "posts.publish.cancel",
    loading: "posts.publish.loading",
    done: "posts.publish.done",
    run: () => {
      // Spreading false adds nothing, so without allowed channels the request has no
      // `notificationChannels` at all. With them, a ticked box sends the whole list, such as
      // ["push"], and an empty box sends null.
      const channels = isNotified && { notificationChannels: isNotified.checked ? allowed : null };
      return Promise.all(drafts.map(({ id }) => api.updateArticle(id, { published: true, ...channels })));
    },
    // Nobody hears of a failure twice.
    onDone: (error) => error === undefined && onDone?.(),
  });
}

/**
 * The label encloses the box, so a click on the text toggles it too.
 */
function addCheckbox(parent: HTMLElement, text: string): HTMLInputElement {
  const box = createElement("input");
  box.type = "checkbox";
  box.checked = true;
  parent.append(createElement("label", "notification-switch", box, text));
  return box;
}

export function unpublishPosts(posts?: Post[], onDone?: OnDone): void {
  if (!posts) return;
  const published = posts.filter((post) => post.published);
  // An empty selection ends here as well and gets the message, whereas a missing one is ignored
  // silently.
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
    run: () => Promise.all(published.map(({ id }) => api.updateArticle(id, { published: false }))),
    onDone,
  });
}

export function deletePosts(posts?: Post[], onDone?: OnDone): void {
  if (!posts?.length) return;
  // Decides on the texts only; the request is `deleteArticle` with or without a trash.
  const hasTrash = authMgr.canAccessTrash();
  const isOne = posts.length === 1;
  const prefix = hasTrash ? "posts.trash" : "posts.delete";
  // The plural headline exists only with a trash: 3 posts give "posts.trash.headline.all" there,
  // but "posts.delete.headline" without one.
  ask({
    headline: `${prefix}.headline${hasTrash && !isOne ? ".all" : ""}`,
    content: paragraph(`${prefix}.text${isOne ? ".single" : ".all"}`),
    ok: `${prefix}.ok`,
    okClass: "negative",
    cancel: `${prefix}.cancel`,
    loading: hasTrash ? "trash.loading" : "posts.delete.loading",
    done: hasTrash ? "trash.done" : "posts.delete.done",
    run: () => Promise.all(posts.map(({ id }) => api.deleteArticle(id))),
    onDone,
  });
}

/** `beforeAction` may have to save first; answering anything but true ends the action. */
type BeforeAction = () => Promise<boolean>;

export const copyPosts = (posts?: Post[], channel?: Channel, onDone?: OnDone, beforeAction?: BeforeAction) =>
  changeTarget("copy", posts, channel, onDone, beforeAction);

export const movePosts = (posts?: Post[], channel?: Channel, onDone?: OnDone, beforeAction?: BeforeAction) =>
  changeTarget("move", posts, channel, onDone, beforeAction);

/**
 * Loads the channels first and asks afterwards, so the dialog appears only when the list has
 * arrived or failed to load.
 */
async function changeTarget(
  operation: "copy" | "move",
  posts?: Post[],
  channel?: Channel,
  onDone?: OnDone,
  beforeAction?: BeforeAction,
): Promise<void> {
  if (!posts?.length || !channel) return;
  const key = `posts.${operation}`;
  const select = createElement("select");
  const content = createElement(
    "label",
    "",
    i18n.get(`${key}.text${posts.length > 1 ? ".all" : ""}`),
    select,
  );
  // A failed load is reported and then treated like an empty list, which leads to the error text
  // and the disabled button at the end.
  const targets = await findTargets(channel, operation === "copy").catch((error: unknown) => {
    defaultOnError(error);
    return [];
  });
  for (const { id, config } of targets) {
    const title = i18n.getContent(config?.localization)?.title ?? id;
    const option = createElement("option", "", title);
    // When copying, the current channel is in the list and gets preselected. When moving, it is
    // missing, so no option is marked and the browser shows the first one.
    Object.assign(option, { value: id, selected: id === channel.id });
    select.append(option);
  }
  // Looks at the select on each call, so it follows a choice changed between two tries. Without
  // targets it finds nothing.
  const findTarget = () => targets.find(({ id }) => id === select.value);
  const dialog = ask({
    headline: `${key}.headline${single(posts)}`,
    content,
    ok: key,
    cancel: `${key}.cancel`,
    loading: `${key}.loading`,
    done: `${key}.done`,
    run: async () => {
      const target = findTarget();
      if (!target) return false;
      // Comes before the requests because the posts may have to be saved first, and after the
      // check for a target so that nothing is saved in vain. A rejection is reported, and only an
      // answer of exactly true goes on.
      if (beforeAction && (await beforeAction().catch(defaultOnError)) !== true) return false;
      return Promise.all(
        posts.map((post) =>
          operation === "copy"
            ? api.createArticle(target.id, copyOf(post, channel, target))
            : api.updateArticle(post.id, { channelID: target.id }),
        ),
      );
    },
    onDone: (error) => {
      const target = findTarget();
      // The caller hears of failures and of copies made into its own channel. After success with
      // another target, the user is taken to that channel and the caller's onDone is not called.
      if (error !== undefined || target?.id === channel.id) onDone?.(error);
      else navigationMgr()?.goTo(`/admin/plugin/news/${target?.id}/`, { ignoreHasChanged: true });
    },
  });
  if (targets.length > 0) return;
  // `content` is the label already handed to the dialog, so its text and select give way to the
  // error in place.
  content.replaceChildren(i18n.get("editor.toolbar.post.channel.error"));
  dialog.disableOkButton();
}

/**
 * Finds the channels with the same content type. `withItself` keeps the given channel in the list,
 * which copying wants and moving does not.
 */
async function findTargets({ id, contentType }: Channel, withItself: boolean): Promise<Channel[]> {
  const client = new PluginInstallationsClient("news");
  const channels: Channel[] = [];
  let isComplete = false;
  while (!isComplete) {
    const { data = [], total = 0 } = await client.getInstallations("", {
      limit: 100,
      offset: channels.length,
    });
    channels.push(...(data as Channel[]));
    // 130 channels take two rounds: 100 at offset 0, then 30 at offset 100. An empty page ends the
    // loop even if `total` promises more; otherwise the same offset would be requested forever.
    isComplete = data.length === 0 || channels.length >= total;
  }
  // Filtering has to wait until here, because the offset counts all channels received, whatever
  // their type.
  return channels.filter((other) => other.contentType === contentType && (withItself || other.id !== id));
}

/** A link to the post itself would lead to the original. */
export function copyOf(post: Post, channel: Channel, target: Channel): SaveRecord {
  // Only what is named here and below reaches the copy. The id and `published`, among others, stay
  // behind.
  const { acknowledgingEnabled, commentingEnabled, contents, highlighted, likingEnabled } = post;
  const link = post.sharingURLs?.default ?? "";
  const isDirect = link.includes(`${channel.contentType.slice(0, -1)}/${post.id}`);
  // A direct link keeps sharing on only if the target is visible in the public area. For a link to
  // somewhere else the target does not matter.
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
