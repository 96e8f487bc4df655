/** Where a plugin's page lies: below the plugin's own address, whatever the link into it says. */
import { decodeURLText } from "../../core/common/decodeURLText";

const isStep = (segment: string) => /^(?:\.|%2e){1,2}$/i.test(segment);

/** `deepLink`: path and query within the plugin. Parameters of the plugin's own address stay as they are. */
export function pluginAddress(pluginLink: string, deepLink = ""): string {
  const address = new URL(pluginLink);
  const [path = "", ...query] = deepLink.split("?");
  const segments = path.split("/").filter((segment) => segment && !isStep(segment));
  if (segments.length > 0) {
    const folder = address.pathname.replace(/\/$/, "");
    address.pathname = [
      folder,
      ...segments.map((segment) => encodeURIComponent(decodeURLText(segment))),
    ].join("/");
  }
  for (const [name, value] of new URLSearchParams(query.join("?"))) {
    if (!new URL(pluginLink).searchParams.has(name)) address.searchParams.append(name, value);
  }
  return address.href;
}
