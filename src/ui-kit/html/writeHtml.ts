/** The only places where markup enters the page. They take cleaned markup and nothing else. */
import { createElement, type HTMLAttributes, type ReactElement, type Ref } from "react";
import type { SafeHtml } from "./sanitize";

export function setHtml(element: Element, html: SafeHtml): void {
  element.innerHTML = html;
}

/** The markup's nodes, ready to be inserted into the page. */
export function htmlFragment(html: SafeHtml): DocumentFragment {
  const template = document.createElement("template");
  template.innerHTML = html;
  return document.importNode(template.content, true);
}

export interface HtmlProps extends HTMLAttributes<HTMLElement> {
  html: SafeHtml;
  /** The element that holds the markup. */
  as?: keyof HTMLElementTagNameMap;
  ref?: Ref<HTMLElement>;
}

/** An element with cleaned markup as its content. */
export function Html({ html, as = "div", ...attributes }: HtmlProps): ReactElement {
  // oxlint-disable-next-line react/no-danger
  return createElement(as, { ...attributes, dangerouslySetInnerHTML: { __html: html } });
}
