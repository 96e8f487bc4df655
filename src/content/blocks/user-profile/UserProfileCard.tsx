/** A colleague in one line: picture, name, and what they do where. It leads to the profile. */
import { type ReactNode, useEffect, useEffectEvent } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import type { Id, UserRecord } from "../../../core/api/records";
import { useUserQuery } from "../../../core/people/useUserQuery";
import { authMgr } from "../../../core/session/authMgr";
import { IconButton } from "../../../ui-kit/button/IconButton";
import { Avatar } from "../../../ui-kit/people/Avatar";
import { UserAvatar } from "../../../ui-kit/people/UserAvatar";
import { plainName } from "../../../ui-kit/people/userNames";
import { LoaderSpinner } from "../../../ui-kit/spinner/LoaderSpinner";
import { BOGUS_ATTRIBUTE } from "../base/EditorBlockConstants";
import { useRenderTracking } from "../base/useRenderTracking";
import "./user-profile.css";

/**
 * Shared by the picture, the skeleton and the error, so the card keeps its place when one follows
 * the other.
 */
const PICTURE_SIZE = 48;

/** It is drawn anew wherever it stands, so editors never store it. */
const frame = { className: "user-profile-card", [BOGUS_ATTRIBUTE]: "all" };

export interface UserProfileCardProps {
  userId?: Id;
  /**
   * Draws a plain element instead of a link and lets a failed request stand without a retry.
   */
  isInEditor?: boolean;
  /** The user is there, or cannot be loaded. */
  onAfterRender?: () => void;
}

/**
 * Goes from skeleton to card or error as the query proceeds. A missing id is queried as an empty
 * text, since hooks have to run on each render.
 */
export function UserProfileCard({ userId = "", isInEditor, onAfterRender }: UserProfileCardProps): ReactNode {
  const query = useUserQuery(userId, isInEditor ? { retry: false } : undefined);
  const { data: user, isLoading, isError, refetch } = query;
  // Counts as rendered once the query has settled without an error.
  useRenderTracking("render_user_profile_widget", !isLoading && !isError, { userId });
  // As an effect event it calls the latest onAfterRender without being a dependency. Callers pass
  // a new function on each render, which would otherwise run the effect again each time.
  const announce = useEffectEvent(() => onAfterRender?.());
  useEffect(() => {
    // Runs after the render in which loading has ended, with a user or with an error. For a user
    // who is already there, that is the first render.
    if (!isLoading) announce();
  }, [isLoading]);

  if (isLoading) return <UserProfileSkeleton isLoading />;
  // An answer without a user is treated like a failure: both offer to load again.
  if (!user || isError) return <MissingUser onReload={refetch} />;
  const card = <UserCardBody user={user} />;
  // In the editor the card carries the bogus mark and leads nowhere. The link for readers takes
  // just the class name from the frame.
  if (isInEditor) return <div {...frame}>{card}</div>;
  return (
    <a
      className={frame.className}
      href={`/profile/${encodeURIComponent(userId)}`}
      target="_blank"
      rel="noopener noreferrer"
    >
      {card}
    </a>
  );
}

function UserCardBody({ user }: { user: UserRecord }): ReactNode {
  // Some records come without one.
  const profile = (user.profile ?? {}) as Record<string, string | undefined>;
  // Empty parts are left out before joining, so a position and a location give "position -
  // location" without a doubled dash.
  const { position, department, location } = profile;
  const shown = plainName(user, "-", { skipExternalID: true, skipVerificationEmail: true });
  return (
    <>
      <UserAvatar user={user} size={PICTURE_SIZE} />
      <span className="user-profile-text">
        <span className="user-profile-name">{shown}</span>
        <span className="user-profile-summary" {...profileDataFieldAttributes(profile)}>
          <span className="user-profile-summary-defaults">
            {[position, department, location].filter(Boolean).join(" - ")}
          </span>
        </span>
      </span>
    </>
  );
}

/** What else the tenant shows of its people, for its own styles. */
function profileDataFieldAttributes(profile: Record<string, string | undefined>): Record<string, string> {
  // Visible text fields of the tenant, without first and last name, which the card already shows
  // as its title.
  const fields = authMgr
    .getSortedBranchProfileFields()
    .filter(({ slug, type, visible }) => type === "string" && visible && !/^(first|last)Name$/.test(slug));
  // A field costCenter with the value "A", a line break and "B" becomes data-field-costcenter="A
  // B". A field without a value yields an empty list, which flatMap drops, so styles can test
  // whether the attribute is present.
  return Object.fromEntries(
    fields.flatMap(({ slug }) => {
      const value = profile[slug];
      return value ? [[`data-field-${slug.toLowerCase()}`, String(value).replace(/\n+/g, " ")]] : [];
    }),
  );
}

/** Takes the card's place. */
export function UserProfileSkeleton({ isLoading }: { isLoading?: boolean }): ReactNode {
  // With isLoading a spinner turns. Without it an empty picture stands there for good, for places
  // where no user is to be loaded.
  return (
    <div {...frame}>
      {isLoading ? (
        <span className="user-profile-loading">
          <LoaderSpinner />
        </span>
      ) : (
        <Avatar size={PICTURE_SIZE} />
      )}
      <span className="user-profile-text">
        <span className="user-profile-bar" />
        <span className="user-profile-bar" />
      </span>
    </div>
  );
}

/**
 * Stands in the same frame as the skeleton, so the message and its button stay out of stored
 * content too.
 */
function MissingUser({ onReload }: { onReload: () => unknown }): ReactNode {
  const t = useTranslate();
  return (
    <div {...frame}>
      <Avatar fallbackName="!" size={PICTURE_SIZE} />
      <span className="user-profile-text">
        <span className="user-profile-error">{t("error.NotFoundException")}</span>
      </span>
      <IconButton name="reload" label={t("widgets.user-profile.reload")} onClick={onReload} />
    </div>
  );
}
