/** The toolbar is one stop of the Tab key, before the text; arrow keys lead through all of its controls. */
import type { Editor } from "../component/hugerte";

const control = ".tox-toolbar__group > [tabindex]";
const steps: Record<string, number> = { ArrowRight: 1, ArrowLeft: -1 };

/** For an editor that has started. */
export function walkToolbar(editor: Editor): void {
  const header = editor.getContainer().querySelector(".tox-editor-header");
  header?.querySelector(control)?.setAttribute("tabindex", "0");
  const walk = (event: Event) => {
    const { key } = event as KeyboardEvent;
    const controls = [...(header?.querySelectorAll<HTMLElement>(control) ?? [])];
    const position = controls.indexOf(document.activeElement as HTMLElement);
    const step = steps[key];
    if (position < 0 || (!step && key !== "Tab")) return;
    // The component would go round in a part of the toolbar.
    event.stopPropagation();
    if (!step) return;
    event.preventDefault();
    controls.at((position + step) % controls.length)?.focus();
  };
  header?.addEventListener("keydown", walk, true);
}
