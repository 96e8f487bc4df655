/** The element that names the author of something: a person with picture and subtitle, or an outside source. */
import { App } from "../../core/config/App";
import { yq } from "../../core/yq";
import { decodeHTML, sanitize } from "../html/sanitize";
import { setHtml } from "../html/writeHtml";
import "./user-pic.css";
import { type Actor, name } from "./userNames";
import { getUserPic } from "./userPictures";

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
  const given = typeof options === "object" && options ? options : {};
  const hasProfile = !App.getWhitelabelOption("disableProfile");
  const linksAll = Boolean(given.linkAll) && hasProfile;
  const container = linksAll ? profileLink(entity, "actor clickable") : element("div", "actor");
  if (given.width) container.style.width = given.width;
  if (entity.entityType !== "user") {
    container.classList.add("actor-token");
    container.append(element("span", "actor-detail", plain(entity.name)));
    return container;
  }

  container.classList.add("actor-user");
  if (given.withImage) {
    container.classList.add("with-image");
    container.append(getUserPic(entity, given.imageSize));
  }
  const detail = hasProfile && !given.linkAll ? detailLink(entity) : element("span", "actor-detail");
  setHtml(detail, breakableAddress(displayName(entity, given)));
  container.append(detail);
  const secondLine = given.separate ? plain(entity.lastName) : given.withSubtitle ? subtitle(entity) : "";
  if (given.separate || secondLine) {
    container.classList.add("with-info");
    container.append(element("p", "", secondLine));
  }
  return container;
}

const plain = (text: unknown) => decodeHTML(sanitize(text, "flat"));

function displayName(user: Actor, options: ActorOptions): string {
  if (options.separate) {
    return sanitize(user.firstName || user.externalID || user.verificationCode?.mail || "", "flat");
  }
  const { invertName: invert, highlight, allowEmptyName } = options;
  return name(user, allowEmptyName ? " " : "-", { invert, highlight });
}

/** A long e-mail address may break before its host. */
const breakableAddress = (text: string) => sanitize(text.replace("@", "\u200b@"));

function subtitle({ position, department, location }: Actor): string {
  return [position, department, location].map(plain).filter(Boolean).join(" - ");
}

function profileLink({ id }: Actor, className: string): HTMLAnchorElement {
  const link = element("a", className);
  link.href = `/profile/${id}${yq.platform === "android" ? "" : "/page"}`;
  link.dataset.pageId = "profile";
  return link;
}

function detailLink({ id }: Actor): HTMLAnchorElement {
  const link = element("a", "actor-detail");
  link.href = `/profile/${id}`;
  link.target = "_blank";
  return link;
}

function element<Tag extends "a" | "div" | "p" | "span">(tag: Tag, className: string, text = "") {
  const created = document.createElement(tag);
  if (className) created.className = className;
  created.textContent = text;
  return created;
}
