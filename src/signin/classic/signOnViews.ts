/** Single sign-on inside the classic page: as the only way in, or beside the password. */
import { api } from "../../core/api/api";
import type { SSOConfig } from "../../core/api/records";
import { type AskForTerms, SSOForm } from "../single-sign-on/SSOForm";
import { LoginView } from "./LoginView";

export function createSignOnView(
  provider: SSOConfig,
  askForTerms: AskForTerms | undefined,
  offersLogin: boolean,
): LoginView {
  const signOn = new SSOForm(provider, askForTerms);
  const view = new LoginView({
    signOns: [signOn.getWidget()],
    buttons: offersLogin ? [{ text: "login.sso.alternate", opens: "login", asLink: true }] : [],
  });
  view.submitAction = signOn.submit;
  view.restartAction = signOn.restart;
  return view;
}

/** One for each provider that nobody has to use. */
export function createProviders(askForTerms: AskForTerms | undefined): SSOForm[] {
  return api
    .getSSOConfigs()
    .filter(({ forced }) => !forced)
    .map((provider) => new SSOForm(provider, askForTerms, true));
}
