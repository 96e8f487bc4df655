/** Loads a person and puts the profile together. */
import { type ReactNode, useEffect, useEffectEvent } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { Id, UserRecord } from "../../core/api/records";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { useUserComments } from "../../core/comments/commentQueries";
import { useProfileFields } from "../../core/people/profileFields";
import { useOwnUser } from "../../core/people/useOwnUser";
import { useUserQuery } from "../../core/people/useUserQuery";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { LoaderSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { useFailureNotice } from "../../ui-kit/errors/useFailureNotice";
import { AchievementsTeaser } from "./AchievementsTeaser";
import { OwnProfile } from "./OwnProfile";
import { ProfileCommentList } from "./ProfileCommentList";
import { ProfileDetails } from "./ProfileDetails";

interface ProfileProps {
  userID?: Id;
  /** The page's title may name the person now. */
  onKnown: () => void;
}

/**
 * One's own record comes from `useOwnUser`, anybody else's from `useUserQuery`. The person and the
 * fields must both be there before anything is shown; then one's own profile becomes a form, and
 * others get `ProfileDetails`.
 */
export function Profile({ userID, onKnown }: ProfileProps): ReactNode {
  const t = useTranslate();
  const own = useOwnUser();
  const isMyself = own?.id === userID;
  // For oneself no id is passed, since the own record is at hand already.
  const other = useUserQuery(isMyself ? undefined : userID, { retry: false, refetchOnMount: "always" });
  // Here, so that they come at the same time as the person.
  const comments = useUserComments(userID);
  const { fields, error: fieldsError, retry } = useProfileFields();
  const user = isMyself ? own : other.data;
  // A failed request for the person counts only while there is no record to show. Failing fields
  // count in any case.
  const error = (!user && other.error) || fieldsError;
  useFailureNotice(error);
  const isKnown = user !== undefined;
  // Calls the latest `onKnown` without making it a dependency. A parent that passes a new function
  // at each render does not set off the effect again.
  const tellKnown = useEffectEvent(onKnown);
  useEffect(() => {
    if (isKnown) tellKnown();
  }, [isKnown]);

  // Asked before the spinner, because after a failure the person or the fields may be missing for
  // good, and the spinner would never end.
  if (error) {
    // Repeats the request that failed, the one for the fields first.
    const load = () => (fieldsError ? retry() : other.refetch());
    return (
      <div className="section-card">
        <ErrorBlankSlate errorMessage={t("profile.error")} onReloadClick={load} />
      </div>
    );
  }
  if (!user || !fields) return <LoaderSpinner />;
  return (
    <>
      {isMyself ? <OwnProfile {...{ user, fields }} /> : <ProfileDetails {...{ user, fields }} />}
      <OrganisationChart user={user} />
      {isMyself && <AchievementsTeaser />}
      {user.status !== "pending" && <ProfileCommentList {...{ user, isMyself }} query={comments} />}
    </>
  );
}

/** A third party's element, which loads by itself. */
function OrganisationChart({ user }: { user: UserRecord }): ReactNode {
  // Both flags are needed: one for third-party widgets in general, one for the chart on this page.
  const isOffered =
    FlagMgr.has(FeatureFlag.THIRD_PARTY_WIDGETS) && FlagMgr.has(FeatureFlag.ORGCHART_ON_PROFILE_PAGE);
  return isOffered && <workday-org-chart user={user.externalID} />;
}

/**
 * For the type checker alone: it makes JSX accept the custom element's tag with its `user`
 * attribute. Nothing of it exists at run time, and it does not register the element.
 */
declare module "react/jsx-runtime" {
  namespace JSX {
    interface IntrinsicElements {
      "workday-org-chart": { user?: string };
    }
  }
}
