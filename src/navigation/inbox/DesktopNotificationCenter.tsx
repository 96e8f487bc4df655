/** The bell in the header bar of large screens, and the inbox that it opens below itself. */
import { type ComponentType, type MouseEvent, type ReactNode, useEffect, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { showChunkFailure } from "../../core/failures/chunkFailure";
import { ActivityTracker } from "../../core/reporting/ActivityTracker";
import { LoaderSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { useDropdown } from "../header/useDropdown";
import "./notification-dropdown.css";
import { NotificationBell } from "./NotificationBell";
import type { NotificationInboxListProps } from "./NotificationInboxList";

const fetchList = () => import("./NotificationInboxList");

export function DesktopNotificationCenter(): ReactNode {
  const t = useTranslate();
  const { isOpen, setIsOpen, container } = useDropdown();
  const [hasBeenOpened, setHasBeenOpened] = useState(false);
  const [List, setList] = useState<ComponentType<NotificationInboxListProps>>();
  // Comes after the bell, which need not wait for it, and before somebody opens it.
  useEffect(() => void fetchList().catch(() => undefined), []);

  const toggle = () => {
    setIsOpen(!isOpen);
    setHasBeenOpened(true);
    if (isOpen) return;
    if (!List) fetchList().then((module) => setList(() => module.NotificationInboxList), showChunkFailure);
    ActivityTracker.trackActivity("NOTIFICATION_CENTER_VIEWED", {
      type: "notifications",
      source: "Desktop Notification Center",
    });
  };
  const closeWithEntry = ({ target }: MouseEvent) => {
    if ((target as Element).closest(".notification-center-entry")) setIsOpen(false);
  };

  return (
    <div className="notification-center" {...container}>
      <NotificationBell
        platform={App.platform}
        isMobile={false}
        openDropdown={toggle}
        isDropdownOpen={isOpen}
      />
      <div
        className={`menu-list header-dropdown notification-dropdown${isOpen ? " open" : ""}`}
        role="region"
        aria-live="polite"
        aria-label={t("notifications.title")}
        onClick={closeWithEntry}
      >
        <h2>{t("notifications.title")}</h2>
        {/* Stays from then on, so that the list is found again as it was left. */}
        {hasBeenOpened && (List ? <List isShown={isOpen} /> : <LoaderSpinner />)}
      </div>
    </div>
  );
}
