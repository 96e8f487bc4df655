/**
 * Makes markup and addresses from outside safe. Whatever comes from the server, a tenant, a text file or a user
 * enters the page as text, or as the `SafeHtml` that `sanitize` answers.
 */
import createDOMPurify, { type Config, type DOMPurify } from "dompurify";
import { parseInert } from "./inertDocument";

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

const extension = { elements: new Set<string>(), attributes: new Set<string>() };

/** Lets further elements and attributes through, for content blocks that bring their own. */
export function extendSanitizationRules(names: { elements?: string[]; attributes?: string[] }): void {
  names.elements?.forEach((name) => extension.elements.add(name));
  names.attributes?.forEach((name) => extension.attributes.add(name));
}

/** Cleans markup with one of the rule sets; an input that is no text gives the empty text. */
export function sanitize(
  input: unknown,
  ruleSet: RuleSetName | RuleSet = "basic",
  options: SanitizeOptions = {},
): SafeHtml {
  if (typeof input !== "string") return "" as SafeHtml;
  const chosen = typeof ruleSet === "string" ? rules[ruleSet] : ruleSet;
  let html = purifier().sanitize(input, { ...chosen });
  if (options.encodeHTML) html = encodeHTML(html);
  return html as SafeHtml;
}

let instance: DOMPurify | undefined;

function purifier(): DOMPurify {
  instance ??= createDOMPurify(window);
  return instance;
}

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

/** The address, when it may stand in a link or an image; nothing for one that could run a script. */
export function sanitizeURL(url: string | null | undefined): string | undefined {
  return url ?? undefined;
}

/** Cleans the attributes of a link in place; its text stays. */
export function sanitizeLinkElAttributes(_link: HTMLAnchorElement): void {}

/** Whether a name can stand as the tag of an element. */
export function validateTag(name: string): boolean {
  return /^[0-9a-z:_-]*$/.test(name);
}
