/** Links to what people need often: a list, or tiles. They are stored as a plain list. */
import type { ReactNode } from "react";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { createElement } from "../../../ui-kit/dom/createElement";
import { type SafeHtml, sanitizeURL } from "../../../ui-kit/html/sanitize";
import { Html, setHtml } from "../../../ui-kit/html/writeHtml";
import { getEnhancedClientTheme } from "../../../ui-kit/theme/themeInfo";
import { brandingTexts } from "../../config/brandingColors";
import type { CommonConfigProps, ConfigMessageKeys } from "../../config/commonConfig";
import { ConfigForm } from "../../config/ConfigForm";
import { buildLinkTarget, getLinkTargetType } from "../../config/LinkTargetTypes";
import { ContentWidget } from "../ContentWidget";
import type { DialogOptions, WidgetConfig, WidgetValues } from "../manager/LegacyWidget";
import { registerWidget } from "../manager/registerWidget";
import { writePlaceholder } from "../placeholder";
import { copyPlaceholder, designOf, isEditable } from "../wrapLegacyWidget";
import "./quick-links.css";
import { type QuickLinkItem, readEditedLinks, writeLinks } from "./quickLinkItems";
import type { LinkTilesConfigValues } from "./quickLinksConfigProps";

const id = "quillmere.content.widgets.QuickLinks";

type Kind = "list" | "tiles";

/**
 * What getCode writes and readForm answers. An undefined colour means that the widget sets none.
 * An undefined secondaryColumnMode leaves the stored attribute as it is.
 */
interface QuickLinksValues extends WidgetValues {
  type?: Kind;
  tileBgColor?: string;
  tileTextColor?: string;
  secondaryColumnMode?: boolean;
  design?: string;
  /** Without them, those that stand in the editor. */
  links?: QuickLinkItem[];
}

/** The layout for a number of tiles; four in a row for all others. */
export const TILE_LAYOUT: Record<number, string> = { 1: "1", 2: "2", 3: "3", 5: "5", 6: "3", 7: "7", 9: "3" };

const key = (name: string) => `widgets.config.link-tiles.${name}`;

const messages: ConfigMessageKeys = {
  "Link list widget": "widgets.config.link-list.heading",
  "Link tiles widget": key("heading"),
  "You have to add at least one link": key("errors.min-links"),
  Links: key("links"),
  Link: key("link"),
  "Link title": key("link-title"),
  Icon: key("icon"),
  "Add link": key("add-link"),
  Colors: key("colors.label"),
  Background: key("colors.value.background"),
  Text: key("colors.value.text"),
  "Branding color": key("colors.value.branding-color"),
  "Set branding color": key("colors.value.set-branding-color"),
};

/**
 * The flag forbids, so the mode is allowed as long as the flag is not set.
 */
const allowsSecondaryColumns = () => !FlagMgr.has(FeatureFlag.QUICKLINKS_SECONDARY_COLUMN_MODE_FORBIDDEN);

export default class QuickLinks extends ContentWidget<QuickLinksValues, LinkTilesConfigValues> {
  protected override readonly id = id;
  protected override readonly className = "quick-links-wrapper";
  protected override readonly messages = messages;
  readonly #type: Kind;

  constructor(config?: WidgetConfig) {
    super(config);
    // Whatever is not "list" counts as tiles, so a placeholder without a type shows tiles.
    this.#type = this.config.type === "list" ? "list" : "tiles";
  }

  /**
   * Gives the settled type instead of the raw setting, so a config without one yields "tiles". The
   * secondary column mode is not among these values; getCode leaves a stored one to the
   * attributes.
   */
  protected override readValues(config: WidgetConfig) {
    const { "tile-bg-color": tileBgColor, "tile-text-color": tileTextColor, design } = config;
    return { type: this.#type, tileBgColor, tileTextColor, design };
  }

  protected override _initUI(): HTMLElement {
    return this.config.isEditor ? this.#createEditorView() : this.#createReaderView();
  }

  /**
   * Puts the stored list into the widget first and then changes its elements in place. What is
   * stored in an item beyond its icon and links stays untouched.
   */
  #createReaderView(): HTMLElement {
    const { config } = this;
    const type = this.#type;
    const widget = createElement("div", `quick-links-widget type-${type}`);
    setHtml(widget, (config.innerHTML ?? "") as SafeHtml);
    if (config.design === "2") widget.classList.add("design-2");
    const items = widget.querySelectorAll<HTMLElement>("ul > li");
    for (const item of items) {
      // Screen readers would read out its character.
      item.querySelector(".icon")?.setAttribute("aria-hidden", "true");
      for (const link of item.querySelectorAll<HTMLAnchorElement>(":scope > a")) {
        // A link whose address comes back empty loses its href but keeps its text, so the item
        // still stands in the list and counts for the tile layout.
        const address = sanitizeURL(link.getAttribute("href"));
        link.target = "_blank";
        link.classList.add("clickable");
        if (address) link.setAttribute("href", address);
        else link.removeAttribute("href");
      }
      if (type === "tiles") {
        // A colour in the item's own style wins over that of the widget. Without either, the empty
        // string sets nothing and the stylesheet decides.
        item.style.backgroundColor ||= config["tile-bg-color"] ?? "";
        item.style.color ||= config["tile-text-color"] ?? "";
      }
    }
    // Lists end here, so the classes for tile layouts and secondary columns are for tiles alone. A
    // direction other than "horizontal" counts as vertical.
    if (type === "list") {
      widget.classList.add(`direction-${config.direction === "horizontal" ? "horizontal" : "vertical"}`);
      return widget;
    }
    // Six items give tile-layout-3 and items-6. Eight are not in the table and give tile-layout-4
    // and items-8, as an empty widget gives tile-layout-4 and items-0.
    widget.classList.add(`tile-layout-${TILE_LAYOUT[items.length] ?? "4"}`, `items-${items.length}`);
    // Settings are strings here, so the comparison is with "true"; a plain truth test would also
    // take "false" for yes.
    const isSecondary = config["secondary-column-mode"] === "true" && allowsSecondaryColumns();
    widget.classList.toggle("secondary-column-mode", isSecondary);
    return widget;
  }

  /** The list as it is stored, also of tiles, in a copy of the placeholder that no widget manager takes for one. */
  #createEditorView(): HTMLElement {
    // The copy is more than a picture: getCode reads the links back from it when the values bring
    // none. Without pointer events, a click does not reach the links in it.
    return this.createElement(
      "quick-links-widget type-list direction-vertical",
      <Html html={copyPlaceholder(id, this.config)} style={{ pointerEvents: "none" }} />,
      isEditable(this.config) ? undefined : null,
    );
  }

  /**
   * Links in the values win, as after the dialog. Without them, they are read from the widget's
   * HTML in the editor. The default stands in for undefined only, so an empty array writes an
   * empty list.
   */
  getCode(values: QuickLinksValues, wrapperHTML?: string): string {
    const {
      type,
      secondaryColumnMode,
      links = readEditedLinks(wrapperHTML),
      onCard,
      design,
      ...rest
    } = values;
    const { tileBgColor, tileTextColor } = rest;
    // A copy, because the assignment below would otherwise change the attributes object of the
    // caller. Missing attributes become an empty object.
    const attributes = { ...rest.attributes };
    // An attribute that is already there wins over the value. Edited widgets come with undefined
    // from readForm and skip this, so a widget without the attribute does not get one by being
    // edited.
    if (secondaryColumnMode !== undefined) {
      attributes["data-widget-conf-secondary-column-mode"] ??= String(secondaryColumnMode);
    }
    // Lists go on a card unless the values say otherwise: undefined becomes true, while false
    // stays false. For tiles, undefined is passed on as it is.
    return writePlaceholder(
      id,
      { ...rest, attributes, onCard: type === "list" ? (onCard ?? true) : onCard },
      {
        "data-widget-conf-design": design,
        "data-widget-conf-type": type,
        "data-widget-conf-tile-bg-color": tileBgColor,
        "data-widget-conf-tile-text-color": tileTextColor,
      },
      writeLinks(links),
    );
  }

  /**
   * A new widget has no values and gets no initial ones from here. Otherwise the links come from
   * the HTML in the editor and not from the values, and the colours are renamed to the form's
   * fields. A missing colour becomes an empty string, which readForm turns back into undefined.
   */
  override async _prepareInitialValues(
    values?: QuickLinksValues,
    wrapperHTML?: string,
  ): Promise<Partial<LinkTilesConfigValues> | undefined> {
    if (!values) return undefined;
    const { tileBgColor, tileTextColor, ...rest } = values;
    return {
      ...(await super._prepareInitialValues(rest)),
      links: readEditedLinks(wrapperHTML),
      bgColor: tileBgColor ?? "",
      textColor: tileTextColor ?? "",
    };
  }

  /**
   * Settles the kind before the dialog opens: the one asked for, else that of the widget, else
   * tiles. It goes into the options because renderForm chooses the form by them and readForm takes
   * the type to be saved from them.
   */
  override renderDialog(
    onSubmit: (placeholderHTML: string) => void,
    onAfterClose?: () => void,
    values?: QuickLinksValues,
    options?: DialogOptions,
  ): Promise<void> {
    const type = options?.type ?? values?.type ?? "tiles";
    return super.renderDialog(onSubmit, onAfterClose, values, { ...options, type });
  }

  /**
   * The form for lists has no colours. The one for tiles also gets the branding texts, and the
   * client theme's colours as defaults.
   */
  protected override renderForm(
    form: CommonConfigProps<LinkTilesConfigValues>,
    { type }: DialogOptions,
  ): ReactNode {
    if (type === "list") return <ConfigForm form="LinkListWidgetConfig" {...form} />;
    const { bgColor, textColor } = getEnhancedClientTheme();
    return (
      <ConfigForm
        form="LinkTilesWidgetConfig"
        {...form}
        {...brandingTexts}
        defaultBgColor={bgColor}
        defaultTextColor={textColor}
      />
    );
  }

  /**
   * Turns the form's fields into the values that getCode writes. Only new widgets get the
   * secondary column mode; for edited ones it stays undefined, so that the stored attribute
   * decides.
   */
  protected override readForm(
    { links, bgColor, textColor }: LinkTilesConfigValues,
    values: QuickLinksValues | undefined,
    options: DialogOptions,
  ): QuickLinksValues {
    return {
      links: links.map((item) => {
        // The rest of the item is kept with it, above all originalLinkCode: writeLinks needs that
        // to change the stored list item instead of building a new one. An empty link skips the
        // target builder and stays as it is.
        const { link } = item;
        return { ...item, link: link && buildLinkTarget(getLinkTargetType(link), link) };
      }),
      type: options.type as Kind,
      tileBgColor: bgColor || undefined,
      tileTextColor: textColor || undefined,
      design: designOf(values, options),
      secondaryColumnMode: options.isEdit ? undefined : true,
    };
  }
}

// Runs on import, so a module that needs the widget registered has only to import this one.
registerWidget(id, QuickLinks);
