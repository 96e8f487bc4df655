/** The picture at the head of a profile. A press shows it large; on one's own profile, it offers to change it. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import type { UserRecord } from "../../../core/api/records";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { UserAvatar } from "../../../ui-kit/people/UserAvatar";
import { changePicture } from "./changePicture";
import { showPicture } from "./showPicture";

/** In px. */
const size = 100;

export function ProfilePicture({ user }: { user: UserRecord }): ReactNode {
  const t = useTranslate();
  const picture = <UserAvatar user={user} size={size} />;
  if (!user.avatar) return <div className="profile-picture">{picture}</div>;
  return (
    <button
      type="button"
      className="profile-picture"
      aria-label={t("profile.avatar.action.show")}
      onClick={() => void showPicture(user).catch(defaultOnError)}
    >
      {picture}
    </button>
  );
}

export function OwnPicture({ user }: { user: UserRecord }): ReactNode {
  const t = useTranslate();
  const [isBusy, setBusy] = useState(false);
  return (
    <button
      type="button"
      className="profile-picture"
      title={t("profile.info.picture.change")}
      aria-busy={isBusy}
      disabled={isBusy}
      onClick={() => changePicture(setBusy)}
    >
      <UserAvatar user={user} size={size} />
      <span className="profile-picture-edit">{t("profile.info.picture.edit")}</span>
    </button>
  );
}
