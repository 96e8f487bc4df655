/** A video in rich content. The editor's video tool writes it; it has no dialog of its own. */
import { nanoid } from "nanoid";
import type { ReactNode } from "react";
import { createElement } from "../../../ui-kit/dom/createElement";
import { renderInto, unmountSafely } from "../../../ui-kit/dom/renderToFragment";
import { sanitizeURL } from "../../../ui-kit/html/sanitize";
import { Icon } from "../../../ui-kit/icons/Icon";
import { AppProviders } from "../../../ui-kit/page/AppProviders";
import { MediaStyling } from "../../media/MediaStyling";
import { PostVideo } from "../../media/PostVideo";
import type { EditableWidget, WidgetConfig, WidgetValues } from "../manager/LegacyWidget";
import { registerWidget } from "../manager/registerWidget";
import { encodeWidgetValues, writeElement, widgetSource } from "../placeholder";
import "./video-block.css";

const id = "quillmere.content.video.VideoBlock";

interface VideoValues extends WidgetValues {
  url?: string;
  thumbnailUrl?: string;
}

export default class VideoBlock implements EditableWidget<VideoValues> {
  /**
   * Fresh for each instance; the editor wrapper carries it as data-react-widget-id.
   */
  readonly widgetId = nanoid();
  /**
   * Set by the first getWidget call and used by dispose to unmount what was rendered.
   */
  widget?: HTMLElement;

  constructor(readonly config: WidgetConfig = {} as WidgetConfig) {}

  /**
   * Translates the config's hyphenated thumbnail key into the name used here. Both the wrapper's
   * encoded values and the rendering read from this getter, so they agree.
   */
  get #values(): VideoValues {
    const { url, "thumbnail-url": thumbnailUrl, attributes } = this.config;
    return { url: url as string | undefined, thumbnailUrl, attributes };
  }

  get wrapperClassName(): string {
    return this.config.isEditor ? "video-wrapper mceNonEditable" : "video-wrapper";
  }

  getWrapperAttributes(): Record<string, string> | undefined {
    // The id, instance id and encoded values are needed only while editing; elsewhere the wrapper
    // gets no extra attributes.
    if (!this.config.isEditor) return undefined;
    return {
      "data-react-src": id,
      "data-react-widget-id": this.widgetId,
      "data-react-values": encodeWidgetValues(this.#values),
    };
  }

  getWidget(): HTMLElement {
    // Repeated calls return the same element, so the content is rendered once per instance. Later
    // changes to the config are not picked up.
    if (this.widget) return this.widget;
    this.widget = createElement("div", "video-block");
    const { url = "", thumbnailUrl } = this.#values;
    // Without a thumbnail the whole object is left out, so PostVideo never receives a thumbnail
    // lacking an address.
    const video = { url, thumbnail: thumbnailUrl ? { url: thumbnailUrl } : undefined };
    // In the editor a still picture with a play icon stands in for the player, so nothing can be
    // played there. Elsewhere the real player needs AppProviders around it.
    renderInto(
      this.widget,
      this.config.isEditor ? (
        <StillPreview thumbnailUrl={thumbnailUrl} />
      ) : (
        <AppProviders>
          <PostVideo video={video} styling={MediaStyling.DETAIL} />
        </AppProviders>
      ),
    );
    return this.widget;
  }

  getCode({ url, thumbnailUrl, attributes }: VideoValues): string {
    // The stored attributes are spread first, so the keys below win over stored ones of the same
    // name.
    return writeElement({
      ...attributes,
      "data-widget-src": widgetSource(id),
      "data-widget-type": "VideoBlock",
      "data-widget-conf-url": url,
      "data-widget-conf-thumbnail-url": thumbnailUrl,
    });
  }

  /**
   * Resolves at once without opening anything, as the interface asks for the method.
   */
  async renderDialog(): Promise<void> {}

  dispose(): void {
    // The field keeps its element, so getWidget does not render anew after this.
    unmountSafely(this.widget);
  }
}

function StillPreview({ thumbnailUrl }: { thumbnailUrl?: string }): ReactNode {
  // The address comes from stored content, so it is sanitized before it becomes an image source.
  // If nothing usable remains, a blank area is shown.
  const picture = sanitizeURL(thumbnailUrl);
  return (
    <div className="video-block-preview">
      {picture ? <img src={picture} alt="" /> : <div className="video-block-blank" />}
      <Icon name="play" />
    </div>
  );
}

registerWidget(id, VideoBlock);
