import { authMgr } from "../../core/session/authMgr";

/**
 * Has the browser ask before a window with something unsaved is left, until the answer is called. After the end of the
 * session nobody is asked: whoever signs in again finds everything as it was.
 */
export function askBeforeUnload(hasUnsaved: () => boolean): () => void {
  const ask = (event: Event) => {
    if (hasUnsaved()) event.preventDefault();
  };
  const end = () => {
    window.removeEventListener("beforeunload", ask);
    authMgr.off("sessionEnded", end);
  };
  window.addEventListener("beforeunload", ask);
  authMgr.on("sessionEnded", end);
  return end;
}
