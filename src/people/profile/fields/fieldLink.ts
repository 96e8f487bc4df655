/** Where the value of a profile field leads: to a mail, a call, a map, a page. */
import { encodeURLText } from "../../../core/common/encodeURLText";
import { parseURL } from "../../../core/common/parseURL";
import type { ProfileField } from "../../../core/api/records";
import { containerBridge } from "../../../core/adapters/containerBridge";
import { App } from "../../../core/config/App";
import { sanitizeURL } from "../../../ui-kit/html/sanitize";
import type { LinkOpenOptions } from "../../../ui-kit/links/openLink";
import { settings } from "../../../ui-kit/links/settings";
import { trimPhoneNumber } from "../../../ui-kit/text/trim";
import { isURL } from "../../../ui-kit/text/urls";

export interface FieldLink {
  href: string;
  options?: LinkOpenOptions;
}

/** Nothing for values that lead nowhere, or where nobody should be sent. */
export function fieldLink({ format = "" }: ProfileField, value: string): FieldLink | undefined {
  const href = sanitizeURL(addressOf(format, value));
  if (!href) return undefined;
  const isService = format === "slack" || format === "linkedin";
  const useDefault = isService || (format === "uri" && containerBridge().isContainer && App.isAndroid);
  return { href, options: { useDefault } };
}

function addressOf(format: string, value: string): string | undefined {
  const text = encodeURLText(value);
  const { appleMapsURL, googleMapsURL, slackURL, linkedinURL } = settings();
  switch (format) {
    case "email":
      return `mailto:${value}`;
    case "phone":
      return `tel:${trimPhoneNumber(value)}`;
    case "address":
      return `${App.isIOS ? appleMapsURL : googleMapsURL}/?q=${text}`;
    case "slack":
      return isURL(value) ? completeAddress(value) : `${slackURL}/team/${text}`;
    case "linkedin":
      return isURL(value) ? completeAddress(value) : `${linkedinURL}/in/${text}`;
    case "uri":
      return completeAddress(value);
    default:
      return undefined;
  }
}

/** People leave out the scheme, without which the address would be a path of the app. */
function completeAddress(value: string): string | undefined {
  const address = /^[a-z][a-z\d+.-]*:\/\//i.test(value) ? value : `https://${value}`;
  return parseURL(address) && address;
}
