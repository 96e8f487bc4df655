/** Addresses of the services around the app. The tenant's configuration names them; the rest are the usual ones. */
import type { Settings } from "../../core/api/records";
import { escapeRegExp } from "../../core/common/escapeRegExp";
import { App } from "../../core/config/App";

const usual = {
  googleMapsURL: "https://maps.google.com",
  appleMapsURL: "https://maps.apple.com",
  slackURL: "https://slack.com",
  linkedinURL: "https://www.linkedin.com",
  mediaHosts: [],
  videoImageHosts: [],
} satisfies Settings;

/** The known media hosts and the like, with the tenant's own addresses in place of the usual ones. */
export function settings(): Settings & Required<Pick<Settings, keyof typeof usual>> {
  return { ...usual, ...App.appConfig.settings };
}

/** Hosts that serve media while developing. */
const localHosts = ["localhost:*", "127.0.0.1:*"];

/** Every host of the media server, as one pattern. */
export function mediaHostPattern(): string {
  const tenantHost = App.secureCdnURL?.replace(/^\w+:\/\//, "").replace(/\/$/, "");
  return hostPattern([...settings().mediaHosts, ...(App.isProduction ? [] : localHosts), tenantHost]);
}

/** A pattern of alternatives. In a host's name, "*" stands for any run of letters, digits, "-" and ".". */
export function hostPattern(hosts: (string | undefined)[]): string {
  const alternatives = hosts
    .filter(Boolean)
    .map((host) => escapeRegExp(host ?? "").replaceAll("\\*", "[\\w.-]*"));
  return alternatives.length > 0 ? `(?:${alternatives.join("|")})` : "(?!)";
}

/** An address as the beginning of a pattern for links, whichever of http and https they use. */
export function addressPattern(address: string): string {
  return `https?://${escapeRegExp(address.replace(/^\w+:\/\//, "").replace(/\/$/, ""))}`;
}
