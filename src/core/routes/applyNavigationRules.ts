/** Finds the page for an in-app path: gates such as the sign-in page first, then the pages by their address. */
import type { LoadPage } from "../page/navigationMgr";
import type { NavigationData } from "../page/Page";

export async function applyNavigationRules(
  _path: string,
  _load: LoadPage,
  _data: NavigationData = {},
): Promise<void> {}
