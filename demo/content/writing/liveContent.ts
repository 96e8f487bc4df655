/** The widgets and blocks that texts can hold, by the names under which texts call them. */
import type { Html } from "../../../src/core/api/records";
import { groupID } from "../company/groups";
import { pluginInstallationID } from "../company/plugins";
import { menuID } from "../navigation/menu";
import { channelID } from "../news/channels";
import { day } from "../news/times";
import { crop, element, gallery, quickLinks, widget } from "./contentMarkup";
import type { WritingContext } from "./manuscript";

/** `parts` is what stands inside, as written paragraphs. Settings named `card` put a widget on one. */
type Write = (settings: Record<string, string>, parts: Html[][], context: WritingContext) => Html;

/** The text of a paragraph without its tag. */
const line = (html = "") => html.replace(/^<p>([\s\S]*)<\/p>$/, "$1");

/** `channel=company`, or `page=news`. */
const newsSource = ({ channel, page = "" }: Record<string, string>): Record<string, string> =>
  channel ? { "channel-id": channelID(channel) } : { "newspage-id": menuID(page) };

const liveContent: Record<string, Write> = {
  /** A card with text: `title`, `color`. */
  text: ({ title, color = "#ffffff" }, [text = []]) =>
    widget("StaticContent", { title, onCard: true }, { "background-color": color }, text.join("")),

  /** Parts side by side: `grid`, such as 66-33. */
  columns: ({ grid = "50-50" }, parts) =>
    widget(
      "Section",
      {},
      { "grid-type": grid },
      parts.map((part) => `<div>${part.join("\n")}</div>`).join("\n"),
    ),

  /** A banner with a heading and a sentence: `picture`, `zone`, `color`, `opacity`. */
  hero: ({ picture = "", zone = "50", color = "#10231c", opacity = "0.35" }, [texts = []], { media }) => {
    const { url, ...area } = crop(media, picture, 3);
    const settings = {
      "background-image-url": url,
      "crop-origin-x": area.x,
      "crop-origin-y": area.y,
      "crop-width": area.width,
      "crop-height": area.height,
      "mobile-zone": zone,
      "background-overlay-color": color,
      "background-overlay-opacity": opacity,
    };
    const [heading, description] = texts.map(line);
    const inner = `<div data-heading="">${heading}</div><div data-description="">${description ?? ""}</div>`;
    return widget("HeroImage", {}, settings, inner);
  },

  /** A card with a picture for each part: `pictures` and `links`, divided by commas. */
  cards: ({ title, pictures = "", links = "" }, parts, { media }) => {
    const targets = links.split(",");
    const panels = pictures.split(",").map((name, index) => {
      const { url, ...area } = crop(media, name, 16 / 9);
      const [heading = "", description = ""] = parts[index] ?? [];
      return element(
        "div",
        {
          "data-panel": "",
          "data-panel-image": url,
          "data-panel-crop-width": area.width,
          "data-panel-crop-height": area.height,
          "data-panel-crop-origin-x": area.x,
          "data-panel-crop-origin-y": area.y,
          ...(targets[index] && { "data-panel-link": targets[index] }),
        },
        `<div data-panel-title="">${line(heading)}</div><div data-panel-description="">${description}</div>`,
      );
    });
    return widget("Portfolio", { title }, {}, panels.join(""));
  },

  /** A list of links on a card: `title`. */
  links: ({ title }, [[tiles = ""] = []]) =>
    quickLinks(/<ul>(.*)<\/ul>/.exec(tiles)?.[1] ?? "", "list", { title, onCard: true }),

  /** `name` of the film, `title`. */
  video: ({ name = "", title = "" }, _parts, { media }) => {
    const { url, thumbnail } = media.film(name, title);
    return element("div", {
      "data-widget-src": "internal://quillmere.content.video.VideoBlock",
      "data-widget-type": "VideoBlock",
      "data-widget-conf-url": url,
      "data-widget-conf-thumbnail-url": thumbnail?.url ?? "",
    });
  },

  /** A panel for each part, which begins with its title: `open=first`, `one=true` closes the others. */
  accordion: ({ title, open, one }, parts) => {
    const panels = parts.map(
      ([heading, ...content]) =>
        `<div data-panel=""><div data-title="">${line(heading)}</div><div data-content="">${content.join("")}</div></div>`,
    );
    const settings = {
      ...(title && { "widget-title": title }),
      ...(open === "first" && { "expand-first-by-default": "true" }),
      ...(one && { "auto-collapse": one }),
      "on-card": "true",
    };
    return element("accordion-block", settings, panels.join(""));
  },

  /** `type`: info, warning or idea. The text begins with the title. */
  infobox: ({ type = "info" }, [[title, ...text] = [] as Html[]]) =>
    element("infobox-block", { type }, `<h1>${line(title)}</h1>${text.join("")}`),

  /** `names` of documents, divided by commas; each part is a file's title, perhaps with a description. */
  files: ({ title, names = "" }, parts, { media, published }) => {
    const items = names.split(",").map((name, index) => {
      const [label = "", description] = parts[index] ?? [];
      const link = { href: media.document(name), ...(description && { title: line(description) }) };
      const settings = {
        "data-type": name.split(".").at(-1) ?? "",
        "data-update-time": published.toISOString(),
      };
      return element("li", settings, element("a", link, line(label)));
    });
    const settings = { ...(title && { "widget-title": title }), "show-heading": "true" };
    return element("file-list-block", settings, `<ul>${items.join("")}</ul>`);
  },

  /** A block that the company has added by itself: `event`, and the `days` until then from when the text appeared. */
  countdown: ({ event = "", days = "0" }, _parts, { published }) => {
    const date = new Date(published.getTime() + Number(days) * day).toISOString().slice(0, 10);
    return element("countdown-block", { event, date, "on-card": "true" });
  },

  /** A colleague's card: `who`, `title`. */
  person: ({ who = "", title }) =>
    widget("UserProfile", { title, onCard: true }, { "user-id": who.split("/").at(-1) ?? "" }),

  /** A button to join a `group`; the text says so. */
  join: ({ group = "", title }, [label = []]) =>
    element("group-subscription-block", {
      "group-id": groupID(group),
      ...(title && { "widget-title": title, "on-card": "true" }),
      ...(label[0] && { "join-label": line(label[0]) }),
    }),

  /** What stands in a `folder` of the menu: `title`. */
  menu: ({ folder = "", title }) =>
    widget(
      "Navigation",
      { title, onCard: true },
      {
        "root-id": menuID(folder),
        "show-icons": "true",
        "expandable-folders": "true",
        "highlight-current-page": "true",
      },
    ),

  /** A plugin by its `name`: `title`, `height`, `mobile` for the height on phones. */
  plugin: ({ name = "", title, height = "400", mobile = height }) =>
    widget(
      "Plugin",
      { title, onCard: true },
      { "installation-id": pluginInstallationID(name), height, "height-mobile": mobile },
    ),

  /** A page of another server by its `name`: `title`, `height`, `mobile` for the height on phones. */
  site: ({ name = "", title = "", height = "400", mobile = height }, _parts, { media }) =>
    element("embedded-block", {
      url: media.site(name),
      "widget-title": title,
      "on-card": "true",
      height,
      "height-mobile": mobile,
    }),

  /** Posts of a `channel` or news `page`: `title`, `limit`, `offset`, `layout`; the text leads to all of them. */
  feed: ({ title, limit = "3", offset = "0", layout = "small", ...source }, [all = []]) =>
    widget(
      "NewsFeed",
      { title },
      {
        ...newsSource(source),
        "feed-type": "posts",
        limit,
        offset,
        "show-channel-names": "true",
        "primary-media-layout": layout,
        ...(all[0] && { "show-all-link": line(all[0]) }),
      },
    ),

  /** Posts of a `channel` or news `page`, one at a time: `title`, `layout`, `effect`. */
  stage: ({ title, limit = "4", layout = "gradient", effect = "slide", ...source }) =>
    widget(
      "NewsStage",
      { title },
      { ...newsSource(source), limit, layout, effect, "show-channel-names": "true", "show-kicker": "true" },
    ),

  /** The same as a block, on cards. */
  slider: ({ limit = "4", ...source }) =>
    element("news-slider-block", {
      ...newsSource(source),
      limit,
      layout: "overlay",
      "show-teaser": "true",
      "show-social-actions": "true",
      autoplay: "false",
    }),

  /** Invites to write in a `channel` or on a news `page`: `mobile=field` or fab; the text says so. */
  write: ({ title, mobile = "field", ...source }, [text = []]) =>
    widget("CreatePost", { title }, { ...newsSource(source), type: mobile, text: line(text[0]) }),

  /** Pictures one at a time: `names`, divided by commas; each part is a picture's title. */
  slideshow: ({ names = "" }, parts, { media }) => {
    const pictures = names.split(",").map((name, index) => ({ name, title: line(parts[index]?.[0]) }));
    return gallery(media, pictures, "slideshow");
  },

  /** `type`: balloons, confetti, fireworks or snow. */
  celebration: ({ type = "confetti" }) => element("animation-block", { type }),

  /** Searches another server: `url`, `title`; the text stands in the empty field. */
  search: ({ url = "", title }, [placeholder = []]) =>
    widget("ExternalSearchBar", { title, onCard: true }, { url, placeholder: line(placeholder[0]) }),

  /** `link`, `background-color`, `text-color`. */
  button: (settings, [label = []]) => element("button-block", settings, line(label[0])),
};

export function writeLiveContent(
  name: string,
  settings: Record<string, string>,
  parts: Html[][],
  context: WritingContext,
): Html {
  const write = liveContent[name];
  if (!write) throw new Error(`Texts cannot hold "${name}"`);
  return write(settings, parts, context);
}
