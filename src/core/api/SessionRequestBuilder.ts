/** Builds requests that say who asks: session, public area, app version and CSRF token. */
import { addQuery, type BuiltRequest, type CallOptions, RequestBuilder } from "./RequestBuilder";

/** Read at every request, so getters keep them current. */
export interface SessionRequestOptions {
  readonly baseUrl: string;
  readonly requestId: string;
  readonly sessionId?: string | null;
  readonly csrfToken?: string | null;
  /** The session travels in a header instead of the path. */
  readonly sessionHeader: boolean;
  readonly withCredentials: boolean;
  readonly publicAreaToken?: string | null;
  readonly quillmereApp: string;
  readonly xQuillmereAppVersion: string;
  readonly xQuillmereFeatures: string;
}

export class SessionRequestBuilder extends RequestBuilder<SessionRequestOptions> {
  /**
   * The parent settles address, headers and body first; the steps here then change that same `url`
   * and `headers` in place.
   */
  override buildRequest(options: CallOptions): BuiltRequest {
    const request = super.buildRequest(options);
    const { url, headers } = request;
    const settings = this.requestOptions;
    const append = (name: string, value?: string | null) => {
      // Appending keeps a value the caller has set under the same name; empty values send no
      // header.
      if (value) headers.append(name, value);
    };

    // Only null or undefined falls back to the session in use, so an empty string sends the call
    // without one.
    const sessionId = options.sessionID ?? settings.sessionId;
    if (sessionId && settings.sessionHeader) append("Quillmere-Session", sessionId);
    else if (sessionId) url.pathname += `;yqsessid=${encodeURIComponent(sessionId)}`;
    if (!options.skipToken) addQuery(url, { token: settings.publicAreaToken });

    append("Quillmere-App", settings.quillmereApp);
    append("X-Quillmere-App-Version", settings.xQuillmereAppVersion);
    append("X-Quillmere-Features", settings.xQuillmereFeatures);
    // Reading methods go out without the CSRF token, whatever the case of their letters.
    if (!/^(GET|HEAD|OPTIONS)$/i.test(request.method)) append("X-Csrf-Token", settings.csrfToken);
    append("X-Request-Id", settings.requestId);

    return settings.withCredentials ? { ...request, credentials: "include" } : request;
  }
}
