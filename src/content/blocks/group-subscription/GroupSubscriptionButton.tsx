/** Joins the signed-in user to a group, and takes a member out of it. */
import { css } from "@emotion/react";
import { type ReactNode, type Ref, type RefObject, useEffect, useRef, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { api } from "../../../core/api/api";
import { inTime } from "../../../core/api/inTime";
import type { Id } from "../../../core/api/records";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { authMgr } from "../../../core/session/authMgr";
import { ButtonFlavor, ButtonStyled } from "../../../ui-kit/button/ButtonStyled";
import { reveal } from "../../../ui-kit/dom/scrolling";
import { Growl } from "../../../ui-kit/growl/Growl";
import { LoaderSpinner } from "../../../ui-kit/spinner/LoaderSpinner";
import { readableText } from "../../../ui-kit/theme/colors";
import { tokens } from "../../../ui-kit/theme/tokens";
import { useRenderTracking } from "../base/useRenderTracking";
import { GROUP_SUBSCRIPTION_BLOCK_NAME } from "./groupSubscriptionBlock";

const GROUP_SUBSCRIPTION_BUTTON_CLASS = `${GROUP_SUBSCRIPTION_BLOCK_NAME}-button`;

interface GroupSubscriptionLook {
  joinLabel?: string;
  leaveLabel?: string;
  /** Of the button that joins; by default it has the colours of the tenant. */
  backgroundColor?: string;
  textColor?: string;
}

export interface GroupSubscriptionButtonProps extends GroupSubscriptionLook {
  groupId?: Id;
}

export function GroupSubscriptionButton({ groupId, ...look }: GroupSubscriptionButtonProps): ReactNode {
  const t = useTranslate();
  useRenderTracking("render_group_subscription_widget");
  const [isLoading, setLoading] = useState(false);
  const user = authMgr.getUser();
  const isMember = Boolean(groupId && user?.groupIDs?.includes(groupId));
  const button = useFocusAfterPress(groupId, isLoading);

  const changeMembership = async () => {
    if (!user || !groupId) return;
    setLoading(true);
    pressedGroup = groupId;
    try {
      await inTime((isMember ? api.removeGroupUsers : api.addGroupUsers)(groupId, user.id));
      await inTime(api.discover());
      navigationMgr()?.refreshAllPages();
      void authMgr.refreshMenu();
    } catch {
      new Growl(t("widgets.group-subscription.error"), { type: "error" });
    }
    setLoading(false);
  };
  return (
    <GroupButton
      {...look}
      {...{ isMember, isLoading }}
      ref={button}
      disabled={isLoading || !groupId || !user}
      onClick={changeMembership}
    />
  );
}

/** The group whose button was pressed last, until a button for it has the focus again. */
let pressedGroup: Id | undefined;

/**
 * What people see depends on their groups, so texts are drawn anew as soon as the session knows of the change. The button
 * that has lost the focus by waiting, or the one in its place, gets it back.
 */
function useFocusAfterPress(
  groupId: Id | undefined,
  isLoading: boolean,
): RefObject<HTMLButtonElement | null> {
  const button = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    if (isLoading || !groupId || pressedGroup !== groupId) return;
    const takeFocus = async (element: HTMLElement) => {
      if (document.activeElement === document.body) {
        // The panel around it, drawn anew, stands closed.
        await reveal(element);
        element.focus();
      }
      if (document.activeElement === element) pressedGroup = undefined;
    };
    if (button.current) void takeFocus(button.current);
  }, [groupId, isLoading]);
  return button;
}

/** For editors: the button of those who are no members. It does nothing. */
export const GroupSubscriptionButtonPreview = (look: GroupSubscriptionLook): ReactNode => {
  const { joinLabel, backgroundColor, textColor } = look;
  return (
    <GroupButton {...{ joinLabel, backgroundColor, textColor }} tabIndex={-1} style={{ cursor: "move" }} />
  );
};

interface GroupButtonProps extends GroupSubscriptionLook {
  isMember?: boolean;
  isLoading?: boolean;
  disabled?: boolean;
  tabIndex?: number;
  ref?: Ref<HTMLButtonElement>;
  style?: { cursor: string };
  onClick?: () => unknown;
}

function GroupButton(props: GroupButtonProps): ReactNode {
  const { isMember, isLoading, joinLabel, leaveLabel, backgroundColor, textColor, style, ...button } = props;
  const t = useTranslate();
  const label = isMember
    ? leaveLabel || t("widgets.group-subscription.label.leave")
    : joinLabel || t("widgets.group-subscription.label.join");
  // A colour of its own needs a text that can be read on it.
  const color = textColor ?? (backgroundColor && readableText("#ffffff", backgroundColor));
  return (
    <ButtonStyled
      tabIndex={0}
      {...button}
      className={GROUP_SUBSCRIPTION_BUTTON_CLASS}
      label={label}
      flavor={isMember ? ButtonFlavor.NEUTRAL : ButtonFlavor.DEFAULT}
      flavorLight={isMember}
      style={{ ...style, ...(!isMember && { backgroundColor, color }) }}
      css={shape}
    >
      {isLoading ? (
        <span className="spinner">
          <LoaderSpinner spinOptions={{ lines: 9, length: 3, width: 2, radius: 4, color: "currentcolor" }} />
        </span>
      ) : (
        <svg className={`icon icon-${isMember ? "leave" : "add"}`} viewBox="0 0 16 16" aria-hidden>
          <path d={isMember ? "M10 2H2.5v12H10M6 8h8M11 4.8 14.2 8 11 11.2" : "M8 2v12M2 8h12"} />
        </svg>
      )}
      <span className="button-text">{label}</span>
    </ButtonStyled>
  );
}

const shape = css`
  gap: 4px;
  width: auto;
  height: auto;
  min-height: 44px;
  padding: 8px 16px;
  border-radius: ${tokens.radius.small};
  font: ${tokens.font.smallStrong};
  text-align: left;
  white-space: normal;
  overflow-wrap: anywhere;

  > .icon {
    flex: none;
    width: 16px;
    height: 16px;
    fill: none;
    stroke: currentcolor;
    stroke-width: 2;
  }

  > .spinner {
    position: relative;
    flex: none;
    width: 20px;
    height: 20px;
  }
`;
