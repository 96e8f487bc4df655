/** The picture at the head of a profile. A press shows it large; on one's own profile, it offers to change it. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import type { UserRecord } from "../../../core/api/records";
import { isOnOpenPage } from "../../../ui-kit/dom/isOnOpenPage";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { UserAvatar } from "../../../ui-kit/people/UserAvatar";
import { changePicture } from "./changePicture";
import { showPicture } from "./showPicture";

/** In px. */
const size = 100;

/**
 * The trim removes the blank that is left at the end when there is an avatar.
 */
const classNameOf = ({ profile }: UserRecord): string =>
  `profile-picture user-pic-wrapper ${profile?.avatar ? "" : "no-avatar"}`.trim();

/**
 * Without an avatar there is nothing to enlarge, so it is a plain element and no button. Showing
 * takes a while, so showPicture gets a function to ask later whether this page is still open, and
 * its failures go to defaultOnError.
 */
export function ProfilePicture({ user }: { user: UserRecord }): ReactNode {
  const t = useTranslate();
  const picture = <UserAvatar user={user} size={size} />;
  if (!user.avatar) return <div className={classNameOf(user)}>{picture}</div>;
  return (
    <button
      type="button"
      className={classNameOf(user)}
      aria-label={t("profile.avatar.action.show")}
      onClick={({ currentTarget }) =>
        void showPicture(user, () => isOnOpenPage(currentTarget)).catch(defaultOnError)
      }
    >
      {picture}
    </button>
  );
}

/**
 * The busy state is set from within changePicture while an upload runs. It disables the button, so
 * a second upload cannot be started from here meanwhile. The button element is taken out of the
 * event at once, because React clears currentTarget after the handler and isOpen is asked later.
 */
export function OwnPicture({ user }: { user: UserRecord }): ReactNode {
  const t = useTranslate();
  const [isBusy, setBusy] = useState(false);
  return (
    <button
      type="button"
      className={`${classNameOf(user)} has-actions`}
      title={t("profile.info.picture.change")}
      aria-busy={isBusy}
      disabled={isBusy}
      onClick={({ currentTarget }) =>
        changePicture({ showBusy: setBusy, isOpen: () => isOnOpenPage(currentTarget) })
      }
    >
      <UserAvatar user={user} size={size} />
      <span className="profile-picture-edit edit-link">{t("profile.info.picture.edit")}</span>
    </button>
  );
}
