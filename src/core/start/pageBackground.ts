/** The look of the area behind a page, as classes on the document root and on the page. */
import type { Installation, MenuNode } from "../api/records";

/** No effect on phones. */
export function setPageBackground(_showBackground = true, _wideMode = false): void {}

/** Classes by which tenant styles tell pages apart. */
export function pageClassNames(
  _installation?: Partial<Installation>,
  _menuItem?: Partial<MenuNode>,
): string[] {
  return [];
}
