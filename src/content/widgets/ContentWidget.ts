/** What the widgets in stored content have in common, for readers and in the editor. */
import { nanoid } from "nanoid";
import { createElement, type ReactNode } from "react";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { AppProviders } from "../../ui-kit/page/AppProviders";
import type { DeviceVisibility } from "../blocks/base/BlockVisibility";
import { configFormDirectory } from "../config/configFormDirectory";
import type { CommonConfigProps, ConfigMessageKeys } from "../config/commonConfig";
import type { WidgetConfigValues } from "../../ui-kit/form-kit/WidgetConfigSchema";
import type {
  DialogOptions,
  EditableWidget,
  WidgetConfig,
  WidgetOptions,
  WidgetValues,
} from "./manager/LegacyWidget";
import { renderWidgetOverlayMenu } from "./overlay-menu/renderWidgetOverlayMenu";
import { encodeWidgetValues } from "./placeholder";

export abstract class ContentWidget<
  Values extends WidgetValues = WidgetValues,
  FormValues extends WidgetConfigValues = WidgetConfigValues,
> implements EditableWidget<Values> {
  /** Names the widget's wrapper in the editor. */
  readonly widgetId = nanoid();
  widget?: HTMLElement;

  constructor(readonly config: WidgetConfig = {} as WidgetConfig) {}

  /** The id under which the widget is stored. */
  protected abstract readonly id: string;
  /** The class of its wrapper. */
  protected abstract get className(): string;
  /** Its text can be edited in place. */
  protected readonly hasNestedEditables: boolean = false;

  /** Builds the element, which is kept. */
  protected abstract _initUI(): HTMLElement;

  /** From the settings to the widget's own values, as the editor carries them. */
  protected abstract readValues(config: WidgetConfig): Omit<Values, keyof WidgetValues>;

  abstract getCode(values: Values, wrapperHTML?: string): string;

  /** The texts of its form that only this widget has. */
  protected abstract readonly messages: ConfigMessageKeys;
  protected abstract renderForm(form: CommonConfigProps<FormValues>, options: DialogOptions): ReactNode;
  /** The widget's own values for what the form has submitted; those that the form does not know stay. */
  protected abstract readForm(
    form: FormValues,
    values: Values | undefined,
    options: DialogOptions,
  ): Partial<Values>;

  /** What its form starts from; nothing for a new widget. */
  async _prepareInitialValues(
    values?: Values,
    _wrapperHTML?: string,
  ): Promise<Partial<FormValues> | undefined> {
    const { prepareInitialValues } = await import("./openWidgetDialog");
    return prepareInitialValues(values) as Promise<Partial<FormValues> | undefined>;
  }

  async renderDialog(
    onSubmit: (placeholderHTML: string) => void,
    onAfterClose?: () => void,
    values?: Values,
    options: DialogOptions = {},
  ): Promise<void> {
    const { widgetWrapperHTML } = options;
    // Leads to the form, which tells when it does not arrive.
    configFormDirectory.load?.().catch(() => undefined);
    // The editor has it already.
    const { openWidgetDialog, toWidgetValues } = await import("./openWidgetDialog");
    openWidgetDialog<FormValues>({
      messages: this.messages,
      loadValues: () => this._prepareInitialValues(values, widgetWrapperHTML),
      renderForm: (form) => this.renderForm(form, options),
      onSubmit: (form, isChanged) => {
        if (values && !isChanged) {
          onSubmit(this.getCode(values, widgetWrapperHTML));
          return;
        }
        const changes = { ...toWidgetValues(form, values), ...this.readForm(form, values, options) };
        onSubmit(this.writeForm({ ...values, ...changes } as Values, options));
      },
      onAfterClose,
    });
  }

  /** For widgets whose form and editor both hold its content. */
  protected writeForm(values: Values, { widgetWrapperHTML }: DialogOptions): string {
    return this.getCode(values, widgetWrapperHTML);
  }

  getWidget(): HTMLElement | Promise<HTMLElement> {
    this.widget ??= this._initUI();
    return this.widget;
  }

  get wrapperClassName(): string {
    const inEditor = ["mceNonEditable", "widget-overlay-menu-container"];
    if (this.hasNestedEditables) inEditor.push("has-nested-editables");
    return [this.className, ...(this.config.isEditor ? inEditor : [])].join(" ");
  }

  getWrapperAttributes({ title }: Pick<WidgetOptions, "title">): Record<string, string> | undefined {
    const { config } = this;
    if (!config.isEditor) return undefined;
    const values: WidgetValues = {
      widgetTitle: title || undefined,
      onCard: config.onCard,
      deviceVisibility: config["device-visibility"] as DeviceVisibility | undefined,
      groupVisibility: config.visibility.groups.onlyif,
      attributes: config.attributes,
      ...this.readValues(config),
    };
    return {
      "data-react-src": this.id,
      "data-react-widget-id": this.widgetId,
      "data-react-values": encodeWidgetValues(values),
    };
  }

  /** An element with the component, and in the editor with the menu of the widget. */
  protected createElement(
    className: string,
    content: ReactNode,
    menu = renderWidgetOverlayMenu(this.widgetId, this.config),
  ): HTMLElement {
    const element = document.createElement("div");
    element.className = className;
    renderInto(element, createElement(AppProviders, null, content, menu));
    return element;
  }

  dispose(): void {
    unmountSafely(this.widget);
  }
}
