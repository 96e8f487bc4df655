/** Says what a content screen shows: to styles of the tenant, by classes and attributes, and to the navigation. */
import { use, useLayoutEffect } from "react";
import type { Page } from "../../core/page/Page";
import { PageContext } from "./PageContext";

export interface PageDescription {
  classes: (string | undefined)[];
  /** An empty value leaves no attribute. */
  attributes?: Record<string, string | undefined>;
  /** Fields of the page that the navigation reads. */
  fields?: Partial<Page>;
}

export function usePageDescription({ classes, attributes = {}, fields = {} }: PageDescription): void {
  const page = use(PageContext);
  const classNames = classes.filter(Boolean).join(" ");
  useLayoutEffect(() => page.setClassName([classNames]), [page, classNames]);
  useLayoutEffect(() => {
    for (const [name, value] of Object.entries(attributes)) page.setAttribute(name, value);
    for (const name of Object.keys(fields) as (keyof Page)[]) page.setPageProperty(name, fields[name]);
    page.updatePageIdentifierInfo();
  });
}
