/** A box of free rich text, on a coloured card if editors like. They write the text in place. */
import type { ReactNode } from "react";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { createElement } from "../../../ui-kit/dom/createElement";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import type { SafeHtml } from "../../../ui-kit/html/sanitize";
import { setHtml } from "../../../ui-kit/html/writeHtml";
import { loadImages } from "../../../ui-kit/images/contentImages";
import type { CommonConfigProps, ConfigMessageKeys } from "../../config/commonConfig";
import { ConfigForm } from "../../config/ConfigForm";
import { ContentWidget } from "../ContentWidget";
import type { DialogOptions, WidgetConfig, WidgetValues } from "../manager/LegacyWidget";
import { registerWidget } from "../manager/registerWidget";
import { writePlaceholder } from "../placeholder";
import type { StaticContentConfigValues } from "./staticContentConfigProps";
import { StaticContentWidget, contentWrapperClass } from "./StaticContentWidget";

const id = "quillmere.content.widgets.StaticContent";

/**
 * The design "2" has an element of its own around the text. Other values, and none, mean the first
 * design.
 */
interface StaticContentValues extends WidgetValues {
  color?: string;
  design?: string;
}

const key = (name: string) => `widgets.config.static-content.${name}`;

const messages: ConfigMessageKeys = {
  "Static Content Widget": key("heading"),
  Style: key("style"),
  Color: key("color.label"),
  "The background color is only displayed <0/>if the card style is enabled for this widget":
    key("color.tooltip"),
  "Hint: The background color is only displayed if the card style is enabled for this widget":
    key("color.aria-label"),
};

/**
 * Asks the flag at each call instead of once on import, so a change of it takes effect at the next
 * rendering or saving.
 */
const migrates = () => FlagMgr.has(FeatureFlag.ENABLE_WIDGET_MIGRATION);

export default class StaticContent extends ContentWidget<StaticContentValues, StaticContentConfigValues> {
  protected override readonly id = id;
  protected override readonly className = "static-content-wrapper";
  protected override readonly hasNestedEditables = true;
  protected override readonly messages = messages;

  protected override readValues({ design, "background-color": color }: WidgetConfig) {
    return { color, design };
  }

  /**
   * There are two forms. The first design holds the text directly in the widget, the second in an
   * element inside it. During a migration all boxes are rendered in the second form, whatever
   * design they were stored with.
   */
  protected override _initUI(): HTMLElement {
    const { config } = this;
    const { isEditor, onCard, design, "background-color": color } = config;
    const text = config.innerHTML as SafeHtml;
    // In the editor the class mceEditable marks the widget itself as the place to write in. In the
    // second form the inner element is editable instead.
    if (design !== "2" && !migrates()) {
      const widget = createElement("div", `static-content-widget${isEditor ? " mceEditable" : ""}`);
      setHtml(widget, text);
      return widget;
    }
    const widget = this.createElement(
      "static-content-widget design-2",
      <StaticContentWidget isEditor={isEditor} />,
    );
    // A colour without a card is not shown. It is not lost, though, because getCode writes it in
    // either case.
    if (color && onCard) {
      widget.style.backgroundColor = color;
      // For what draws the card's colour again, such as the edges of tables that scroll.
      widget.style.setProperty("--color-surface", color);
    }
    // The text goes into the element from StaticContentWidget, not into the widget, where it would
    // replace that element and getCode would no longer find it. An empty box keeps the element
    // empty, so editors can still write in it.
    if (text && widget.firstElementChild) setHtml(widget.firstElementChild, text);
    return widget;
  }

  afterRender(): void {
    loadImages(this.widget, true);
  }

  /**
   * Takes the text from the editor's HTML, since the values do not hold it. Colour and design are
   * split off because they are written as settings under names of their own.
   */
  getCode({ color, design, ...values }: StaticContentValues, wrapperHTML = ""): string {
    const widget = parseInert(wrapperHTML).querySelector(".static-content-widget");
    // Widgets of the first design have no element around their text.
    const text = widget?.querySelector(`:scope > .${contentWrapperClass}`) ?? widget;
    // During a migration the design is left out of the settings, as spreading false adds nothing.
    // A box of the first design is then rendered in the second form but stored as before.
    const settings = {
      "data-widget-conf-background-color": color,
      ...(!migrates() && { "data-widget-conf-design": design }),
    };
    return writePlaceholder(id, values, settings, text?.innerHTML);
  }

  protected override renderForm(form: CommonConfigProps<StaticContentConfigValues>): ReactNode {
    return <ConfigForm form="StaticContentWidgetConfig" {...form} />;
  }

  /**
   * Confirming the dialog moves an existing box to the second design, except during a migration.
   * The answer for an edited box has no onCard, so this method does not decide about its card.
   */
  protected override readForm(
    form: StaticContentConfigValues,
    values: StaticContentValues | undefined,
    { isEdit }: DialogOptions,
  ): Partial<StaticContentValues> {
    // Boxes without a colour are white, as is the form's first choice.
    const isStillWhite = isEdit && !values?.color && form.color === "#ffffff";
    // A box without a colour shows "#ffffff" in the form; if that is still chosen, the colour
    // stays unset and saving adds none. If the box was "#eee" and white is chosen, "#ffffff" is
    // taken over.
    const color = isStillWhite ? values?.color : form.color;
    // New ones come on a card.
    return { color, ...(!isEdit && { onCard: true }), ...(!migrates() && { design: "2" }) };
  }
}

registerWidget(id, StaticContent);
