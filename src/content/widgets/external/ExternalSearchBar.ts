/** A field that searches a page from outside. */
import { App } from "../../../core/config/App";
import { i18n } from "../../../core/i18n/i18n";
import { DomUtil } from "../../../ui-kit/dom/DomUtil";
import { encodeHTML, sanitizeURL } from "../../../ui-kit/html/sanitize";
import { openLink } from "../../../ui-kit/links/openLink";
import type { LegacyWidget, WidgetConfig } from "../manager/LegacyWidget";
import { registerWidget } from "../manager/registerWidget";
import "./external-search-bar.css";

export default class ExternalSearchBar implements LegacyWidget {
  widget?: HTMLElement;
  form?: HTMLFormElement;
  field?: HTMLInputElement;
  readonly #url: string;
  readonly #paramName: string;
  /** What the search takes the place of in the address. */
  readonly #token: string;

  constructor(readonly config: WidgetConfig = {} as WidgetConfig) {
    const { url, "param-name": paramName, "param-placeholder": token } = config;
    this.#url = (url as string | undefined) || "about:blank";
    if (!sanitizeURL(this.#url)) throw new Error("This address cannot be searched.");
    this.#paramName = paramName || "q";
    this.#token = token || "";
  }

  getWidget(): HTMLElement {
    this.widget ??= this.#build();
    return this.widget;
  }

  #build(): HTMLElement {
    const { method, target, placeholder, "btn-text": buttonText } = this.config as Record<string, string>;
    const widget = DomUtil.createEl("div", "external-searchbar-widget");
    const settings = {
      action: sanitizeURL(this.#url),
      method: method || "GET",
      target: target || "_blank",
      role: "search",
    };
    this.form = DomUtil.createEl("form", "input-group with-button", null, settings, widget);
    const label = buttonText || i18n.get("search-field.submit");
    this.field = DomUtil.createEl(
      "input",
      "external-searchbar-field",
      null,
      {
        name: this.#paramName,
        pattern: ".{1,}",
        required: "required",
        placeholder: placeholder ?? "",
        type: "search",
        "aria-label": placeholder || label,
      },
      this.form,
    );
    const button = DomUtil.createEl(
      "button",
      "external-searchbar-btn button",
      null,
      { type: "submit", title: label, ...(!buttonText && { "aria-label": label }) },
      this.form,
    );
    DomUtil.createEl("span", "yq-icon search", encodeHTML("S"), { "aria-hidden": true }, button);
    if (buttonText)
      DomUtil.createEl("span", "external-searchbar-btn-text", encodeHTML(buttonText), null, button);

    if (App.isNative) this.form.addEventListener("submit", (event) => this._onSubmitNative(event));
    else if (this.#token) this.form.addEventListener("submit", (event) => this._onSubmit(event));
    return widget;
  }

  _onSubmit(event: Event): void {
    event.preventDefault();
    const query = this.field?.value.trim();
    const address = query && sanitizeURL(this._getReplacedURL(query));
    // A new window has the focus. It gets no hold of this one.
    if (address) window.open(address, "_blank", "noopener");
  }

  _onSubmitNative(event: Event): void {
    event.preventDefault();
    const query = this.field?.value.trim();
    if (query) openLink(null, this.#token ? this._getReplacedURL(query) : this.#addQuery(query));
  }

  _getReplacedURL(query: string): string {
    return this.#url.replace(this.#token, () => encodeURIComponent(query));
  }

  #addQuery(query: string): string {
    const separator = this.#url.includes("?") ? "&" : "?";
    return `${this.#url}${separator}${this.#paramName}=${encodeURIComponent(query)}`;
  }
}

registerWidget("quillmere.content.widgets.ExternalSearchBar", ExternalSearchBar);
