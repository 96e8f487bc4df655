/*
 * Renders the design tokens as samples: text on coloured areas, fonts, distances, and corners with
 * shadows. Fonts and distances are read from the token lists themselves, so new entries show up
 * without a change here, while areas and shadows are listed by hand.
 */
import { tokens } from "./tokens";

export const title = "Colours, type and measures";

/**
 * Each key names the background token and its value is the text colour shown on it: `bar` is
 * filled with `tokens.color.bar` and labelled in `onBar`. A key must therefore exist in
 * `tokens.color` too.
 */
const areas = {
  bar: tokens.color.onBar,
  primary: tokens.color.onPrimary,
  accentSoft: tokens.color.accent,
  surface: tokens.color.text,
  surfaceSunken: tokens.color.textSecondary,
  surfaceHover: tokens.color.textTertiary,
  successSoft: tokens.color.success,
  warningSoft: tokens.color.warning,
  dangerSoft: tokens.color.danger,
} as const;

/**
 * The distances leave out the first entry of `tokens.space`, and each width is also the React key.
 * The last row pairs shadows with radii by position, "low" with the first radius, so reordering
 * `tokens.radius` changes the samples.
 */
export default function Theme() {
  return (
    <>
      <div
        css={{
          display: "grid",
          gridTemplateColumns: "repeat(auto-fill, minmax(140px, 1fr))",
          gap: tokens.space[3],
        }}
      >
        {Object.entries(areas).map(([name, color]) => (
          <div
            key={name}
            css={{
              padding: tokens.space[4],
              border: `1px solid ${tokens.color.hairline}`,
              borderRadius: tokens.radius.medium,
              font: tokens.font.smallStrong,
              color,
              background: tokens.color[name as keyof typeof areas],
            }}
          >
            {name}
          </div>
        ))}
      </div>
      <h3>Type</h3>
      {Object.entries(tokens.font).map(([name, font]) => (
        <p key={name} css={{ font, marginTop: tokens.space[2] }}>
          {name}: Neuigkeiten aus der Geschäftsführung
        </p>
      ))}
      <h3>Distances</h3>
      <div className="kit-row">
        {tokens.space.slice(1).map((width) => (
          <figure key={width}>
            <div css={{ width, height: tokens.space[4], background: tokens.color.accent }} />
            <figcaption>{width}</figcaption>
          </figure>
        ))}
      </div>
      <h3>Corners and shadows</h3>
      <div className="kit-row">
        {(["low", "medium", "high"] as const).map((shadow, index) => (
          <div
            key={shadow}
            css={{
              padding: tokens.space[5],
              borderRadius: Object.values(tokens.radius)[index],
              boxShadow: tokens.shadow[shadow],
              font: tokens.font.small,
            }}
          >
            {shadow}
          </div>
        ))}
      </div>
    </>
  );
}
