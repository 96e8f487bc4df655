/** Content in one to four columns. Its columns hold any rich content, other widgets included. */
import { nanoid } from "nanoid";
import type { ReactNode } from "react";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import type { SafeHtml } from "../../../ui-kit/html/sanitize";
import { setHtml } from "../../../ui-kit/html/writeHtml";
import { loadImages } from "../../../ui-kit/images/contentImages";
import type { CommonConfigProps, ConfigMessageKeys } from "../../config/commonConfig";
import { ConfigForm } from "../../config/ConfigForm";
import type { WidgetConfigValues } from "../../../ui-kit/form-kit/WidgetConfigSchema";
import { ContentWidget } from "../ContentWidget";
import type { WidgetConfig, WidgetValues } from "../manager/LegacyWidget";
import { registerWidget } from "../manager/registerWidget";
import { renderWidgetOverlayMenu } from "../overlay-menu/renderWidgetOverlayMenu";
import { writePlaceholder } from "../placeholder";
import { SectionLayout, columnsOf } from "./SectionLayout";

const id = "quillmere.content.widgets.Section";

export interface SectionValues extends WidgetValues {
  columnGridType?: string;
}

const messages: ConfigMessageKeys = {
  "Section settings": "widgets.config.section.heading",
  "Section title": "widgets.config.section.section-title",
};

export default class Section extends ContentWidget<SectionValues> {
  protected override readonly id = id;
  protected override readonly className = "section-wrapper";
  protected override readonly hasNestedEditables = true;
  protected override readonly messages = messages;

  protected override readValues({ "grid-type": columnGridType }: WidgetConfig) {
    return { columnGridType };
  }

  protected override _initUI(): HTMLElement {
    const { isEditor, innerHTML, "grid-type": columnGridType } = this.config;
    // The layout renders its columns empty. The stored content is put into them afterwards,
    // straight into the DOM, so it does not pass through React.
    const widget = this.createElement(
      "section-widget",
      <SectionLayout columnGridType={columnGridType} isEditor={isEditor} />,
      renderWidgetOverlayMenu(this.widgetId, this.config, "horizontal"),
    );
    // Without stored content the columns stay empty and get no column id.
    if (innerHTML) {
      const stored = contentsOf(parseInert(innerHTML));
      const places = Array.from(widget.firstElementChild?.children ?? []);
      // The number of places follows from the grid, not from what is stored. Three stored columns
      // in a "50-50" grid fill the first place with the first, and the second with the other two.
      fitColumns(stored, places.length).forEach((content, index) => {
        // The id is new with each rendering. It does not get into stored content, because getCode
        // takes only what is inside a column and writes a bare div around it.
        places[index]?.setAttribute("data-react-column-id", nanoid());
        if (places[index]) setHtml(places[index], content);
      });
    }
    return widget;
  }

  afterRender(): void {
    loadImages(this.widget, true);
  }

  /**
   * Reads the columns from the editor's HTML and fits them to the grid in the values, which may
   * have another number of columns. Without a wrapper it still writes every column: "66-33" gives
   * two empty ones.
   */
  getCode({ columnGridType, ...values }: SectionValues, wrapperHTML = ""): string {
    // The first match in document order is this section itself, as sections nested in its columns
    // come after it. Its first child is the row that SectionLayout renders.
    const layout = parseInert(wrapperHTML).querySelector(".section-widget")?.firstElementChild;
    const columns = fitColumns(contentsOf(layout), columnsOf(columnGridType).length);
    // The line break is part of the stored form; with another separator, saving an unchanged
    // section would change it.
    const inner = columns.map((content) => `<div>${content}</div>`).join("\n");
    // The grid type is written as it came, even one that is not known and was treated as a single
    // column.
    return writePlaceholder(id, values, { "data-widget-conf-grid-type": columnGridType }, inner);
  }

  protected override renderForm(form: CommonConfigProps<WidgetConfigValues>): ReactNode {
    return <ConfigForm form="SectionWidgetConfig" {...form} />;
  }

  /**
   * The section takes no values of its own from the form, so the grid type is not changed here.
   */
  protected override readForm(): Partial<SectionValues> {
    return {};
  }
}

/** It has stood in this document before. */
const contentsOf = (row?: Element | null) =>
  Array.from(row?.children ?? [], (column) => column.innerHTML as SafeHtml);

/** What has no column of its own follows in the last one. */
function fitColumns(contents: SafeHtml[], count: number): SafeHtml[] {
  // Four contents for three columns: slice(2) joins the third and fourth for the last place. With
  // fewer contents than columns nothing is left to join, and the places without content get empty
  // strings. The result has exactly count entries.
  const last = contents.slice(count - 1).join("") as SafeHtml;
  return Array.from({ length: count }, (_, index) =>
    index === count - 1 ? last : (contents[index] ?? ""),
  ) as SafeHtml[];
}

registerWidget(id, Section);
