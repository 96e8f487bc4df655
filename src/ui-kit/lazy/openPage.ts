import type { NavigationData, Page } from "../../core/page/Page";
import { openLate } from "./openLate";

/** Shows a page that is opened by no address. */
export const openPage = (load: () => Promise<Page>, data?: NavigationData): Promise<void> =>
  openLate(load, (page) => page.show(data));
