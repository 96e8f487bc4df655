/*
 * Shows sample headers for iOS, Android and large screens below each other. The samples are tables
 * of header options; `Sample` takes one entry, has `build` make a real `Header` outside React, and
 * puts the finished element into its own `div`. While it works, `build` swaps the platform in the
 * shared `yq` and then puts the former values back, so building and restoring have to stay within
 * one synchronous step.
 */
import { useEffect, useRef } from "react";
import { App } from "../../core/config/App";
import { yq, type Platform } from "../../core/yq";
import { ButtonStyled } from "../button/ButtonStyled";
import { IconName } from "../icons/IconName";
import { Header } from "./Header";
import type { HeaderOptions } from "./HeaderOptions";

export const title = "Page headers";

const long = "Betriebliches Gesundheitsmanagement und Arbeitsschutz";
const menu = { type: "menu-button right yq-icon", text: IconName.menu, label: "Navigation" };
const custom = { type: "right custom", text: "Fertig" };
const icons = ["settings", "edit2"] as const;
const actions = icons.map((name) => ({ type: "right yq-icon", text: IconName[name], label: name }));

/**
 * Makes a new input for each call: a DOM node can stand in one place only, so the iOS and the
 * Android sample could not share one.
 */
const searchField = () => {
  const field = document.createElement("input");
  return Object.assign(field, { type: "search", placeholder: "Suchen", ariaLabel: "Suchen" });
};
const search = () => ({ type: "search-header", title: { dom: searchField() } }) as const;

/**
 * A null in the first place means no back button, while `{}` there is completed to one by
 * `Header`. `web` is empty because the record needs an entry for that platform, too; its samples
 * have a list of their own.
 */
const onPhones: Record<Platform, HeaderOptions[]> = {
  ios: [
    { title: { text: "News" }, buttons: [null, menu], withLogo: true },
    { title: { text: "Kommentare" }, buttons: [{}] },
    { title: { text: long }, buttons: [{}, ...actions] },
    { title: { text: "Profil" }, buttons: [{ type: "left custom", text: "Abbrechen" }, custom] },
    { ...search(), buttons: [{ type: "right custom", text: "Abbrechen" }] },
  ],
  android: [
    { title: { text: "News" }, buttons: [{}, { ...menu, text: IconName.verticalEllipsis }], withLogo: true },
    { title: { text: "Kommentare" }, subtitle: "Sommerfest 2026", buttons: [{}] },
    { title: { text: long }, buttons: [{}, ...actions] },
    { title: { text: "Profil" }, buttons: [{}, custom] },
    { ...search(), buttons: [{}] },
  ],
  web: [],
};

const button = (text: string, char: string, className = "") => ({
  position: "right" as const,
  jsx: <ButtonStyled className={`header-button ${className}`} {...{ text, char }} />,
});

/**
 * `asOverlay` has to be given here, or the constructor throws. Of the buttons, the component reads
 * just `position` and `jsx`, which is why `button` returns these two.
 */
const onLargeScreens: HeaderOptions[] = [
  { title: { text: "News" }, asOverlay: false },
  {
    title: { text: long },
    asOverlay: false,
    buttons: [null, button("Neuer Beitrag", "e", "header-button-create-post"), button("Statistik", "%")],
  },
];

/** Headers ask for the platform while they are built. */
function build(options: HeaderOptions, platform: Platform): HTMLElement {
  const { platform: actual, mobile } = yq;
  // Whatever is read between here and the second `Object.assign` sees the sample's platform; code
  // that runs later sees the real one.
  Object.assign(yq, { platform, mobile: platform !== "web" });
  const header = new Header(options).getWidget();
  Object.assign(yq, { platform: actual, mobile });
  return header;
}

function Sample({ options, platform }: { options: HeaderOptions; platform: Platform }) {
  const place = useRef<HTMLDivElement>(null);
  useEffect(() => {
    // The header is built once the effect is over. If the sample is gone by then, `place.current`
    // is null and the optional call skips `build` as well. Replacing the children keeps a second
    // run from adding a second header.
    queueMicrotask(() => place.current?.replaceChildren(build(options, platform)));
  }, [options, platform]);
  const classes = platform === "web" ? "desktop" : `mobile ${platform}`;
  return (
    <div
      ref={place}
      className={classes}
      css={{ marginBottom: 16, maxWidth: App.isMobile ? 390 : undefined }}
    />
  );
}

/**
 * The option tables are constants of the module, so an index will do as key, and the effect of a
 * sample does not run again when the page is rendered anew.
 */
export default function Headers() {
  return (
    <>
      {(["ios", "android"] as const).map((platform) => (
        <div key={platform} css={{ maxWidth: 390 }}>
          <h3>{platform === "ios" ? "iOS" : "Android"}</h3>
          {onPhones[platform].map((options, index) => (
            <Sample key={index} {...{ options, platform }} />
          ))}
        </div>
      ))}
      <h3>Large screens</h3>
      {onLargeScreens.map((options, index) => (
        <Sample key={index} platform="web" options={options} />
      ))}
    </>
  );
}
