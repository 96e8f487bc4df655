/** Panels with pictures: what the company offers, its places, its projects. */
import { nanoid } from "nanoid";
import type { ReactNode } from "react";
import { type SafeHtml, sanitizeURL } from "../../../ui-kit/html/sanitize";
import { loadImages } from "../../../ui-kit/images/contentImages";
import type { CommonConfigProps, ConfigMessageKeys } from "../../config/commonConfig";
import { ConfigForm } from "../../config/ConfigForm";
import { buildLinkTarget, getLinkTargetType } from "../../config/LinkTargetTypes";
import { pictureForm } from "../../config/pictureForm";
import { ContentWidget } from "../ContentWidget";
import { type CropInfo, cropForScreen } from "../cropImage";
import type { DialogOptions, WidgetConfig, WidgetValues } from "../manager/LegacyWidget";
import { registerWidget } from "../manager/registerWidget";
import { writePlaceholder } from "../placeholder";
import type { PortfolioConfigValues } from "./portfolioConfigProps";
import { type PortfolioPanel, readEditedTexts, readPanels, writePanels } from "./portfolioPanels";
import { PortfolioWidget, type ShownPanel } from "./PortfolioWidget";

/**
 * Written into each placeholder by getCode, so stored portfolios depend on it.
 */
const id = "quillmere.content.widgets.Portfolio";

interface PortfolioValues extends WidgetValues {
  panels?: PortfolioPanel[];
}

/** No panel is wider than half the screen. */
export const urlTransform = (crop: CropInfo, imageUrl: string): string => cropForScreen(crop, imageUrl, 0.5);

/**
 * Turns a stored panel into what PortfolioWidget draws. The crop is applied only if there are both
 * a crop and a picture; otherwise the stored address is used. Either way sanitizeURL comes last,
 * so it sees the final address.
 */
const toShownPanel = ({ title, description, imageUrl, cropInfo, url }: PortfolioPanel): ShownPanel => ({
  title: title as SafeHtml | undefined,
  description: description as SafeHtml | undefined,
  imageUrl: sanitizeURL(cropInfo && imageUrl ? urlTransform(cropInfo, imageUrl) : imageUrl),
  cropInfo,
  link: sanitizeURL(url),
});

/**
 * Shortens the table below: key("items") is "widgets.config.portfolio.items".
 */
const key = (name: string) => `widgets.config.portfolio.${name}`;

const messages: ConfigMessageKeys = {
  "Portfolio widget": key("heading"),
  Items: key("items"),
  "Images should be in <0/>16:9 format with a size of <0/>at least 1000 x 562 pixels.":
    key("items.hint.label"),
  "Hint: Images should be in 16:9 format with a size of at least 1000 x 562 pixels.":
    key("items.hint.aria-label"),
  "Add item": key("items.add-item"),
  "Add image": key("image.add-image"),
  "Panel title": key("panel-title.placeholder"),
  "https://www.example.com": key("url.placeholder"),
  "You have to add at least one panel": key("errors.min-panels"),
};

/**
 * The panels are kept as markup inside the placeholder, not in its attributes. Their texts can be
 * changed in two places, in the editor and in the dialog, so getCode and _prepareInitialValues
 * have to decide which of the two counts.
 */
export default class Portfolio extends ContentWidget<PortfolioValues, PortfolioConfigValues> {
  protected override readonly id = id;
  protected override readonly className = "portfolio-wrapper";
  /**
   * Title and description of each panel are editable fields of their own within the widget.
   */
  protected override readonly hasNestedEditables = true;
  protected override readonly messages = messages;

  protected override readValues({ innerHTML }: WidgetConfig) {
    return { panels: readPanels(innerHTML) };
  }

  protected override _initUI(): HTMLElement {
    const { config } = this;
    const panels = readPanels(config.innerHTML).map(toShownPanel);
    return this.createElement(
      "portfolio-widget",
      <PortfolioWidget panels={panels} isEditor={config.isEditor} />,
    );
  }

  afterRender(): void {
    loadImages(this.widget, true);
  }

  /** Texts are those of the editor, unless the dialog has just been confirmed. */
  getCode(values: PortfolioValues, wrapperHTML = "", isDialog = false): string {
    // Panels and edited texts are matched by position, so both lists need the same order.
    const edited = readEditedTexts(wrapperHTML);
    const panels = (values.panels ?? edited).map((panel, index) => {
      // The defaults apply only to undefined, so a title that was emptied in the editor stays
      // empty. With "Stores" in the values and "Shops" in the editor, "Shops" is written, but
      // after a confirmed dialog "Stores" is.
      const { title = panel.title, description = panel.description } = (!isDialog && edited[index]) || {};
      return { ...panel, title, description };
    });
    return writePlaceholder(id, values, {}, writePanels(panels));
  }

  override async _prepareInitialValues(
    values?: PortfolioValues,
    wrapperHTML?: string,
  ): Promise<Partial<PortfolioConfigValues> | undefined> {
    const edited = readEditedTexts(wrapperHTML);
    // The form starts with the texts that stand in the editor, not with older ones from the
    // values. Each panel gets a fresh id, which lasts only as long as the form.
    const panels = values?.panels?.map((panel, index) => ({ ...panel, ...edited[index], id: nanoid() }));
    // For a new widget there are no values, and undefined is passed on.
    return values && { ...(await super._prepareInitialValues(values)), panels };
  }

  protected override renderForm(form: CommonConfigProps<PortfolioConfigValues>): ReactNode {
    // The form gets the same urlTransform that toShownPanel uses, so both crop pictures alike.
    return <ConfigForm form="PortfolioWidgetConfig" {...form} {...pictureForm} urlTransform={urlTransform} />;
  }

  protected override readForm({ panels }: PortfolioConfigValues): PortfolioValues {
    // An empty link becomes null, for which writePanel leaves out the attribute.
    const link = (url?: string | null) => (url ? buildLinkTarget(getLinkTargetType(url), url) : null);
    // The id belonged to the form and is taken off before the panels are stored.
    return { panels: panels.map(({ id: _id, ...panel }) => ({ ...panel, url: link(panel.url) })) };
  }

  protected override writeForm(
    values: PortfolioValues,
    { widgetWrapperHTML, isEdit }: DialogOptions,
  ): string {
    // When an existing widget is edited, the texts from the form win. Otherwise those in the
    // wrapper's markup do, where there are any.
    return this.getCode(values, widgetWrapperHTML, isEdit);
  }
}

registerWidget(id, Portfolio);
