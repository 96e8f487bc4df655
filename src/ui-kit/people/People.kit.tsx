/*
 * Shows the avatars and author elements side by side with sample data. The avatars are React
 * components and sit directly in the tree, while `renderActor` returns finished DOM elements,
 * which an effect puts into an empty div after mounting.
 */
import { useEffect, useRef } from "react";
import { IconName } from "../icons/IconName";
import { Avatar, AvatarInitials } from "./Avatar";
import { CharAvatar, IconAvatar } from "./IconAvatar";
import { renderActor } from "./renderActor";

export const title = "People";

/**
 * The SVG has to be encoded, since a bare "#" from its colours would start the fragment of the URL
 * and cut the picture off.
 */
const portrait =
  "data:image/svg+xml," +
  encodeURIComponent(
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40"><rect width="40" height="40" fill="#9cc5c0"/><circle cx="20" cy="16" r="7" fill="#5b3a29"/><path d="M6 40c0-9 6-14 14-14s14 5 14 14" fill="#24445c"/></svg>',
  );

/**
 * The entity type makes `renderActor` draw a person instead of a plain token. Position and
 * location become the subtitle, joined by " - ".
 */
const anna = {
  id: "u1",
  entityType: "user",
  firstName: "Anna",
  lastName: "Berg",
  position: "Fachkraft für Lagerlogistik",
  location: "Bremerhaven",
};

export default function People() {
  const actors = useRef<HTMLDivElement>(null);
  useEffect(() => {
    // Replacing instead of appending keeps the row free of duplicates if the effect runs again.
    // The second actor has an address as its name, to show the break before "@"; the third has no
    // entity type and becomes a token.
    actors.current?.replaceChildren(
      renderActor(anna, { withImage: true, imageSize: 40, withSubtitle: true }),
      renderActor({ ...anna, id: "u2", firstName: "anna.berg@company.com", lastName: "" }, {}),
      renderActor({ name: "Newsroom" }),
    );
  }, []);
  return (
    <>
      <div className="kit-row">
        <Avatar id="u1" firstName="Anna" lastName="Berg" avatarURL={portrait} size={64} />
        <Avatar id="u1" firstName="Anna" lastName="Berg" size={64} />
        <Avatar id="u2" firstName="Øystein" size={48} />
        <Avatar status="pending" size={40} />
        <Avatar status="deactivated" size={40} />
        <Avatar sourceName="Newsroom" />
        <AvatarInitials size={40} style={{ backgroundColor: "#626b76" }}>
          +12
        </AvatarInitials>
        <IconAvatar />
        <IconAvatar char={IconName.person} />
        <CharAvatar char="§" fontFamily="serif" />
      </div>
      <h3>All colours</h3>
      <div className="kit-row" css={{ "&&": { gap: 4 } }}>
        {Array.from("abcdefghijklmnopqrs", (letter) => (
          <AvatarInitials key={letter} size={36} bgSeed={letter} aria-hidden>
            {letter.toUpperCase()}
          </AvatarInitials>
        ))}
      </div>
      <h3>Authors</h3>
      <div ref={actors} className="kit-row" />
    </>
  );
}
