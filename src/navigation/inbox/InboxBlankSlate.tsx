/** Stands in place of an empty inbox. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { Icon } from "../../ui-kit/icons/Icon";
import { NOTIFICATION_ICON_CHAR } from "./NotificationConstants";

/**
 * Takes no props and reads nothing from the inbox, so whoever renders it decides when the list
 * counts as empty. The count badge in the bell stays an empty span: it gives the icon its mark
 * without a number.
 */
export function InboxBlankSlate(): ReactNode {
  const t = useTranslate();
  return (
    <div className="page-content notifications-page-container">
      <div className="notifications-page-content">
        <Icon char={NOTIFICATION_ICON_CHAR} className="notifications-bell">
          <span className="unread-count" />
        </Icon>
        <h2 className="notifications-heading">{t("notifications.blank-slate.heading")}</h2>
        <p className="notifications-sub-heading">{t("notifications.blank-slate.subheading")}</p>
      </div>
    </div>
  );
}
