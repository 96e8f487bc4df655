/**
 * The toolbar is one stop of the Tab key, before the text. Arrow keys lead through all of its controls, Escape leads to
 * the text.
 */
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
    if (position < 0 || (!step && key !== "Tab" && key !== "Escape")) return;
    // The component would go round in a part of the toolbar, and the dialog around it would close.
    event.stopPropagation();
    if (key === "Tab") return;
    event.preventDefault();
    if (step) controls.at((position + step) % controls.length)?.focus();
    else editor.focus();
  };
  header?.addEventListener("keydown", walk, true);
}
