/*
 * Draws the icons that UiCommonsIcons exports, each above its name, so a new export appears here
 * by itself.
 */
import type { ComponentType } from "react";
import * as icons from "./UiCommonsIcons";

export const title = "Form kit: icons";

/**
 * Left out because it draws nothing without an href.
 */
const { UrlImageIcon: _, ...drawings } = icons;

/**
 * Zoom and card icons are white and need the dark ground.
 */
export default function FormIcons() {
  return (
    <div className="kit-row">
      {Object.entries(drawings as Record<string, ComponentType>).map(([name, Drawing]) => (
        <figure key={name} css={{ padding: 8, background: /Zoom|Card/.test(name) ? "#333" : undefined }}>
          <Drawing />
          <figcaption css={{ color: /Zoom|Card/.test(name) ? "#fff !important" : undefined }}>
            {name}
          </figcaption>
        </figure>
      ))}
    </div>
  );
}
