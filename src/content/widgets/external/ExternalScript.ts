/** Stored markup with a script from outside, for users who may try such widgets. */
import { addParameters } from "../../../core/common/addParameters";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { createElement } from "../../../ui-kit/dom/createElement";
import type { SafeHtml } from "../../../ui-kit/html/sanitize";
import { setHtml } from "../../../ui-kit/html/writeHtml";
import { loadImages } from "../../../ui-kit/images/contentImages";
import type { LegacyWidget, WidgetConfig } from "../manager/LegacyWidget";
import { registerWidget } from "../manager/registerWidget";
import { runScripts } from "./runScripts";

export default class ExternalScript implements LegacyWidget {
  static version = "1.0.0";
  widget?: HTMLElement;

  constructor(readonly config: WidgetConfig = {} as WidgetConfig) {}

  getWidget(): HTMLElement {
    // Built on the first call and reused after that, so one instance adds its script element once.
    this.widget ??= this.#build();
    return this.widget;
  }

  #build(): HTMLElement {
    const { innerHTML, "script-src": source = "" } = this.config;
    // It has been in this page before.
    const widget = createElement("div", "external-script-widget");
    setHtml(widget, (innerHTML ?? "") as SafeHtml);
    // Both must hold: an address that begins with https: in upper or lower case, and the flag.
    // With "http:" or "data:" the stored markup still shows, only without a script.
    if (/^https:/i.test(source.trim()) && FlagMgr.has(FeatureFlag.PREVIEW_EXTERNAL_SCRIPT_WIDGET)) {
      const script = createElement("script");
      // No browser keeps it.
      script.src = addParameters(source.trim(), { v: String(Date.now()) });
      // The widget is not in the page yet. The browser fetches the script when the widget is put
      // there.
      widget.append(script);
      // Noted when the element is built, not when the script has loaded, and without the added
      // parameter or the trimming.
      runScripts.add(source);
    }
    return widget;
  }

  afterRender(): void {
    // Needs getWidget to have run, since that sets the element.
    loadImages(this.widget, true);
  }
}

registerWidget("quillmere.content.widgets.ExternalScript", ExternalScript);
