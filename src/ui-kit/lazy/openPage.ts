import type { NavigationData, Page } from "../../core/page/Page";
import { defaultOnError } from "../errors/defaultOnError";
import { tellOfLatePart } from "./lateParts";

/** Shows a page that is opened by no address. The user is told when it is late, or fails. */
export async function openPage(load: () => Promise<Page>, data?: NavigationData): Promise<void> {
  try {
    const page = await tellOfLatePart(load());
    await page.show(data);
  } catch (error) {
    defaultOnError(error);
  }
}
