/** What the widget manager and the editor expect of every widget, and the settings that a widget is made from. */
import type { SafeHtml } from "../../../ui-kit/html/sanitize";
import type { DeviceVisibility } from "../../blocks/base/BlockVisibility";

export interface Condition {
  onlyif?: string;
  unless?: string;
}

export interface WidgetVisibility {
  environment: Condition;
  groups: Condition;
}

/**
 * The settings of a placeholder, by their names without "data-widget-conf-", and a few facts about it. One record for
 * each widget: the widget puts it in order while it is constructed, and the manager reads it again afterwards.
 */
export interface WidgetConfig {
  [setting: string]: unknown;
  [setting: `${string}-${string}`]: string | undefined;
  id?: string;
  design?: string;
  isEditor: boolean;
  innerHTML: string;
  outerHTML: string;
  /** All attributes of the placeholder. */
  attributes: Record<string, string>;
  visibility: WidgetVisibility;
  hasTitle: boolean;
  onCard: boolean;
  /** Set by widgets whose title is a link. */
  titleLink?: string;
  /** For widgets that vanish while they are empty. */
  onHide?: (element: Element) => void;
  onShow?: (element: Element) => void;
}

export interface WidgetOptions {
  config: WidgetConfig;
  version?: string;
  visibility: WidgetVisibility;
  /** Markup without tags. */
  title: SafeHtml;
  titleLink?: string;
  onCard: boolean;
}

/** A placed widget's values, as the editor carries them. Each widget adds its own. */
export interface WidgetValues {
  widgetTitle?: string;
  onCard?: boolean;
  deviceVisibility?: DeviceVisibility;
  /** Group ids, joined by commas. */
  groupVisibility?: string;
  attributes?: Record<string, string>;
}

export interface DialogOptions {
  /** The edited widget as it stands in the editor. */
  widgetWrapperHTML?: string;
  isEdit?: boolean;
  /** The entry of the editor's menu, for widgets with several. */
  type?: string;
}

export interface LegacyWidget {
  getWidget(): HTMLElement | PromiseLike<HTMLElement>;
  /** In the editor those that lead back to the widget's values. */
  getWrapperAttributes?(options: WidgetOptions): Record<string, string | undefined> | undefined;
  /** Class names between blanks. */
  wrapperClassName?: string;
  ignoreOnCard?: boolean;
  ignoreTitle?: boolean;
  mayBeEmpty?: boolean;
  config?: WidgetConfig;
  registerHandler?(places: { content: Element; scroller: Element | null }): void;
  /** Once everything around the widget is in place. */
  afterRender?(root: Element): void;
  refresh?(): unknown;
  dispose?(): void;
}

/** What the editor calls besides, on an instance that it keeps for each kind of widget. */
export interface EditableWidget<Values extends WidgetValues = WidgetValues> extends LegacyWidget {
  /** The placeholder, from the values and from what was edited in place. */
  getCode(values: Values, wrapperHTML?: string): string;
  renderDialog(
    onSubmit: (placeholderHTML: string) => void,
    onAfterClose?: () => void,
    values?: Values,
    options?: DialogOptions,
  ): Promise<void>;
}

export interface WidgetClass {
  new (config: WidgetConfig): LegacyWidget;
  /** Default: "1.0.0". */
  version?: string;
}
