/** Who somebody is, and the ways to reach them. */
import type { MouseEvent, ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { ProfileField, UserRecord } from "../../core/api/records";
import { navigationMgr } from "../../core/page/navigationMgr";
import { authMgr } from "../../core/session/authMgr";
import { plainName } from "../../ui-kit/people/userNames";
import { arrangeFields, profileText, type ShownField } from "./fields/arrangeFields";
import { FieldRow } from "./fields/FieldRow";
import { ProfilePicture } from "./picture/ProfilePicture";
import { ProfileLayout } from "./ProfileLayout";

export interface ProfileProps {
  user: UserRecord;
  /** The tenant's, in display order. */
  fields: ProfileField[];
}

/**
 * Everything here is read-only: arrangeFields gets false for isMyself, so nothing comes back
 * editable, and fields without text are left out.
 */
export function ProfileDetails({ user, fields }: ProfileProps): ReactNode {
  // The first name's place carries the whole name. For somebody else's profile arrangeFields skips
  // lastName and lets firstName through even when it is empty, so the heading appears once and
  // does not depend on that one field having text.
  const renderField = ({ field, placeClass }: ShownField) =>
    field.slug === "firstName" ? (
      <FullName key="fullName" {...{ user, placeClass }} />
    ) : (
      <FieldRow key={field.slug} {...{ field, placeClass }} value={profileText(user, field.slug)} />
    );
  const arranged = arrangeFields(fields, user, false);
  return (
    <div className="section-card information other-user">
      <ProfileLayout
        arranged={arranged}
        picture={arranged.picture && <ProfilePicture user={user} />}
        renderField={renderField}
      />
      <ChatButton user={user} />
    </div>
  );
}

/**
 * The heading and the chat button both take the name from here, so they cannot differ.
 */
export const fullName = (user: UserRecord): string =>
  plainName(user, "-", { skipExternalID: true, skipVerificationEmail: true });

export function FullName({ user, placeClass = "" }: { user: UserRecord; placeClass?: string }): ReactNode {
  return <h2 className={`profile-name fullName ${placeClass}`}>{fullName(user)}</h2>;
}

/**
 * Returns nothing unless the server sent a conversation link, the person is activated and has not
 * opted out, and the chat plugin is there. The translate hook runs before that early return,
 * because React needs the same hooks on each render.
 */
function ChatButton({ user }: { user: UserRecord }): ReactNode {
  const t = useTranslate();
  const chat = user.links?.conversation?.href;
  if (!chat || user.status !== "activated" || user.chatOptOut || !authMgr.hasPlugin("chat")) return null;
  const open = ({ currentTarget }: MouseEvent) => {
    // The chat is there at once, not behind a profile that slides away.
    currentTarget.closest(".page")?.classList.add("skip-transition");
    navigationMgr()?.goTo(chat);
  };
  return (
    <div className="form-buttons">
      <button type="button" className="positive chat-direct" onClick={open}>
        {t("profile.info.chat", fullName(user))}
      </button>
    </div>
  );
}
