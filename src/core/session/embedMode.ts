/**
 * A page that frames the app says so in the app's address, and how to sign in there. These parameters stay, so that a
 * new start in the frame finds them again. Links and navigations go without them: they may be opened outside the frame.
 */
import { addParameters } from "../common/addParameters";
import { withoutParameter } from "../common/urlParams";
import { yq } from "../yq";

const parameters = ["embedMode", "openSSOFlowInPopup", "openSSOFlowInTeamsPopup"];

/** The path as the address of the frame. */
export function inFrame(path: string): string {
  const held = parameters.filter((name) => yq.urlParameters[name]);
  if (held.length === 0) return path;
  const { pathname, search, hash } = new URL(location.origin + path);
  const own = Object.fromEntries(held.map((name) => [name, yq.urlParameters[name]]));
  return addParameters(pathname + withoutFrame(search), own) + hash;
}

/** Path, query and fragment of the page that is shown, or of the one at another address of the app. */
export const pageAddress = ({ pathname, search, hash }: URL | Location = location): string =>
  pathname + withoutFrame(search) + hash;

/** The query of the page that is shown. */
export const pageQuery = (): string => withoutFrame(location.search);

function withoutFrame(search: string): string {
  return parameters.reduce((rest, name) => withoutParameter(rest, name) ?? rest, search);
}
