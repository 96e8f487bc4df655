/** A row of its own below the toolbar of pages. */
import { createElement } from "../../../ui-kit/dom/createElement";
import { renderInto, unmountSafely } from "../../../ui-kit/dom/renderToFragment";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { ClientThemeProvider } from "../../../ui-kit/theme/clientTheme";
import { getTheme } from "../../../ui-kit/theme/ThemeStore";
import type { SectionValues } from "../../../content/widgets/section/Section";
import type { EditableWidget } from "../../../content/widgets/manager/LegacyWidget";
import type { Editor } from "../component/hugerte";
import type { RichTextField } from "../RichTextField";
import { loadEditableWidget } from "../widgets/editableWidget";
import { SectionsToolbar, sectionTypes } from "./SectionsToolbar";

const sectionId = "quillmere.content.widgets.Section";

/**
 * Call it before the editor has fired init, as the row is only built in that event.
 */
export function addSectionsToolbar(editor: Editor, field: RichTextField): void {
  const insertSection = async (columnGridType: string) => {
    // The widget is loaded when a button is clicked, so the section goes to where the selection is
    // once loading has finished. If there is no such widget, nothing is inserted.
    const section = (await loadEditableWidget(sectionId)) as EditableWidget<SectionValues> | undefined;
    if (section) editor.insertContent(section.getCode({ columnGridType, onCard: false }));
  };
  editor.on("init", () => {
    const row = createElement("div", "own-controls");
    // The row goes inside the editor's own header, as its last child, which is why the header has
    // to exist by now.
    editor.getContainer().querySelector(".tox-editor-header")?.append(row);
    renderInto(
      row,
      <ClientThemeProvider theme={getTheme()}>
        <SectionsToolbar
          isCard={field.showsPageBackground ?? false}
          onCardChange={(isCard) => field.onShowPageBackgroundChange(isCard)}
          sections={sectionTypes.map((type) => ({
            type,
            // The click handler returns nothing, so a failed load would go unhandled if it were
            // not passed on here.
            onClick: () => void insertSection(type).catch(defaultOnError),
          }))}
        />
      </ClientThemeProvider>,
    );
    // React does not notice when the editor takes its elements away, so the row has to be
    // unmounted by hand. Registered here, this runs only for a row that was rendered.
    editor.on("remove", () => unmountSafely(row));
  });
}
