/**
 * What editors do with a widget in their text, and who will see it. It is static markup: the editor hears the clicks
 * and reads from the buttons what they mean.
 */
import { useTranslate } from "../../../core/adapters/i18n";
import type { ReactNode } from "react";
import { Icon } from "../../../ui-kit/icons/Icon";
import { CardIcon, DesktopOnlyIcon, MobileOnlyIcon } from "../../../ui-kit/form-kit/icons/WidgetStateIcons";
import "./overlay-menu.css";

export interface WidgetOverlayMenuProps {
  targetWidgetId: string;
  hasTitle: boolean;
  onCard: boolean;
  /** "mobile", "desktop", "none", or nothing for all devices. */
  deviceVisibility?: string;
  /** How many groups see the widget, or with a minus sign how many don't. */
  groups?: number;
  orientation?: "vertical" | "horizontal";
}

export function WidgetOverlayMenu(props: WidgetOverlayMenuProps): ReactNode {
  const t = useTranslate();
  const {
    targetWidgetId,
    hasTitle,
    onCard,
    deviceVisibility = "",
    groups = 0,
    orientation = "vertical",
  } = props;
  const isLimited = /^(?:none|mobile|desktop)$/.test(deviceVisibility) || groups !== 0;
  const operation = (type: string, name: string, icon: ReactNode) => {
    const label = t(`content-blocks.context-menu.actions.${name}`);
    return (
      <button
        type="button"
        aria-label={label}
        title={label}
        data-target-widget-id={targetWidgetId}
        data-operation-type={type}
      >
        {icon}
      </button>
    );
  };
  return (
    <div className={`ui-commons__widget-overlay-menu ${orientation}${hasTitle ? " below-title" : ""}`}>
      <div>
        {operation("edit", "edit", <Icon name="edit2" />)}
        {operation(
          "toggle-card",
          "toggle-card",
          <CardIcon on={onCard} width={20} height={20} stroke="currentcolor" />,
        )}
        {operation("delete", "delete", <Icon name="trash" />)}
      </div>
      {isLimited && (
        <div className="indicators">
          {/^(?:none|desktop)$/.test(deviceVisibility) && <DesktopOnlyIcon width={20} height={20} />}
          {/^(?:none|mobile)$/.test(deviceVisibility) && <MobileOnlyIcon width={20} height={20} />}
          {groups !== 0 && (
            <span className="groups">
              <Icon name="group" />
              <span className="badge">{groups > 9 ? "9+" : Math.max(groups, -9)}</span>
            </span>
          )}
        </div>
      )}
    </div>
  );
}
