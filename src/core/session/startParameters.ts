/** What the app's own start address says about the page or flow that it is embedded in. */
import { yq } from "../yq";

const isSet = (name: string) => yq.urlParameters[name] === "true";

export const startParameters = {
  /** "sharepoint", "teams" or the like; empty when the app is not embedded. */
  get embedMode(): string {
    return yq.urlParameters.embedMode ?? "";
  },
  /** This window is the popup of a single sign-on. */
  get SSOFlowInPopup(): boolean {
    return isSet("SSOFlowInPopup");
  },
  get SSOFlowInTeamsPopup(): boolean {
    return isSet("SSOFlowInTeamsPopup");
  },
  /** Single sign-on has to open a popup instead of replacing the page. */
  get openSSOFlowInPopup(): boolean {
    return isSet("openSSOFlowInPopup");
  },
  get openSSOFlowInTeamsPopup(): boolean {
    return isSet("openSSOFlowInTeamsPopup");
  },
  /** Percent-encoded path to open after sign-in. */
  get redirectAfterSignin(): string | undefined {
    return yq.urlParameters.redirectAfterSignin;
  },
  /** Prefills the sign-in. */
  get signInIdentifier(): string | undefined {
    return yq.urlParameters.signInIdentifier;
  },
};
