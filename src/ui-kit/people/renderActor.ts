/** The element that names the author of something: a person with picture and subtitle, or an outside source. */
import { App } from "../../core/config/App";
import { yq } from "../../core/yq";
import { createElement } from "../dom/createElement";
import { sanitize, plainText } from "../html/sanitize";
import { setHtml } from "../html/writeHtml";
import "./user-pic.css";
import { type Actor, name } from "./userNames";
import { getUserPic } from "./userPictures";

/**
 * Width and `linkAll` apply to every actor; the other options have an effect on users only.
 */
export interface ActorOptions {
  /** CSS width. */
  width?: string;
  /** The whole element links to the profile. */
  linkAll?: boolean;
  withImage?: boolean;
  imageSize?: number;
  /** First and last name on separate lines. */
  separate?: boolean;
  allowEmptyName?: boolean;
  invertName?: boolean;
  highlight?: string;
  withSubtitle?: boolean;
}

export function renderActor(entity: Actor, options?: ActorOptions | null): HTMLElement {
  // Null and anything else that is not an object count as no options.
  const given = typeof options === "object" && options ? options : {};
  const hasProfile = !App.getWhitelabelOption("disableProfile");
  const linksAll = Boolean(given.linkAll) && hasProfile;
  // The container is itself the link when the whole element is to lead to the profile, and a plain
  // div otherwise.
  const container = linksAll ? profileLink(entity, "actor clickable") : createElement("div", "actor");
  if (given.width) container.style.width = given.width;
  // Anything but a user ends here with its plain name, without picture or second line.
  if (entity.entityType !== "user") {
    container.classList.add("actor-token");
    container.append(createElement("span", "actor-detail", plainText(entity.name)));
    return container;
  }

  container.classList.add("actor-user");
  if (given.withImage) {
    container.classList.add("with-image");
    container.append(getUserPic(entity, given.imageSize));
  }
  // The name becomes a link only if the container was not asked to be one, which keeps links from
  // being nested.
  const detail = hasProfile && !given.linkAll ? detailLink(entity) : createElement("span", "actor-detail");
  // The name is written as HTML because it may contain the highlighting, so it has to come
  // sanitized.
  setHtml(detail, breakableAddress(displayName(entity, given)));
  container.append(detail);
  // `separate` takes precedence: the second line then holds the last name, and a requested
  // subtitle is not shown.
  const secondLine = given.separate ? plainText(entity.lastName) : given.withSubtitle ? subtitle(entity) : "";
  // With `separate` the paragraph is added even for an empty last name, whereas an empty subtitle
  // adds none.
  if (given.separate || secondLine) {
    container.classList.add("with-info");
    container.append(createElement("p", "", secondLine));
  }
  return container;
}

/**
 * Returns markup, not plain text. In separate mode the first name stands alone, or else the
 * external id or the e-mail; inversion and highlighting do not apply there.
 */
function displayName(user: Actor, options: ActorOptions): string {
  if (options.separate) {
    return sanitize(user.firstName || user.externalID || user.verificationCode?.mail || "", "flat");
  }
  const { invertName: invert, highlight, allowEmptyName } = options;
  // If an empty name is allowed, the fallback is a space instead of a visible dash.
  return name(user, allowEmptyName ? " " : "-", { invert, highlight });
}

/** A long e-mail address may break before its host. */
const breakableAddress = (text: string) => sanitize(text.replace("@", "\u200b@"));

/**
 * Missing parts are dropped before joining, so "HR" and "Ulm" without a position give "HR - Ulm".
 */
function subtitle({ position, department, location }: Actor): string {
  return [position, department, location].map(plainText).filter(Boolean).join(" - ");
}

/**
 * Used when the whole element is the link. User "u1" leads to /profile/u1 on Android and to
 * /profile/u1/page elsewhere.
 */
function profileLink({ id }: Actor, className: string): HTMLAnchorElement {
  const link = createElement("a", className);
  link.href = `/profile/${id}${yq.platform === "android" ? "" : "/page"}`;
  link.dataset.pageId = "profile";
  return link;
}

/**
 * The link on the name alone opens in a new tab and has the same address on every platform.
 */
function detailLink({ id }: Actor): HTMLAnchorElement {
  const link = createElement("a", "actor-detail");
  link.href = `/profile/${id}`;
  link.target = "_blank";
  return link;
}
