/** The phones of the tests: screen, touch and name. The browser stays the one of all tests. */
import { devices } from "@playwright/test";

const { defaultBrowserType: _, ...iPhone } = devices["iPhone 13"];
const { defaultBrowserType: __, ...androidPhone } = devices["Pixel 7"];
export { androidPhone, iPhone };

/** The layouts in which people read the news. */
export const newsLayouts = [
  ["a wide window", {}],
  ["a phone", iPhone],
  ["a phone with the older navigation", iPhone],
] as const;
