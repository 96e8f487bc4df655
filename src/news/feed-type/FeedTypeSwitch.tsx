/** Lets readers of a news page choose between its two feeds. */
import { type ReactNode, use } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { ColorPalette } from "../../ui-kit/theme/ColorPalette";
import { useKitTheme } from "../../ui-kit/theme/ThemeStore";
import { FeedTypeContext, feedTypes } from "./FeedTypeContext";

/**
 * Draws one radio button for each feed type and marks the one that the surrounding context names
 * as current. It keeps no state: a click calls the context's setter, and the mark moves only when
 * the context brings another type. Without a current type it renders nothing.
 */
export function FeedTypeSwitch(): ReactNode {
  const { feedType, setFeedType } = use(FeedTypeContext);
  // A theme without colors falls back to the default palette.
  const { textTertiary, backgroundPrimary } = useKitTheme().colors ?? ColorPalette;
  const t = useTranslate();
  // This is also the case outside a provider, as the context's default has no feed type.
  if (!feedType) return null;
  return (
    <div
      className={`switch-feed-bar feed-type-${feedType}`}
      data-testid="feed-switcher"
      css={{ width: "100%", padding: "15px 20px" }}
    >
      <div
        role="radiogroup"
        aria-label={t("feed.type.label")}
        css={{
          display: "flex",
          border: `1px solid ${textTertiary}`,
          borderRadius: 3,
          background: backgroundPrimary,
        }}
      >
        {feedTypes.map((type) => {
          const isActive = type === feedType;
          // Both states use the same two colors, swapped. They are set for focus as well, so that
          // a focused button keeps the look of its state.
          const colors = isActive
            ? { color: backgroundPrimary, background: textTertiary }
            : { color: textTertiary, background: backgroundPrimary };
          // Half the width each fits the two entries of feedTypes. The type is also part of the
          // label's key, so "posts" needs a text under "feed.type.posts". A click on the active
          // button calls the setter, too, with the type it already has.
          return (
            <button
              key={type}
              type="button"
              role="radio"
              aria-checked={isActive}
              className={`feed-type-${type}${isActive ? " active" : ""}`}
              data-feed-type={type}
              css={{
                width: "50%",
                minHeight: 44,
                borderRadius: 2,
                fontSize: 14,
                fontWeight: 600,
                textAlign: "center",
                "&, &:focus": colors,
              }}
              onClick={() => setFeedType(type)}
            >
              {t(`feed.type.${type}`)}
            </button>
          );
        })}
      </div>
    </div>
  );
}
