import { navigationMgr } from "../../core/page/navigationMgr";

/** For what opens only after a while: over the page to which somebody has gone meanwhile, nobody wants it. */
export function isOnOpenPage(element: Element): boolean {
  const navigation = navigationMgr();
  return !navigation?.isUnderWay && navigation?.getPage()?.widget?.contains(element) === true;
}
