/** The style rules that the app computes while it runs, in the start page's element "inline-styles". */

export type StyleRules = Record<string, Record<string, string>>;

let written = "";

export function applyInlineStyles(styles?: string | StyleRules | null): void {
  const text = styleText(styles).replace(/javascript:/gi, "");
  const element = document.getElementById("inline-styles");
  if (!element || (text !== "" && text === written)) return;
  element.textContent = text;
  written = text;
}

function styleText(styles?: string | StyleRules | null): string {
  if (!styles || typeof styles === "string") return styles ?? "";
  return Object.entries(styles)
    .map(([selector, properties]) => {
      const declarations = Object.entries(properties).map(([name, value]) => `${name}:${value};`);
      return `${selector}{${declarations.join("")}}`;
    })
    .join("");
}

/** Adds the rules of one style element to another, which may belong to another document. */
export function copyCSSRules(source: HTMLStyleElement, target: HTMLStyleElement): void {
  const rules = Array.from(source.sheet?.cssRules ?? [], (rule) => rule.cssText);
  target.append(rules.join("\n"));
}
