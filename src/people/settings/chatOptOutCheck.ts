/** Whoever came from the chat goes back there: it may have been switched on or off meanwhile. */
import { navigationMgr } from "../../core/page/navigationMgr";

export function chatOptOutCheck(): void {
  const navigation = navigationMgr();
  const former = navigation?.history.at(-2);
  if (former?.id === "chat" && former.menuItemID) navigation?.goTo(`/content/chat/${former.menuItemID}`);
}
