/** For tests of what waits until there are texts: as after a start, but without any. */
import { authMgr } from "../session/authMgr";
import { yq } from "../yq";
import { i18n } from "./i18n";

export function provideTestTexts(): Promise<void> {
  yq._test = true;
  return i18n.initialize(authMgr, Promise.resolve({}));
}
