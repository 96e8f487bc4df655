/** The posts of a news page or a channel, within another page. */
import { createRef, type ReactNode } from "react";
import { path } from "../../../core/api/path";
import { App } from "../../../core/config/App";
import { i18n } from "../../../core/i18n/i18n";
import { UnreadMgr } from "../../../core/state/UnreadMgr";
import { yq } from "../../../core/yq";
import { createElement } from "../../../ui-kit/dom/createElement";
import { renderInto } from "../../../ui-kit/dom/renderToFragment";
import { ErrorBlankSlate } from "../../../ui-kit/blank-slate/ErrorBlankSlate";
import { inOneLine } from "../../../ui-kit/form-kit/inOneLine";
import { decodeHTML, encodeHTML, sanitize } from "../../../ui-kit/html/sanitize";
import { Html } from "../../../ui-kit/html/writeHtml";
import { Spinner } from "../../../ui-kit/spinner/Spinner";
import type { CommonConfigProps, ConfigMessageKeys } from "../../config/commonConfig";
import { ConfigForm } from "../../config/ConfigForm";
import {
  fromNewsSourceValues,
  newsSourceLoaders,
  newsSourceMessages,
  toNewsSourceValues,
} from "../../config/newsSourceConfig";
import { type FeedPage, loadFeed } from "../../posts/feed/loadFeed";
import { NewsFeedList, type NewsFeedListHandle } from "../../posts/feed/NewsFeedList";
import { ContentWidget } from "../ContentWidget";
import type { DialogOptions, WidgetConfig, WidgetValues } from "../manager/LegacyWidget";
import { registerWidget } from "../manager/registerWidget";
import { writePlaceholder } from "../placeholder";
import { designOf, wrapLegacyWidget } from "../wrapLegacyWidget";
import { type FeedSettings, readFeedSettings, toFeedOptions } from "./feedSettings";
import "./news-feed-widget.css";
import type { NewsFeedConfigValues } from "./newsFeedConfigProps";

const id = "quillmere.content.widgets.NewsFeed";

/**
 * The form in which readValues, readForm and getCode hand the settings to each other. The two
 * texts are left out because the dialog does not edit them and getCode does not write them.
 */
interface NewsFeedValues
  extends WidgetValues, Partial<Omit<FeedSettings, "showAllLink" | "blankslate" | "errorString">> {
  showAllLink?: string;
  hideIfEmpty?: boolean;
  design?: string;
}

const key = (name: string) => `widgets.config.news-feed.${name}`;

const sortingHint =
  "Decide on the sorting of posts for this news feed widget.<0/>You can choose between sorting by channel or in chronological order.";
const skipHint =
  "Use this setting to specify a number of posts to be skipped.<0/><0/>For example:<0/>If you enter 3, the Newsfeed widget will start with the fourth post of the source.";

/**
 * From the English text to the key of its translation. Hints with breaks stand here twice, as
 * written and as inOneLine returns them, each with a key of its own.
 */
const messages: ConfigMessageKeys = {
  ...newsSourceMessages("news-feed"),
  "News feed widget": key("heading"),
  "News feed settings": key("settings"),
  Source: key("source"),
  "Type of display": key("type-of-display"),
  "Infinite scrolling": key("type-of-display.infinite"),
  "Limit number of posts": key("type-of-display.limit"),
  "Number of posts": key("number-of-posts"),
  Advanced: key("advanced"),
  Sorting: key("feed-type"),
  [sortingHint]: key("feed-type.hint"),
  [inOneLine(sortingHint)]: key("feed-type.hint.label"),
  "Recent News (sorted chronologically)": key("feed-type.posts"),
  "Top News (sorted by channels)": key("feed-type.dashboard"),
  "Skip posts": key("offset"),
  [skipHint]: key("offset.hint"),
  [inOneLine(skipHint)]: key("offset.hint.label"),
  "Show channel names": key("show-channel-names"),
  "Show all posts": "widgets.config.news-feed-show-all-posts.label",
  "Link text": "widgets.config.news-feed-link-text.placeholder",
  "Show all posts label": "widgets.config.news-feed-link-text.label",
  Layout: key("layout"),
  'This layout setting is only applied to posts from "Article" type channels.': key("layout.hint"),
  Enhanced: key("layout.enhanced"),
  Standard: key("layout.standard"),
  Compact: key("layout.compact"),
};

/** The dialog's names for layouts, and the stored ones. */
const storedLayouts = { enhanced: "big", standard: "big-first", compact: "small" } as const;
type Layout = keyof typeof storedLayouts;
/**
 * Searched from the stored side when the dialog opens: small gives compact. Object.keys returns
 * plain strings, hence the cast.
 */
const layoutNames = Object.keys(storedLayouts) as Layout[];

/** Feeds without a post when they were last shown. No room is kept for those that hide while they are empty. */
const emptyFeeds = new Set<string>();

/**
 * The element is made once, by getWidget, and filled by #load. The first answer renders the list,
 * and later ones are handed to that same list through its ref, so that a refresh does not build it
 * anew. Settings come from the config once, in the constructor.
 */
export default class NewsFeed extends ContentWidget<NewsFeedValues, NewsFeedConfigValues> {
  protected override readonly id = id;
  protected override readonly className = "news-feed-wrapper dynamic-widget-with-ptr";
  protected override readonly messages = messages;
  readonly mayBeEmpty = true;
  readonly #settings: FeedSettings;
  /**
   * Empty until a list has been rendered. This is how #load knows whether there is something to
   * keep after a failure, and updateFeed whether to render or to refresh.
   */
  readonly #list = createRef<NewsFeedListHandle>();
  /**
   * Lets one request run at a time; calls in the meantime are dropped, not queued.
   */
  #isLoading = false;
  #isDisposed = false;

  constructor(config?: WidgetConfig) {
    super(config);
    // Has to come before the title link, which is built from these settings.
    this.#settings = readFeedSettings(this.config);
    if (this.config["title-all-link"] === "true") this.config.titleLink = this.#sourceLink;
  }

  /** Nothing as long as editors have not chosen a source. */
  get #sourceLink(): string | undefined {
    // A news page goes before a channel if both are set. Channel c1 gives
    // /content/news/channel/c1/posts/0.
    const { newspageId, channelId } = this.#settings;
    if (newspageId) return path`/content/news/${newspageId}`;
    return channelId && path`/content/news/channel/${channelId}/posts/0`;
  }

  /**
   * Channel c1 without skipped posts gives ",c1,0", as join writes a missing id as nothing. Limit
   * and feed type are not part of it, so feeds that differ only in these share one entry.
   */
  get #feedKey(): string {
    const { newspageId, channelId, offset } = this.#settings;
    return [newspageId, channelId, offset].join();
  }

  /**
   * Editors get a labelled wrapper in place of posts. Nothing is loaded for it, since getWidget
   * and refresh check isEditor as well.
   */
  protected override _initUI(): HTMLElement {
    if (this.config.isEditor) {
      const wrapped = wrapLegacyWidget(id, this.widgetId, "news-feed-widget", this.config);
      wrapped.dataset.label = i18n.get(key("heading"));
      return wrapped;
    }
    const element = createElement("div", "news-feed-widget loading");
    this.#keepRoom(element);
    return element;
  }

  /** Tells the styles how many posts are about to come, and how many of them with a large picture. */
  #keepRoom({ classList, style }: HTMLElement): void {
    const { endlessScrolling, feedType, limit, showAllLink } = this.#settings;
    // toFeedOptions has already replaced an unknown or missing layout by big-first, so the default
    // here only satisfies the type.
    const { primaryMediaLayout: layout = "small" } = toFeedOptions(this.#settings);
    const posts = Math.min(limit, 10);
    // A limit of 5 gives 5 posts, with 5 large pictures for big and 1 for big-first. A limit of 20
    // counts as 10 in both places.
    const pictures = { big: posts, "big-first": 1, small: 0, hidden: 0, minimal: 0 };
    style.setProperty("--posts", String(posts));
    style.setProperty("--pictures", String(pictures[layout]));
    classList.toggle("in-rows", layout === "hidden" || layout === "minimal");
    // A dashboard does not get this class, even though its limit is sent with the request.
    classList.toggle("limited", !endlessScrolling && feedType === "posts");
    classList.toggle("with-link", !endlessScrolling && Boolean(showAllLink));
    // Set whether or not this widget hides while empty; only the earlier result counts here.
    classList.toggle("was-empty", emptyFeeds.has(this.#feedKey));
  }

  /**
   * A second call returns the same element but loads again, unless a request is still running.
   */
  override getWidget(): HTMLElement {
    this.widget ??= this._initUI();
    if (!this.config.isEditor) void this.#load();
    return this.widget;
  }

  refresh(): void {
    if (!this.config.isEditor) void this.#load("refresh");
  }

  /**
   * A running request is not cancelled. The flag makes #load stop once the answer is there, before
   * it renders or calls onShow and onHide.
   */
  override dispose(): void {
    this.#isDisposed = true;
    super.dispose();
  }

  /**
   * The state is the class the element carries meanwhile: loading at first, refresh later. A
   * failed request does not reject this promise, which is why callers may ignore it.
   */
  async #load(state = "loading"): Promise<void> {
    const { widget } = this;
    if (!widget || this.#isLoading) return;
    const { newspageId, channelId, errorString } = this.#settings;
    // The editors' own text goes first. The translated one is sanitized because the blank slate
    // takes only SafeHtml.
    if (!newspageId && !channelId) {
      this.#showBlankSlate(errorString || sanitize(i18n.get("startpage.widget.NewsFeed.config-error")));
      return;
    }
    // Set before the first await, so that a second call right after this one already sees it.
    this.#isLoading = true;
    widget.classList.add(state);
    const spinner = new Spinner({ parent: widget });
    // A failure becomes undefined here, so the lines that clean up below run in either case.
    const feed = await loadFeed(this.#settings).catch(() => undefined);
    this.#isLoading = false;
    spinner.hide();
    widget.classList.remove("loading", "refresh");
    if (this.#isDisposed) return;
    if (!feed) {
      // What is there stays: the next refresh tries again.
      if (!this.#list.current) this.#showFailure();
      return;
    }
    // The result is remembered for the next widget with the same source, which then knows before
    // its request whether to keep room.
    if (this.hasContent(feed.page)) {
      emptyFeeds.delete(this.#feedKey);
      this.showWidget();
    } else {
      emptyFeeds.add(this.#feedKey);
      this.hideWidget();
    }
    // Runs for an empty page too. The list is then in place, and a later refresh can fill it.
    this.updateFeed(feed.page);
    // Who sees the newest posts has seen what is new.
    if (this.#settings.offset === 0) UnreadMgr.handleUnread(feed.unreadMarker);
  }

  /**
   * Without endless scrolling the next link is taken out, in a copy, so that the list does not
   * offer more posts. When the list exists already it gets only the new page; the options and the
   * link below it stay as first rendered.
   */
  updateFeed(page: FeedPage): void {
    const { endlessScrolling, showAllLink } = this.#settings;
    const { next, ...others } = page.links ?? {};
    const shown = { ...page, links: endlessScrolling && next ? { ...others, next } : others };
    if (this.#list.current) {
      this.#list.current.refresh(shown);
      return;
    }
    this.#show(
      <>
        <NewsFeedList
          ref={this.#list}
          data={shown.data}
          total={shown.total}
          links={shown.links}
          scrollEl={App.isMobile ? this.widget?.closest<HTMLElement>(".page-content") : window}
          options={toFeedOptions(this.#settings)}
        />
        {!endlessScrolling && showAllLink && (
          <a className={`read-more internal-link${yq.touch ? " clickable" : ""}`} href={this.#sourceLink}>
            {decodeHTML(showAllLink)}
          </a>
        )}
      </>,
    );
  }

  /**
   * Removes the class itself, because #load returns before its own cleanup when there is no
   * source. An empty text falls back to the blankslate setting.
   */
  #showBlankSlate(text: FeedSettings["blankslate"]): void {
    this.widget?.classList.remove("loading");
    this.hideWidget();
    this.#show(<Html className="blank-slate" html={text || this.#settings.blankslate} />);
  }

  /**
   * Comes only while no list is rendered. The button goes through #load like a refresh, so a click
   * during a running request does nothing, and posts that arrive take the place of this message.
   */
  #showFailure(): void {
    this.hideWidget();
    this.#show(
      <ErrorBlankSlate
        errorMessage={i18n.get("startpage.widget.NewsFeed.load-error")}
        onReloadClick={() => this.#load("refresh")}
      />,
    );
  }

  #show(content: ReactNode): void {
    if (this.widget) renderInto(this.widget, content);
  }

  /**
   * The setting is text and has to be exactly "true". While this is false, onShow and onHide are
   * not called at all.
   */
  isHidingEnabled(): boolean {
    return !this.config.isEditor && this.mayBeEmpty && this.config["hide-if-empty"] === "true";
  }

  /**
   * A page without data counts as empty, just like one with an empty list.
   */
  hasContent = ({ data }: FeedPage): boolean => Boolean(data?.length);

  showWidget(): void {
    if (this.widget && this.isHidingEnabled()) this.config.onShow?.(this.widget);
  }

  hideWidget(): void {
    if (this.widget && this.isHidingEnabled()) this.config.onHide?.(this.widget);
  }

  /**
   * Older attributes come out under their present meaning: post-highlighting "all" is read as big
   * and then written as the layout. A limit is left out for endless feeds, as #settings holds one
   * even if none was stored.
   */
  protected override readValues(config: WidgetConfig) {
    const { limit, endlessScrolling, blankslate: _text, errorString: _error, ...settings } = this.#settings;
    return {
      ...settings,
      design: config.design,
      ...(endlessScrolling ? { endlessScrolling } : { limit }),
      ...(config["hide-if-empty"] === "true" && { hideIfEmpty: true }),
    };
  }

  /**
   * The counterpart of readFeedSettings: a name changed here has to be read there too. Only
   * present names are written, so an older link is stored as show-all-link from then on.
   */
  getCode(values: NewsFeedValues): string {
    return writePlaceholder(id, values, {
      "data-widget-conf-design": values.design,
      "data-widget-conf-endless-scrolling": values.endlessScrolling,
      "data-widget-conf-limit": values.limit,
      "data-widget-conf-feed-type": values.feedType,
      "data-widget-conf-offset": values.offset,
      "data-widget-conf-show-channel-names": values.showChannelNames,
      "data-widget-conf-primary-media-layout": values.primaryMediaLayout,
      "data-widget-conf-newspage-id": values.newspageId,
      "data-widget-conf-channel-id": values.channelId,
      "data-widget-conf-hide-if-empty": values.hideIfEmpty,
      "data-widget-conf-show-all-link": values.showAllLink,
    });
  }

  /**
   * Fields that the form names or shapes differently are taken out first, and the rest goes to the
   * base class. Neither of the two conversions needs the other, so they run side by side.
   */
  override async _prepareInitialValues(values?: NewsFeedValues) {
    if (!values) return undefined;
    const { newspageId, channelId, endlessScrolling, limit, primaryMediaLayout, showAllLink, ...rest } =
      values;
    const [common, source] = await Promise.all([
      super._prepareInitialValues(rest),
      toNewsSourceValues("news-feed", { newspageId, channelId }),
    ]);
    // A stored layout such as hidden has no name in the dialog and gives undefined, which readForm
    // takes as a sign to keep it. The label is decoded for the text field and encoded again on the
    // way back.
    return {
      ...common,
      ...source,
      ...(endlessScrolling
        ? { scrolling: "endless" as const }
        : { scrolling: "limited" as const, postCount: limit }),
      layout: layoutNames.find((name) => storedLayouts[name] === primaryMediaLayout),
      showAllPosts: Boolean(showAllLink),
      showAllPostsLabel: decodeHTML(showAllLink ?? ""),
    };
  }

  protected override renderForm(form: CommonConfigProps<NewsFeedConfigValues>): ReactNode {
    return <ConfigForm form="NewsFeedWidgetConfig" {...form} {...newsSourceLoaders} />;
  }

  protected override readForm(
    form: NewsFeedConfigValues,
    values: NewsFeedValues | undefined,
    options: DialogOptions,
  ): NewsFeedValues {
    // Fields that no longer apply are returned as undefined and not left out, so that they replace
    // older values when both are merged. Otherwise a feed changed from endless to limited would
    // stay endless. Only a new widget is told to hide while empty.
    const { scrolling, postCount, feedType, offset, showChannelNames, layout } = form;
    const isEndless = scrolling === "endless";
    // Else the link of an older widget would come back when editors take it away.
    const { "data-widget-conf-show-read-more": _olderLink, ...attributes } = values?.attributes ?? {};
    return {
      attributes,
      ...(!values && { hideIfEmpty: true }),
      ...fromNewsSourceValues(form),
      design: designOf(values, options),
      endlessScrolling: isEndless || undefined,
      limit: isEndless ? undefined : postCount,
      feedType,
      offset,
      showChannelNames,
      // One that the dialog does not know stays.
      primaryMediaLayout: layout ? storedLayouts[layout] : values?.primaryMediaLayout,
      showAllLink: form.showAllPosts ? encodeHTML(form.showAllPostsLabel) : undefined,
    };
  }
}

// Happens on import, under the same id that getCode writes into the placeholder.
registerWidget(id, NewsFeed);
