/** Icons that the component lacks, drawn in its manner. */
import type { Editor } from "./hugerte";

/**
 * The letter H in the left half, from x 4 to 12. Each digit begins with its own `M` further right,
 * so the two paths can simply be joined.
 */
const heading = "M4 6v12M12 6v12M4 12h8";

const drawings: Record<string, string> = {
  heading1: `${heading}M16 9.5l3-2V18`,
  heading2: `${heading}M15.5 9.5a2.5 2.5 0 1 1 4.5 1.5L15.5 18H21`,
  heading3: `${heading}M15.5 7.5H20.5L17.5 12a3 3 0 1 1-2.5 5`,
  attachment:
    "M19.5 11.5l-7.8 7.8a4.6 4.6 0 0 1-6.5-6.5l8.2-8.2a3 3 0 0 1 4.3 4.3l-8.2 8.2a1.5 1.5 0 0 1-2.1-2.1l7.2-7.2",
  animation:
    "M9 9l6 6L4 20zM13 4c1.5 1 1.5 3 0 4.500M20 11c-1-1.500-3-1.500-4.500 0M16 8l4-4M18 15l1.500 0M9 4l0 1.500M20.500 8l.5 0",
  anchor: "M12 8v13M12 8a2.5 2.5 0 1 0 0-5a2.5 2.5 0 0 0 0 5M8 11h8M4 14a8 7 0 0 0 16 0",
};

export function addOwnIcons(editor: Editor): void {
  for (const [name, path] of Object.entries(drawings)) {
    const stroke = 'fill="none" stroke="currentColor" stroke-width="1.8" stroke-linecap="round"';
    // The paths are open lines, which a fill would turn into blots. `currentColor` lets an icon
    // take the text color of its surroundings.
    editor.ui.registry.addIcon(name, `<svg width="24" height="24"><path d="${path}" ${stroke}/></svg>`);
  }
}
