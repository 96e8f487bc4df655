/** One way to sign in as the server describes it, and what the page adds to it. */
import type { OnboardingConfig, OnboardingLink, OnboardingView } from "../../core/api/records";
import { authMgr } from "../../core/session/authMgr";

export interface SignInView extends OnboardingView {
  /** What the view's back link returns to. */
  previousViews?: SignInView[];
  /** Stands in the view in place of the forms of its links. */
  form?: HTMLElement;
  /** Its links are performed with this session, which the app has not taken over. */
  sessionID?: string;
}

export interface SignInViews {
  views: SignInView[];
}

/** Values to fill in, by the id of their field. */
export type FieldValues = Partial<Record<string, string>>;

/** The server's own records: views that were opened from the list keep their way back in them. */
export const configuredViews = (config: OnboardingConfig | undefined = authMgr.getOnboardingConfig()) =>
  config?.views ?? [];

export const linksOf = (view: SignInView): [string, OnboardingLink][] => Object.entries(view.links ?? {});

/** The form for a forgotten password. It leads back to where its link stands: the list, or the view alone. */
export function getRecoveryView(view: SignInView): SignInView | undefined {
  if (!view.recovery) return undefined;
  const former = structuredClone(view);
  const recovery: SignInView = structuredClone(view.recovery);
  recovery.id = `recovery_${recovery.id}`;
  const isInList = view.display === "embedded";
  former.previousViews = isInList ? undefined : configuredViews();
  recovery.previousViews = isInList ? configuredViews() : [former];
  return recovery;
}
