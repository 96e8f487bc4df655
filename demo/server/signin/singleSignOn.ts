/** Pages that the browser opens outside the app and that send it back there: single sign-on and store links. */
import type { ErrorRecord } from "../../../src/core/api/records";
import type { Platform } from "../platform/Platform";
import { Refusal, found } from "../platform/Refusal";
import type { Api } from "../transport/Call";
import { returnAddress } from "../transport/returnAddress";

export function addSingleSignOn(api: Api, platform: Platform): void {
  api.get("/auth/:type/:id", (c) => {
    const { type, id } = c.req.param();
    const { ssoConfig = {} } = platform.state.app;
    // An entry without an `id` goes by its key. Only the configured type is lowercased: "OpenID"
    // matches `/auth/openid/company`, but not `/auth/OpenID/company`.
    const configured = Object.entries(ssoConfig).some(
      ([key, config]) => (config.id ?? key) === id && (config.type ?? "").toLowerCase() === type,
    );
    found(configured || undefined);
    return c.redirect(returnAddress(platform, c.req.query("returnURL"), "returnURL", result(platform)));
  });

  api.get("/api/redirect", (c) => {
    const url = c.req.query("url") ?? "";
    // The address must equal a listed link exactly; a longer path or an added query is refused.
    if (!ownAppLinks(platform).includes(url)) throw new Refusal("AccessDeniedException");
    return c.redirect(url);
  });
}

function result(platform: Platform): Record<string, string> {
  // Without options the employee is signed in. "success" with an unknown user gives the standard
  // failure, and any other `sso` value is itself the error sent back.
  const { sso = "success", ssoUserID } = platform.state.options;
  const user = platform.user(ssoUserID ?? platform.state.ids.employee);
  if (sso === "success" && user) return { sessionID: platform.sessions.open(user.id).id };
  const unknown: ErrorRecord = { type: "SSOAuthenticationFailedException", identifier: 401 };
  return { error: JSON.stringify(sso === "success" ? unknown : sso) };
}

function ownAppLinks(platform: Platform): string[] {
  const {
    storeLinks,
    downloadLinks,
    redemptionLink,
    sections = [],
  } = platform.state.branch.config.appDistribution ?? {};
  // Either group of links may be absent and then adds nothing.
  const links = [storeLinks, downloadLinks].flatMap((byPlatform) => Object.values(byPlatform ?? {}));
  const listed = sections.flatMap((section) => section.links ?? []).map(({ link }) => link);
  // Optional links can be undefined; the filter removes them, so the list holds nothing but
  // strings.
  return [...links, ...listed, redemptionLink, ...platform.state.app.distConfig.storeLinks].filter(
    (link): link is string => typeof link === "string",
  );
}
