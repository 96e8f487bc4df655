/** What everybody reads of a text, as in teasers and shares, holds nothing that only some groups or nobody may see. */
import { changeHtml } from "../../../ui-kit/html/inertDocument";

const groupLists = [
  "data-widget-visible-onlyif-groups",
  "group-visibility-onlyif",
  "group-visibility-unless",
];
const restricted = [
  ...groupLists.map((name) => `[${name}]:not([${name}=""])`),
  `[data-widget-conf-device-visibility="none"]`,
  `[device-visibility="none"]`,
].join();

export const withoutRestricted = (html = ""): string =>
  /-(?:onlyif|unless|visibility)/.test(html)
    ? changeHtml(html, (root) => root.querySelectorAll(restricted).forEach((element) => element.remove()))
    : html;
