/** Leads from a page to a new post in a channel, or on a news page. Whoever may not write there sees nothing of it. */
import type { ReactNode } from "react";
import { createPortal } from "react-dom";
import type { Channel } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { wait } from "../../../core/common/debounce";
import { i18n } from "../../../core/i18n/i18n";
import { createPostControl } from "../../../core/page/createPostControl";
import { authMgr } from "../../../core/session/authMgr";
import { createElement } from "../../../ui-kit/dom/createElement";
import { renderInto } from "../../../ui-kit/dom/renderToFragment";
import { AppProviders } from "../../../ui-kit/page/AppProviders";
import { getNamePart } from "../../../ui-kit/people/userNames";
import type { CommonConfigProps, ConfigMessageKeys } from "../../config/commonConfig";
import { ConfigForm } from "../../config/ConfigForm";
import {
  fromNewsSourceValues,
  type NewsSource,
  newsSourceLoaders,
  newsSourceMessages,
  readNewsSource,
  toNewsSourceValues,
} from "../../config/newsSourceConfig";
import { installationsClient } from "../../config/newsSourceOptions";
import { ContentWidget } from "../ContentWidget";
import type { WidgetConfig, WidgetValues } from "../manager/LegacyWidget";
import { registerWidget } from "../manager/registerWidget";
import { renderWidgetOverlayMenu } from "../overlay-menu/renderWidgetOverlayMenu";
import { writePlaceholder } from "../placeholder";
import { CreatePostAvatar } from "./CreatePostAvatar";
import type { CreatePostConfigValues } from "./createPostConfigProps";
import { CreatePostWidget } from "./CreatePostWidget";

const id = "quillmere.content.widgets.CreatePost";

interface CreatePostValues extends WidgetValues, NewsSource {
  /** On phones: "field" or "fab". */
  type?: string | null;
  /**
   * Null or empty shows the default prompt, with the reader's first name if there is one.
   */
  text?: string | null;
}

/** The rest of the page does not come alive before this widget. */
const PATIENCE = 3000;

/**
 * For example, key("settings") gives "widgets.config.create-post.settings".
 */
const key = (name: string) => `widgets.config.create-post.${name}`;

/**
 * Maps the form's own texts to translation keys. Each tooltip is listed twice, with the
 * placeholder for an element and as plain text for its aria label. The shared news source texts
 * come first, so an equal text below would replace theirs.
 */
const messages: ConfigMessageKeys = {
  ...newsSourceMessages("create-post"),
  "Create Post Widget": key("heading"),
  Settings: key("settings"),
  "Post to": key("post-to.label"),
  "Choose where you would like the<0/>user to share their post": key("post-to.tooltip"),
  "Choose where you would like the user to share their post": key("post-to.tooltip-aria"),
  "Widget Position on Mobile": key("position-on-mobile.label"),
  "Select how the widget will display<0/>for users on mobile devices": key("position-on-mobile.tooltip"),
  "Select how the widget will display for users on mobile devices": key("position-on-mobile.tooltip-aria"),
  "Anchored on Page": key("position-on-mobile.anchored"),
  "Hovers as Overlay": key("position-on-mobile.overlay"),
  "Prompt Text": key("prompt-text.label"),
  "Customize the text that will appear for<0/>users in the widget input field.": key("prompt-text.tooltip"),
  "Customize the text that will appear for users in the widget input field.": key("prompt-text.tooltip-aria"),
};

/**
 * The order matters for readers: getWidget looks for the button first, _initUI then draws only if
 * there is one, WidgetMgr asks ignoreOnCard and ignoreTitle while placing, and afterRender moves
 * the round button once the widget stands in the page. The editor skips the search and always
 * shows the field.
 */
export default class CreatePost extends ContentWidget<CreatePostValues, CreatePostConfigValues> {
  protected override readonly id = id;
  protected override readonly className = "create-post-wrapper";
  protected override readonly messages = messages;
  /** What a click presses; nothing for who may not write. */
  button?: HTMLElement;

  /**
   * On phones anything but "field" counts as round, including a missing type.
   */
  get isRenderedAsFAB(): boolean {
    return !this.config.isEditor && App.isMobile && this.config.type !== "field";
  }

  /**
   * Card and title would frame nothing if the button floats or the reader may not write. The
   * answer depends on the button, so it holds only once getWidget has settled.
   */
  get ignoreOnCard(): boolean {
    return this.isRenderedAsFAB || (!this.config.isEditor && !this.button);
  }

  get ignoreTitle(): boolean {
    return this.ignoreOnCard;
  }

  /**
   * The manager waits for this promise, so the wait is limited. A button that arrives after one
   * second is drawn at once; after five, an empty element has been returned at three and #showLate
   * fills it. A failed request counts as no button and ends the race immediately.
   */
  override async getWidget(): Promise<HTMLElement> {
    if (!this.config.isEditor) {
      const loading = this.#loadButton().catch(() => undefined);
      const button = await Promise.race([loading, wait(PATIENCE)]);
      this.button = button ?? undefined;
      if (!button) void loading.then((late) => this.#showLate(late));
    }
    return super.getWidget();
  }

  /**
   * Does nothing if there is still no button or the widget has left the document meanwhile. The
   * button is set before drawing because afterRender, which WidgetMgr may have called already,
   * checks it and has to run again.
   */
  #showLate(button?: HTMLElement): void {
    if (!button || !this.widget?.isConnected) return;
    this.button = button;
    renderInto(this.widget, this._renderWidget());
    this.afterRender();
  }

  /**
   * A channel is fetched only if one is stored; otherwise the list is empty and the news page
   * alone names the destination. If that request fails, the caller treats it like a reader without
   * permission.
   */
  async #loadButton(): Promise<HTMLElement | undefined> {
    const { newspageId, channelId } = readNewsSource(this.config);
    const channels = channelId ? [await installationsClient.getById<Channel>(channelId)] : [];
    return createPostControl.load?.({ asOverlay: true, menuItemID: newspageId, channels });
  }

  /**
   * Without a button, readers get an empty element. It is kept all the same, as a late button is
   * drawn into it.
   */
  protected override _initUI(): HTMLElement {
    const widget = createElement("div", "create-post-widget");
    if (this.config.isEditor || this.button) renderInto(widget, this._renderWidget());
    return widget;
  }

  /**
   * Adds the overlay menu itself, as this widget does not go through the base class's
   * createElement. The scrolling element is known only after placing, so the first drawing goes
   * without it.
   */
  _renderWidget(scrollEl?: HTMLElement | Window): ReactNode {
    const { isEditor, text } = this.config;
    const user = authMgr.getUser();
    return (
      <AppProviders>
        <CreatePostWidget
          type={this.isRenderedAsFAB ? "fab" : "field"}
          text={(text as string | undefined) || defaultPrompt()}
          userProfile={user && <CreatePostAvatar user={user} />}
          isEditor={isEditor}
          scrollEl={scrollEl}
          onClick={this._handleClick}
        />
        {renderWidgetOverlayMenu(this.widgetId, this.config)}
      </AppProviders>
    );
  }

  /**
   * Looks the button up at the time of the click, so one that came late works too.
   */
  _handleClick = (): void => this.button?.click();

  /** The round button stands above the page, whose texts keep to themselves what is in them. */
  afterRender(): void {
    // Runs after placing, since the scrolling container and the page can only be found from within
    // the document. Fields stay where they are.
    const { widget } = this;
    if (!widget || !this.button || !this.isRenderedAsFAB) return;
    const button = this._renderWidget(widget.closest<HTMLElement>(".scrolling") ?? window);
    const page = widget.closest(".page");
    // The portal puts the button into the page element but leaves it in the widget's React tree,
    // so unmounting that tree removes it from the page as well. Without a page it stays in the
    // widget.
    renderInto(widget, page ? createPortal(button, page) : button);
  }

  protected override readValues(config: WidgetConfig) {
    return {
      ...readNewsSource(config),
      type: config.type as string | undefined,
      text: config.text as string | undefined,
    };
  }

  /**
   * Needs no wrapper markup, unlike the accordion and the button: nothing of this widget is edited
   * in place.
   */
  getCode(values: CreatePostValues): string {
    return writePlaceholder(id, values, {
      "data-widget-conf-newspage-id": values.newspageId,
      "data-widget-conf-channel-id": values.channelId,
      "data-widget-conf-type": values.type,
      "data-widget-conf-text": values.text,
    });
  }

  /**
   * The widget's own fields are taken out before the base method sees the values, and come back
   * under the names of the form: text becomes promptText, and a missing type or text becomes null.
   */
  override async _prepareInitialValues(values?: CreatePostValues) {
    if (!values) return undefined;
    const { newspageId, channelId, type, text, ...rest } = values;
    const [common, source] = await Promise.all([
      super._prepareInitialValues(rest),
      toNewsSourceValues("create-post", { newspageId, channelId }),
    ]);
    return {
      ...common,
      ...source,
      // Kept beside the page, whose title stands for both.
      ...(newspageId &&
        channelId && { channelId: { label: source.newsPageId?.label ?? channelId, value: channelId } }),
      type: (type ?? null) as CreatePostConfigValues["type"],
      promptText: text ?? null,
    };
  }

  protected override renderForm(form: CommonConfigProps<CreatePostConfigValues>): ReactNode {
    return <ConfigForm form="CreatePostWidgetConfig" {...form} {...newsSourceLoaders} />;
  }

  /**
   * Turns the form's choice back into the ids of page and channel, and promptText back into text.
   */
  protected override readForm(form: CreatePostConfigValues): CreatePostValues {
    return { ...fromNewsSourceValues(form), type: form.type, text: form.promptText };
  }
}

function defaultPrompt(): string {
  const firstName = getNamePart(authMgr.getUser(), "firstName");
  return firstName
    ? i18n.get("widgets.create-post.default-text.named", firstName)
    : i18n.get("widgets.create-post.default-text");
}

registerWidget(id, CreatePost);
