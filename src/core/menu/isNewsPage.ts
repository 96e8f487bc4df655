import type { MenuNode } from "../api/records";

/** A folder of channels, which shows their posts as one page. */
export const isNewsPage = (node?: MenuNode): node is MenuNode =>
  node?.nodeType === "folder" && node.restrictedPluginID === "news";
