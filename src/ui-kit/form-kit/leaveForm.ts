import { navigationMgr } from "../../core/page/navigationMgr";

/** For the buttons that cancel a form: where something would be lost, the user is asked first. */
export function leaveForm(hasUnsaved: boolean, leave: () => void): void {
  const navigation = hasUnsaved ? navigationMgr() : undefined;
  if (navigation) void navigation.confirmChangeDiscard(leave);
  else leave();
}
