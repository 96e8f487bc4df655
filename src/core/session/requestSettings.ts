/** Tells every request to the server who is there, asked anew each time, and which client is asking. */
import { setApiRequestBuilder } from "../adapters/requestBuilder";
import { AppHeaderValues } from "../api/AppHeaderValues";
import { SessionRequestBuilder } from "../api/SessionRequestBuilder";
import { App } from "../config/App";
import { FeatureFlag, FlagMgr } from "../config/FlagMgr";

/**
 * Functions rather than values, since the session and its user can change after the builder is
 * installed.
 */
interface Identity {
  createRequestId(): string;
  getSessionID(): string | undefined;
  getCsrfToken(): string | undefined;
  hasUser(): boolean;
}

export function installRequestSettings(identity: Identity): void {
  setApiRequestBuilder(
    new SessionRequestBuilder({
      quillmereApp: AppHeaderValues.quillmereApp,
      xQuillmereFeatures: AppHeaderValues.xQuillmereFeatures,
      xQuillmereAppVersion: AppHeaderValues.xQuillmereAppVersion,
      withCredentials: true,
      // A getter, like those below, is evaluated whenever the property is read. A plain property
      // would keep what held at installation.
      get baseUrl() {
        return App.system.baseURL;
      },
      get requestId() {
        return identity.createRequestId();
      },
      get sessionId() {
        return identity.getSessionID();
      },
      get csrfToken() {
        return identity.getCsrfToken();
      },
      get sessionHeader() {
        return FlagMgr.has(FeatureFlag.USE_SESSION_CUSTOM_HEADER);
      },
      // Undefined as soon as there is a user, even if `App.publicAreaToken` is still set, so a
      // signed-in user's requests are not given the visitors' token.
      get publicAreaToken() {
        return identity.hasUser() ? undefined : App.publicAreaToken;
      },
    }),
  );
}
