/** The one navigation manager: every move from one screen to another is a `goTo` on it. */
import type { NavigationManager } from "../core/page/navigationMgr";

export const navigationMgr = {} as NavigationManager;
export default navigationMgr;
