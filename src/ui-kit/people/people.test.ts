/*
 * Checks how people are named and drawn: initials, display names, colours, pictures and the author
 * element. The cases cover React components as well as plain DOM elements, and some put their
 * elements into the document, because replacing a user's pictures is checked there. Platform and
 * app options are shared global state, so they are set anew before each test.
 */
import { createElement } from "react";
import { beforeEach, describe, expect, test, vi } from "vitest";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { yq } from "../../core/yq";
import { renderInto } from "../dom/renderToFragment";
import { Avatar } from "./Avatar";
import { avatarColor } from "./avatarColor";
import { renderActor } from "./renderActor";
import { getUserImageCharacters, groupName, name } from "./userNames";
import { getAvatarDummy, getUserPic, updateUserPics } from "./userPictures";

const anna = { id: "u1", entityType: "user", firstName: "Anna", lastName: "Berg" };

// Later tests switch the platform to Android or turn profiles off; without this reset those
// settings would leak into the tests that follow.
beforeEach(() => {
  Object.assign(yq, { _test: true, platform: "web" });
  App.appConfig.options = {};
});

// In the first case the profile's " anna " beats the "X" of the record. It is trimmed but keeps
// its lower case, so with "Berg" the result is "aB".
test.each([
  [
    "names of the profile come first",
    { profile: { firstName: " anna " }, firstName: "X", lastName: "Berg" },
    "aB",
  ],
  ["the display name of a user without names", { id: "u1", externalID: "K-17" }, "K"],
  ["an outside source", { source: { name: "Newsroom" } }, "N"],
  ["nobody", {}, "?"],
])("initials: %s", (_case, user, initials) => {
  expect(getUserImageCharacters(user)).toBe(initials);
});

// The expected values are HTML, not plain text: tags in a name are dropped, an ampersand is
// escaped, and the marked term is wrapped in an element. The term "ann" matches "Ann" whatever the
// case.
test.each([
  ["markup in a name is text", { firstName: "<b>A</b>", lastName: "B & C" }, {}, "A B &amp; C"],
  ["last name first", anna, { invert: true }, "Berg Anna"],
  ["a term is marked", anna, { highlight: "ann" }, "<mark>Ann</mark>a Berg"],
  ["no names: external id", { externalID: "K-17", verificationCode: { mail: "a@b.c" } }, {}, "K-17"],
  ["no names, no id: e-mail", { verificationCode: { mail: "a@b.c" } }, { skipExternalID: true }, "a@b.c"],
  ["nothing left", { externalID: "K-17" }, { skipExternalID: true }, "-"],
])("display name: %s", (_case, user, options, expected) => {
  // The "-" is the fallback that comes back when names, external id and e-mail are all missing or
  // skipped.
  expect(name(user, "-", options)).toBe(expected);
});

// The explanatory text has to be asked for with the second argument; otherwise a group without a
// name gives an empty string.
test("a group without a name may say who manages it", () => {
  i18n.set("widget.chat.group-settings.member.unknown-group-name", "Managed by admin");
  expect([groupName({ name: "Sport" }), groupName({}), groupName({}, true)]).toEqual([
    "Sport",
    "",
    "Managed by admin",
  ]);
});

describe("pictures", () => {
  test("the colour follows the seed, also where its hash is negative", () => {
    expect(avatarColor("a")).toBe("#ab47bc");
    expect(avatarColor("a long seed with a hash beyond 32 bits")).toMatch(/^#[\da-f]{6}$/);
  });

  test("the placeholder's text grows with its size", () => {
    const element = getAvatarDummy("AB", "u1", 40, document.createElement("div"));
    // 0.48 times 40 is 19.2, rounded down to 19.
    expect(element?.style).toMatchObject({ fontSize: "19px", lineHeight: "40px" });
    // Without an element to fill there is nothing to return.
    expect(getAvatarDummy("AB")).toBeUndefined();
  });

  test("a new picture replaces the user's old ones, and nobody else's", () => {
    // Neither user has a picture yet, so both start as a div with initials. After the update the
    // first is an image, and the second must still be a div.
    document.body.replaceChildren(getUserPic(anna, 40), getUserPic({ ...anna, id: "u2" }, 40));
    updateUserPics({ ...anna, profile: { avatar: { thumb: { url: "https://media.example/a.png" } } } });
    expect(Array.from(document.body.children, ({ tagName }) => tagName)).toEqual(["IMG", "DIV"]);
  });

  // Covers both ways of drawing a picture, the React component and the DOM element, with the same
  // address.
  test("initials take the place of one that does not come", async () => {
    const avatarURL = "https://media.example/gone.png";
    const place = document.createElement("div");
    renderInto(place, createElement(Avatar, { ...anna, avatarURL }));
    document.body.replaceChildren(
      place,
      getUserPic({ ...anna, profile: { avatar: { thumb: { url: avatarURL } } } }),
    );
    // The failure is simulated by sending the error event by hand, so the test does not depend on
    // a real request.
    document.querySelectorAll("img").forEach((picture) => picture.dispatchEvent(new Event("error")));
    // React may apply the state change later than the event, hence the wait. "ABAB" is "AB" once
    // from each of the two.
    await vi.waitFor(() => expect(document.body.textContent).toBe("ABAB"));
  });
});

describe("renderActor", () => {
  test("links the name, or the whole element", () => {
    expect(renderActor(anna).querySelector("a")?.getAttribute("href")).toBe("/profile/u1");
    const whole = renderActor(anna, { linkAll: true });
    expect(whole.getAttribute("href")).toBe("/profile/u1/page");
    // A link inside a link is not valid HTML, so the name must not be one when the whole element
    // is.
    expect(whole.querySelector("a")).toBeNull();
    yq.platform = "android";
    expect(renderActor(anna, { linkAll: true }).getAttribute("href")).toBe("/profile/u1");
  });

  test("has no links where profiles are off", () => {
    App.appConfig.options = { disableProfile: true };
    // Asks for a link on purpose, to show that the app's option outweighs the caller's.
    const actor = renderActor(anna, { linkAll: true });
    expect(actor.tagName).toBe("DIV");
    expect(actor.querySelector("a")).toBeNull();
  });

  test("a subtitle joins what is there, and an address may break", () => {
    const user = { entityType: "user", firstName: "a@b.c", department: "<i>HR</i>", location: "Ulm" };
    const actor = renderActor(user, { withSubtitle: true });
    // The missing position leaves no separator behind, and the markup in the department is gone.
    expect(actor.querySelector("p")?.textContent).toBe("HR - Ulm");
    expect(actor.querySelector(".actor-detail")?.textContent).toBe("a\u200b@b.c");
  });
});
