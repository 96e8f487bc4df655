/** Puts each table into an element that scrolls sideways, so that a wide one doesn't stretch the page. */
import { UrlPatterns } from "../links/UrlPatterns";

export const renderTableWrapper = <Html extends string>(html: Html): Html =>
  html.replace(UrlPatterns.tablePattern, '<div class="table-wrap">$&</div>') as Html;
