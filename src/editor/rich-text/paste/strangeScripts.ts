/**
 * Widgets that load a script from outside are pasted only where they were copied, or have run, in this tab: any web page
 * can pretend that its text comes from this app.
 */
import { runScripts } from "../../../content/widgets/external/runScripts";
import { restoreKeptWidgets } from "../../../content/widgets/manager/keptWidgets";
import { parseInert } from "../../../ui-kit/html/inertDocument";

/** The addresses of the scripts. */
const copied = new Set<string | undefined>();

const addressOf = ({ dataset }: HTMLElement) => dataset.widgetConfScriptSrc;

/** Those that could not be loaded are in their boxes. */
function openScripts(html: string): { root: HTMLElement; scripts: HTMLElement[] } {
  const root = parseInert(html);
  restoreKeptWidgets(root);
  const places = root.querySelectorAll<HTMLElement>(
    `[data-widget-src*="ExternalScript"], [data-kept-widget]`,
  );
  return { root, scripts: [...places] };
}

export function rememberScripts(text: string): void {
  for (const script of openScripts(text).scripts) copied.add(addressOf(script));
}

export function removeStrangeScripts(html: string): string {
  const { root, scripts } = openScripts(html);
  const isKnown = (address?: string) => copied.has(address) || runScripts.has(address);
  const strange = scripts.filter((script) => !isKnown(addressOf(script)));
  if (strange.length === 0) return html;
  strange.forEach((script) => script.remove());
  return root.innerHTML;
}
