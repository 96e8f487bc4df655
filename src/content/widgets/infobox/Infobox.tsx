/*
 * Keeps an infobox as a widget placeholder whose type is a setting and whose title and text are
 * markup inside it. For editing, the texts are read back out of that markup and handed to the form
 * with the normalized type; what the form submits goes through readForm and writeForm to getCode,
 * which writes a new placeholder. Importing the module also registers the class under its id.
 */
import type { ReactNode } from "react";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { lazyContent } from "../../../ui-kit/modal/lateContent";
import { INFOBOX_BLOCK_TAG } from "../../blocks/infobox/infoboxBlock";
import type { InfoboxConfigValues } from "../../blocks/infobox/InfoboxConfigForm";
import {
  readInfoboxTexts,
  serializeInfoboxContent,
  writeInfoboxTexts,
} from "../../blocks/infobox/InfoboxContent";
import { normalizeInfoboxType } from "../../blocks/infobox/infoboxTypes";
import type { CommonConfigProps } from "../../config/commonConfig";
import { BlockBackedWidget } from "../BlockBackedWidget";
import type { DialogOptions, WidgetConfig, WidgetValues } from "../manager/LegacyWidget";
import { registerWidget } from "../manager/registerWidget";
import { writePlaceholder } from "../placeholder";

/**
 * The form's code is fetched by a dynamic import, apart from the widget that readers of a page
 * load.
 */
const InfoboxConfigForm = lazyContent(
  async () => (await import("../../blocks/infobox/InfoboxConfigForm")).InfoboxConfigForm,
);

const id = "quillmere.content.widgets.Infobox";

interface InfoboxValues extends WidgetValues {
  type?: string;
  title?: string;
  /** One paragraph a line. */
  text?: string;
}

export default class Infobox extends BlockBackedWidget<InfoboxValues, InfoboxConfigValues> {
  protected override readonly id = id;
  protected override readonly tag = INFOBOX_BLOCK_TAG;
  protected override readonly kind = "infobox";
  protected override readonly messages = {};

  protected override readBlockAttributes({ type }: WidgetConfig) {
    return { type: type as string | undefined };
  }

  protected override readValues({ type }: WidgetConfig) {
    return { type: type as string | undefined };
  }

  /** What stands in the editor comes before the values. */
  getCode({ type, title, text, onCard = true, ...values }: InfoboxValues, wrapperHTML?: string): string {
    // Without markup from the editor the content is built from the values, with "\n" as the mark
    // between paragraphs. An empty text counts as none.
    const inner = wrapperHTML
      ? serializeInfoboxContent(parseInert(wrapperHTML))
      : writeInfoboxTexts({ title, text: text || undefined }, "\n");
    return writePlaceholder(id, { ...values, onCard }, { "data-widget-conf-type": type }, inner);
  }

  /**
   * The order of the spreads matters: texts found in the editor's markup replace those in the
   * values, and the type is normalized last. Without values the result is undefined, whatever the
   * markup holds.
   */
  override async _prepareInitialValues(values?: InfoboxValues, wrapperHTML = "") {
    const block = parseInert(wrapperHTML).querySelector(INFOBOX_BLOCK_TAG);
    return (
      values && {
        ...(await super._prepareInitialValues(values)),
        ...(block && readInfoboxTexts(block)),
        type: normalizeInfoboxType(values.type),
      }
    );
  }

  protected override renderForm({
    initialValues,
    onSubmit,
    onCancel,
  }: CommonConfigProps<InfoboxConfigValues>): ReactNode {
    return <InfoboxConfigForm initialValues={initialValues} onSubmit={onSubmit} onClose={onCancel} />;
  }

  protected override readForm({ type, title, text }: InfoboxConfigValues): InfoboxValues {
    return { type, title, text };
  }

  /** The form has the whole content. */
  protected override writeForm(values: InfoboxValues, _options: DialogOptions): string {
    // No wrapperHTML is passed on, since getCode would then take the old markup and drop what was
    // typed in the form.
    return this.getCode(values);
  }
}

registerWidget(id, Infobox);
