/** A field that searches a page from outside. */
import { addParameters } from "../../../core/common/addParameters";
import { App } from "../../../core/config/App";
import { i18n } from "../../../core/i18n/i18n";
import { createElement } from "../../../ui-kit/dom/createElement";
import { sanitizeURL } from "../../../ui-kit/html/sanitize";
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

  /**
   * Throws when the address does not pass sanitizeURL, so such a widget is not built at all. A
   * missing or empty address becomes "about:blank", and the parameter is then named "q" unless the
   * settings say otherwise.
   */
  constructor(readonly config: WidgetConfig = {} as WidgetConfig) {
    const { url, "param-name": paramName, "param-placeholder": token } = config;
    // Kept as written rather than sanitized, because the token has to be found in it later.
    this.#url = (url as string | undefined) || "about:blank";
    if (!sanitizeURL(this.#url)) throw new Error("This address cannot be searched.");
    this.#paramName = paramName || "q";
    this.#token = token || "";
  }

  getWidget(): HTMLElement {
    // The form and its field exist only after the first call; later calls return the same element.
    this.widget ??= this.#build();
    return this.widget;
  }

  #build(): HTMLElement {
    const { method, target, placeholder, "btn-text": buttonText } = this.config as Record<string, string>;
    const label = buttonText || i18n.get("search-field.submit");
    this.form = createElement("form", "input-group with-button");
    this.form.action = sanitizeURL(this.#url) ?? "";
    this.form.method = method || "GET";
    this.form.target = target || "_blank";
    this.form.setAttribute("role", "search");

    this.field = createElement("input", "external-searchbar-field");
    this.field.type = "search";
    this.field.name = this.#paramName;
    this.field.pattern = ".{1,}";
    // The browser refuses an empty field, but spaces pass. That is why both submit methods trim
    // the query and look again.
    this.field.required = true;
    this.field.placeholder = placeholder ?? "";
    this.field.setAttribute("aria-label", placeholder || label);

    const icon = createElement("span", "yq-icon search", "S");
    icon.setAttribute("aria-hidden", "true");
    // Without a button text this is empty, the button shows just the icon, and its name for screen
    // readers comes from the label below.
    const text = buttonText && createElement("span", "external-searchbar-btn-text", buttonText);
    const button = createElement("button", "external-searchbar-btn button", icon, text);
    button.type = "submit";
    button.title = label;
    if (!text) button.setAttribute("aria-label", label);
    this.form.append(this.field, button);

    // There are three ways to search. The native app opens the link itself, with or without a
    // token. In a browser with a token, the script builds the address. Otherwise no listener is
    // added, and the browser sends the form with its own action, method and target.
    if (App.isNative) this.form.addEventListener("submit", (event) => this._onSubmitNative(event));
    else if (this.#token) this.form.addEventListener("submit", (event) => this._onSubmit(event));
    return createElement("div", "external-searchbar-widget", this.form);
  }

  /**
   * Runs for forms with a token. The address is sanitized after the query is in it, and an empty
   * query or a refused address opens nothing.
   */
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
    if (!query) return;
    // Used when there is no token: the query then goes in as a parameter.
    const address = addParameters(this.#url, { [this.#paramName]: query });
    openLink(null, this.#token ? this._getReplacedURL(query) : address);
  }

  _getReplacedURL(query: string): string {
    // A text as the pattern replaces the first match only: with the token "%%" and the query "a
    // b", "/%%/?again=%%" becomes "/a%20b/?again=%%". Callers must make sure that there is a
    // token, as an empty one would match at the very start of the address.
    return this.#url.replace(this.#token, () => encodeURIComponent(query));
  }
}

registerWidget("quillmere.content.widgets.ExternalSearchBar", ExternalSearchBar);
