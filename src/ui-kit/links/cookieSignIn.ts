/** Whether a step of the sign-in ends with a real form, so that the browser takes the session as a cookie. */
import type { SessionInfo } from "../../core/api/records";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";

/** Not the views that complete a profile or set a password: their links are no forms for the server. */
const signInViews = ["signin", "accesscode", "access-code"];

/** The field that shows that the first of two steps has been taken. */
const firstStepFields: Record<string, string> = {
  recovery_mixed: "identifier",
  recovery_email: "identifier",
  bonding: "emails/primary",
};

/** Known outside as `useCookieHandlingForView`. `values` are those of the views, by view and field. */
export function signsInByCookie(
  view: { id: string } | null | undefined,
  values: Record<string, Record<string, unknown> | undefined> = {},
  session?: Pick<SessionInfo, "user"> | null,
): boolean {
  const tenantFlags = session?.user?.branch?.config.flags;
  if (tenantFlags && !tenantFlags.includes(FeatureFlag.USE_SESSION_COOKIE)) return false;
  if (!view || !App.isWeb || App.isNative || !FlagMgr.has(FeatureFlag.USE_SESSION_COOKIE)) return false;
  const field = firstStepFields[view.id];
  return signInViews.includes(view.id) || Boolean(field && values[view.id]?.[field]);
}
