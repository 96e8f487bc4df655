/** Makes the views of the classic page from what tenant and server say about ways to sign in and steps to take. */
import { api } from "../../core/api/api";
import type { SSOConfig } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { yq } from "../../core/yq";
import { takeForcedStep } from "../frame/forcedSteps";
import { type AskForTerms, SSOForm } from "../single-sign-on/SSOForm";
import type { ViewName } from "./allowedViews";
import { describeProfile } from "./completeProfile";
import { LoginView, type Submission } from "./LoginView";
import { viewDescriptions } from "./views";

export interface ViewSurroundings {
  /** Which other views there are to lead to. */
  offers: (view: ViewName) => boolean;
  submissions: Partial<Record<ViewName, Submission>>;
  /** Missing when the tenant wants no confirmation. */
  askForTerms?: AskForTerms;
}

/** Nothing when the view would have nothing to ask. */
export function createView(name: ViewName, surroundings: ViewSurroundings): LoginView | undefined {
  const { offers, submissions, askForTerms } = surroundings;
  if (name === "sso") {
    const provider = api.getForcedSSO();
    return provider && createSignOnView(provider, surroundings);
  }
  if (name === "complete_profile") {
    const link = yq._completeProfileLink;
    if (!link) return undefined;
    const isForced = takeForcedStep("enforce-complete-profile");
    return new LoginView(describeProfile(link, isForced), submissions.complete_profile);
  }
  const view = new LoginView(viewDescriptions[name](offers), submissions[name]);
  if (name === "signin") addProviders(view, askForTerms);
  if (name === "change_password" && takeForcedStep("enforce-change-password")) {
    view.description.description = i18n.get("recover.password.description");
  }
  return view;
}

/** The only way in, with a detour for people without an account of the company where there is one. */
function createSignOnView(provider: SSOConfig, { offers, askForTerms }: ViewSurroundings): LoginView {
  const signOn = new SSOForm(provider, askForTerms);
  const view = new LoginView({
    signOns: [signOn.getWidget()],
    buttons: offers("login") ? [{ text: "login.sso.alternate", opens: "login", asLink: true }] : [],
  });
  view.submitAction = signOn.submit;
  view.restartAction = signOn.restart;
  return view;
}

/** Companies' accounts that people may use in place of a password. */
function addProviders(view: LoginView, askForTerms?: AskForTerms): void {
  const providers = api
    .getSSOConfigs()
    .filter(({ forced }) => !forced)
    .map((provider) => new SSOForm(provider, askForTerms, true));
  view.description.signOns = providers.map((provider) => provider.getWidget());
  view.restartAction = providers[0]?.restart;
}
