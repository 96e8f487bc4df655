/** The bell for hand-built menus. `unmountSafely` of the element that it was put into ends it. */
import { App } from "../../core/config/App";
import { renderToFragment } from "../../ui-kit/dom/renderToFragment";
import { NotificationBell, type NotificationBellProps } from "./NotificationBell";

export function renderNotificationBell(
  openDropdown?: NotificationBellProps["openDropdown"],
): DocumentFragment {
  return renderToFragment(
    <NotificationBell platform={App.platform} isMobile={App.isMobile} openDropdown={openDropdown} />,
  );
}
