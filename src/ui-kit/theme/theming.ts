/** Writes the tenant's look and the device's safe area into the page's style elements. */
import { containerBridge } from "../../core/adapters/containerBridge";
import type { BranchRecord } from "../../core/api/records";
import { getBranchStatusBarStyle, setStatusBarStyle } from "./statusBar";
import { type TenantColors, tenantColors } from "./tenantColors";
import { getThemeInfo } from "./themeInfo";

export interface Theming {
  colors?: TenantColors;
  /** The tenant's own style rules. */
  customCSS: string;
}

let current: Theming | undefined;

/** The tenant's colours take their places among the app's custom properties; its own rules follow them. */
export async function applyTheming(branch: BranchRecord | null | undefined, initial = false): Promise<void> {
  const colors = tenantColors(getThemeInfo(branch));
  current = { colors, customCSS: branch?.config?.customCSS ?? "" };
  const element = document.getElementById("theme-styles");
  if (element)
    element.textContent = [colors && rootRule(colors), current.customCSS].filter(Boolean).join("\n");
  // From then on the pages that cover the header decide.
  if (initial) setStatusBarStyle(getBranchStatusBarStyle(branch), true);
  if (colors) document.querySelector('meta[name="theme-color"]')?.setAttribute("content", colors.bar);
}

function rootRule(colors: TenantColors): string {
  const declarations = Object.entries(colors).map(([name, color]) => `--color-${kebabCase(name)}:${color}`);
  return `:root{${declarations.join(";")}}`;
}

const kebabCase = (name: string) => name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);

/** What `applyTheming` applied last. */
export function getCurrentTheming(): Theming | undefined {
  return current;
}

/** The container tells the insets by custom properties; in the second kind of container the platform does. */
export function applySafeAreaInsets(): void {
  const element = document.getElementById("safe-area-styles");
  if (!element) return;
  const declarations = ["top", "bottom", "left", "right"].map((side) => {
    const fallback = containerBridge().isShell ? `env(safe-area-inset-${side}, 0px)` : "0px";
    return `--custom-safe-area-inset-${side}:var(--safe-area-inset-${side}, ${fallback})`;
  });
  element.textContent = `:root{${declarations.join(";")}}`;
}
