/*
 * Lays out a grid with one figure for each key of `IconName`, the icon above its name, so a name
 * added there shows up here by itself.
 */
import { Icon } from "./Icon";
import { IconName } from "./IconName";

export const title = "Icons";

export default function Icons() {
  // `Object.keys` answers plain strings; `Icon` wants the narrower type.
  const names = Object.keys(IconName) as IconName[];
  return (
    <div
      css={{ display: "grid", gridTemplateColumns: "repeat(auto-fill, minmax(88px, 1fr))", gap: "20px 8px" }}
    >
      {names.map((name) => (
        <figure key={name} css={{ display: "grid", gap: 4, justifyItems: "center", textAlign: "center" }}>
          <Icon name={name} css={{ fontSize: 24 }} />
          <figcaption css={{ maxWidth: "100%", overflowWrap: "anywhere" }}>{name}</figcaption>
        </figure>
      ))}
    </div>
  );
}
