/**
 * Where the app keeps a browser history, every open dialog has a segment of its own at the end of the address. A
 * step back takes it away, and the navigation closes the dialog that has lost its segment.
 */
import { navigationMgr } from "../../core/page/navigationMgr";
import { pageQuery } from "../../core/session/embedMode";
import { yq } from "../../core/yq";

const dialogSegments = /\/(?:alert|confirm|select)-dialog(?=\/|$)/g;

/** Answers the path with the dialog's segment; nothing where there is no history. */
export function enterHistory(kind: string): string | undefined {
  const navigation = navigationMgr();
  if (!navigation?.useHistory) return undefined;
  const { pathname, hash } = window.location;
  const path = `${pathname.replace(/\/+$/, "")}/${kind}-dialog`;
  navigation.goTo(path + pageQuery() + hash);
  return path;
}

/** To be called once the dialog is no longer listed; does nothing when a step back or a new page closed it. */
export function leaveHistory(): void {
  const navigation = navigationMgr();
  const segments = window.location.pathname.match(dialogSegments)?.length ?? 0;
  if (!navigation?.useHistory || segments <= Object.keys(yq._dialogs).length) return;
  navigation.historyBack();
}
