/** What single phones need while somebody writes. */
import { App } from "../../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { authMgr } from "../../../core/session/authMgr";
import type { Editor } from "../component/hugerte";

export function adaptToPhones(editor: Editor): void {
  // Else the keyboard of iPhones closes between two touches.
  if (App.isMobile && App.isIOS) editor.on("keydown touchstart touchend", () => editor.getWin().focus());
  if (!App.isAndroid || App.isNative || !FlagMgr.has(FeatureFlag.MOBILE_TOOLBAR_VISIBILITY)) return;
  // The keyboard would push the bottom toolbar over the text.
  const showToolbar = (isShown: boolean) => {
    if (authMgr.isClient() && navigationMgr()?.hasToolbar)
      document.documentElement.classList.toggle("with-toolbar", isShown);
  };
  editor.on("focus", () => showToolbar(false));
  editor.on("blur", () => showToolbar(true));
}
