/** Steps that outside code calls by name on `yq`. */
import { getHomeLink } from "../../core/session/homeLink";
import { checkPublicArea, hasPublicArea } from "../../core/session/publicArea";
import { reload } from "../../core/session/reload";
import { yq } from "../../core/yq";
import { afterSignupStep } from "../../signin/afterSignupStep";
import { checkUpdateAvailable } from "./checkUpdateAvailable";

// The shorthand keys make each function's name its name on `yq`, so renaming an import here
// changes it for callers. Importing the module does the assignment.
Object.assign(yq, {
  getHomeLink,
  hasPublicArea,
  checkPublicArea,
  afterSignupStep,
  checkUpdateAvailable,
  reload,
});
