/** What phones and tablets need while somebody writes. */
import { App } from "../../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { authMgr } from "../../../core/session/authMgr";
import type { EditorEvent } from "hugerte";
import type { Editor } from "../component/hugerte";

export function adaptToPhones(editor: Editor): void {
  pressByTap(editor);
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

/** A tap on the button of an object, or on the strip for a new line, would only select the object. */
function pressByTap(editor: Editor): void {
  const leaveToBrowser = (event: EditorEvent<TouchEvent>) => {
    if ((event.target as Element).closest("button, [data-helper-paragraph]"))
      event.stopImmediatePropagation();
  };
  // Before the component's own listener.
  editor.on("init", () => void editor.on("tap", leaveToBrowser, true));
}
