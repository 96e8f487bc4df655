/**
 * Makes markup and addresses from outside safe. Whatever comes from the server, a tenant, a text file or a user
 * enters the page as text, or as the `SafeHtml` that `sanitize` answers.
 */
import createDOMPurify, { type Config, type DOMPurify } from "dompurify";
import { ValueStore } from "../../core/adapters/adapterStore";
import { ClientErrorHandler } from "../../core/reporting/ClientErrorHandler";
import { parseInert, withFreeForms } from "./inertDocument";
import { withOwnElements } from "./ownElements";

declare const safe: unique symbol;

/** Markup that may be written into the page. */
export type SafeHtml = string & { readonly [safe]: true };

/** "basic" for rich content, "formatOnly" for short formatted text, "flat" for text without any markup. */
export type RuleSetName = "basic" | "formatOnly" | "flat";

export type RuleSet = Pick<
  Config,
  | "ALLOWED_TAGS"
  | "FORBID_TAGS"
  | "ALLOWED_ATTR"
  | "ALLOW_DATA_ATTR"
  | "ALLOW_UNKNOWN_PROTOCOLS"
  | "KEEP_CONTENT"
>;

export interface SanitizeOptions {
  /** With "basic": comments stay. */
  allowComments?: boolean;
  /** With "basic": frames stay, for embedded videos. */
  allowIFrame?: boolean;
  /** `sanitizeStored` sets it. */
  isStored?: boolean;
  /** Drops empty paragraphs and line breaks at the end. */
  removeTrailingNewLines?: boolean;
  /** Answers markup that shows the cleaned markup as literal text. */
  encodeHTML?: boolean;
}

const words = (text: string) => text.split(" ");

export const rules: Record<RuleSetName, RuleSet> = {
  basic: {
    ALLOWED_TAGS: words(
      "a p ol ul li br img strong b i em u small hr span blockquote table tbody tr th td h1 h2 h3 div figure #text " +
        "video source track button mark",
    ),
    FORBID_TAGS: ["script", "style"],
    ALLOWED_ATTR: words(
      "id class title style href name target rel src height width alt default crossorigin cellpadding cellspacing " +
        "border colspan rowspan srclang type label kind controls tabindex role",
    ),
    ALLOW_DATA_ATTR: true,
    ALLOW_UNKNOWN_PROTOCOLS: true,
    KEEP_CONTENT: true,
  },
  formatOnly: {
    ALLOWED_TAGS: words("a p br strong b i em u #text"),
    FORBID_TAGS: ["script", "style"],
    ALLOWED_ATTR: words("class id href target rel"),
    ALLOW_DATA_ATTR: true,
    ALLOW_UNKNOWN_PROTOCOLS: true,
    KEEP_CONTENT: true,
  },
  flat: {
    ALLOWED_TAGS: ["#text"],
    FORBID_TAGS: ["script", "style"],
    ALLOWED_ATTR: [],
    ALLOW_DATA_ATTR: false,
    ALLOW_UNKNOWN_PROTOCOLS: false,
    KEEP_CONTENT: true,
  },
};

/** What stored texts have besides: "10<sup>6</sup>" is not "106", and an article may begin with § 3. */
export const storedMarkup = {
  elements: words("sub sup"),
  attributes: words("align dir reversed start value"),
};

/** Counts how often content blocks have been added. Cleaned content can hold more after each. */
export const sanitizationRules = new ValueStore(0);

const extension = { elements: new Set<string>(), attributes: new Set<string>() };

/** Lets further elements and attributes through, for content blocks that bring their own. Never takes one back. */
export function extendSanitizationRules(names: { elements?: string[]; attributes?: string[] }): void {
  names.elements?.forEach((name) => extension.elements.add(name));
  names.attributes?.forEach((name) => extension.attributes.add(name));
  configs.clear();
  sanitizationRules.set(sanitizationRules.get() + 1);
}

/** Cleans markup with one of the rule sets; an input that is no text gives the empty text. */
export function sanitize(
  input: unknown,
  ruleSet: RuleSetName | RuleSet = "basic",
  options: SanitizeOptions = {},
): SafeHtml {
  if (typeof input !== "string") return "" as SafeHtml;
  const html = isPlain(input) ? input : clean(input, configFor(ruleSet, options), options);
  return options.encodeHTML ? encodeHTML(html) : (html as SafeHtml);
}

/** Cleans a stored text, which may come from another program and says what it said there. */
export const sanitizeStored = (input: unknown, options?: SanitizeOptions): SafeHtml =>
  sanitize(input, "basic", { ...options, isStored: true });

/** Text that is its own markup, as most names and titles are, needs no parser. */
const isPlain = (text: string) => !/[<>&\u00a0\r\0]/.test(text);

const configs = new Map<string, Config>();

function configFor(ruleSet: RuleSetName | RuleSet, options: SanitizeOptions): Config {
  if (typeof ruleSet !== "string") return createConfig(ruleSet);
  const name = Object.hasOwn(rules, ruleSet) ? ruleSet : "basic";
  const allowed = name === "basic" ? options : {};
  const key = [name, allowed.allowComments, allowed.allowIFrame, allowed.isStored].join();
  const config = configs.get(key) ?? createConfig(rules[name], allowed);
  configs.set(key, config);
  return config;
}

function createConfig(
  ruleSet: RuleSet,
  { allowComments, allowIFrame, isStored }: SanitizeOptions = {},
): Config {
  const extended = ruleSet.ALLOW_DATA_ATTR !== false;
  return {
    ...ruleSet,
    ALLOWED_TAGS: [
      ...(ruleSet.ALLOWED_TAGS ?? []),
      ...(extended ? extension.elements : []),
      ...(allowIFrame ? ["iframe"] : []),
      ...(isStored ? storedMarkup.elements : []),
      ...(allowComments ? ["#comment"] : []),
    ],
    ALLOWED_ATTR: [
      ...(ruleSet.ALLOWED_ATTR ?? []),
      ...(extended ? extension.attributes : []),
      ...(allowIFrame ? ["allowfullscreen", "scrolling"] : []),
      ...(isStored ? storedMarkup.attributes : []),
    ],
    ALLOW_ARIA_ATTR: false,
    FORBID_CONTENTS: ["script", "style"],
    // On the clipboard it says what the editor pastes in place of the element. A text's own would paste something else.
    FORBID_ATTR: ["data-kept-widget"],
    // Would also drop harmless anchor targets such as "links"; `shadowsProperty` looks closer.
    SANITIZE_DOM: false,
    RETURN_DOM: true,
  };
}

let instance: DOMPurify | undefined;

function clean(input: string, config: Config, options: SanitizeOptions): string {
  try {
    const html = options.isStored ? withOwnElements(input) : withFreeForms(input);
    instance ??= createPurifier();
    // Without its tag, a comment or a title at the beginning would end up outside the body. FORCE_BODY would do that as
    // well, but asks the document for its body, and some browsers answer with the pictures that have this name.
    const body = instance.sanitize(`<body>${html}`, config) as unknown as HTMLElement;
    while (options.removeTrailingNewLines && body.lastChild && isEmptyLine(body.lastChild))
      body.lastChild.remove();
    return body.innerHTML;
  } catch (error) {
    // It costs this text, and not the page around it.
    void ClientErrorHandler.handleError(error);
    return "";
  }
}

function isEmptyLine(node: ChildNode): boolean {
  const mayBeEmpty =
    node.nodeName === "#text" || (node instanceof HTMLParagraphElement && !node.firstElementChild);
  return node.nodeName === "BR" || (mayBeEmpty && node.textContent?.trim() === "");
}

function createPurifier(): DOMPurify {
  const purifier = createDOMPurify(window);
  purifier.addHook("uponSanitizeAttribute", (element, attribute) => {
    const { attrName: name, attrValue: value } = attribute;
    if (runsScript(element, name) || shadowsProperty(element, name, value) || keepsOpener(name, value)) {
      attribute.keepAttr = false;
    }
    // Lists and records among the settings of content blocks, which lead nowhere.
    else if (element.localName.includes("-") && value.startsWith("data:text/plain;base64,")) {
      attribute.forceKeepAttr = attribute.keepAttr && extension.attributes.has(name);
    }
    // A window with a name of its own would keep its opener too.
    if (name === "target" && /^(?!_(?:self|parent|top)$)./i.test(value)) attribute.attrValue = "_blank";
  });
  return purifier;
}

/** The attributes of content blocks are let through on every element, where some would hold a script. */
function runsScript(element: Element, name: string): boolean {
  return name === "srcdoc" || (name.startsWith("on") && name in element);
}

/** Some elements become a property of their document or form under their id or name, in place of the real one. */
function shadowsProperty(element: Element, name: string, value: string): boolean {
  if (!["id", "name"].includes(name) || !["IMG", "IFRAME", "BUTTON"].includes(element.nodeName)) return false;
  return value in document || value in HTMLFormElement.prototype;
}

/** Lets the page that a link opens send the app's own window elsewhere. */
const keepsOpener = (name: string, value: string) => name === "rel" && /(?:^|\s)opener\b/i.test(value);

const entities: Record<string, string> = {
  "&": "&amp;",
  "<": "&lt;",
  ">": "&gt;",
  '"': "&quot;",
  "'": "&#39;",
};

/** Markup that shows the text as it is; also safe inside a quoted attribute. */
export function encodeHTML(text: string): SafeHtml {
  return text.replace(/[&<>"']/g, (char) => entities[char] ?? char) as SafeHtml;
}

/** Plain text with its character references resolved. It may go into text nodes and attributes, never into markup. */
export function decodeHTML(text: string): string {
  return text.includes("&") ? (parseInert(text.replaceAll("<", "&lt;")).textContent ?? "") : text;
}

/** The text of a name, title or label that may hold markup. */
export const plainText = (value: unknown): string => decodeHTML(sanitize(value, "flat"));

/** What browsers ignore in front of and inside the scheme of an address, and a few more blanks. */
// oxlint-disable-next-line no-control-regex
const ignoredInScheme = /[\u0000-\u0020\u00a0\u1680\u180e\u2000-\u2029\u205f\u3000\ufeff]/g;

const unsafeScheme = /^(?:[\w+.-]*script|data(?!:image\/(?:png|jpe?g|gif|webp|avif|bmp)[;,])):/i;

/** The address, when it may stand in a link or an image; nothing for one that could run a script. */
export function sanitizeURL(url: unknown): string | undefined {
  if (typeof url !== "string" || !url || unsafeScheme.test(decodeHTML(url).replace(ignoredInScheme, "")))
    return undefined;
  return url.trim().replace(/["'<>]/g, (char) => `%${char.charCodeAt(0).toString(16).toUpperCase()}`);
}

/** Leaves a link only those attributes that rich content may have; its text stays. */
export function sanitizeLinkElAttributes(link: HTMLAnchorElement): void {
  const cleaned = parseInert(sanitize((link.cloneNode() as HTMLElement).outerHTML)).firstElementChild;
  for (const { name } of Array.from(link.attributes)) {
    const value = cleaned?.getAttribute(name);
    if (value == null) link.removeAttribute(name);
    else link.setAttribute(name, value);
  }
}

/** Whether a name can stand as the tag of an element. */
export function validateTag(name: string): boolean {
  return /^[0-9a-z:_-]*$/.test(name);
}
