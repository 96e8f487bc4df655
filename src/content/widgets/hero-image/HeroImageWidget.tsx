/** A wide picture with a heading and a few words on it. Editors write both in place. */
import { useTranslate } from "../../../core/adapters/i18n";
import type { CSSProperties, ReactNode } from "react";
import { getClientAdapter } from "../../../core/adapters/client";
import { type SafeHtml, sanitizeURL } from "../../../ui-kit/html/sanitize";
import { Html } from "../../../ui-kit/html/writeHtml";
import "./hero-image.css";

/**
 * Text as stored, or a number; null counts as missing.
 */
type Amount = number | string | null;

export interface HeroImageWidgetProps {
  backgroundImageUrl?: string;
  backgroundOverlayColor?: string;
  backgroundOverlayOpacity?: Amount;
  /** The part of the picture that stays in view, in percent from its left edge. */
  backgroundPositionPointPercentage?: Amount;
  /** Pixels ("250", "250px") or a share of the window's height ("40%"). */
  fixedHeight?: string;
  headingContent?: SafeHtml;
  descriptionContent?: SafeHtml;
  isEditor?: boolean;
}

/**
 * Draws three layers: the picture as a background, the colour over it, and the texts on top.
 * Amounts may come in raw, since they are brought into their ranges here. Without a fixed height
 * the wrapper gets the class "with-ratio" as well as a base height.
 */
export function HeroImageWidget(props: HeroImageWidgetProps): ReactNode {
  const { backgroundImageUrl, backgroundOverlayColor, fixedHeight, headingContent, descriptionContent } =
    props;
  const { backgroundOverlayOpacity, backgroundPositionPointPercentage, isEditor = false } = props;
  // If no address is left after sanitizing, no background image is set and the colour and texts
  // still show.
  const picture = sanitizeURL(backgroundImageUrl);
  return (
    <div
      className={`ui-commons__hero_image__wrapper${fixedHeight ? "" : " with-ratio"}`}
      style={
        {
          "--hero-height": baseHeight(fixedHeight, isEditor),
          backgroundImage: picture && `url("${picture}")`,
          backgroundPosition: `${within(backgroundPositionPointPercentage, 0, 100, 50)}% center`,
        } as CSSProperties
      }
    >
      <div
        className="ui-commons__hero_image__overlay"
        style={{
          backgroundColor: backgroundOverlayColor,
          opacity: readOverlayOpacity(backgroundOverlayOpacity),
        }}
      />
      <div className="ui-commons__hero_image__content">
        <HeroText name="heading" html={headingContent} isEditor={isEditor} />
        <HeroText name="description" html={descriptionContent} isEditor={isEditor} />
      </div>
    </div>
  );
}

interface HeroTextProps {
  name: "heading" | "description";
  html?: SafeHtml;
  isEditor: boolean;
}

/**
 * For readers an empty text leaves no element behind. Editors get an empty one with a placeholder,
 * or there would be nothing to click into.
 */
function HeroText({ name, html = "" as SafeHtml, isEditor }: HeroTextProps): ReactNode {
  // Stands before the early return, because hooks must run in the same order on each render.
  const t = useTranslate();
  if (!html && !isEditor) return null;
  // For readers this is false, and spreading false adds no attributes.
  const editable = isEditor && {
    contentEditable: true,
    suppressContentEditableWarning: true,
    "data-placeholder": t(`widgets.hero-image.placeholder-${name}`),
  };
  // The data attribute set here is the mark by which getCode of the HeroImage class finds the
  // edited text again.
  return (
    <Html
      html={html}
      className={`ui-commons__hero_image__${name}`}
      {...{ [`data-${name}`]: "" }}
      {...editable}
    />
  );
}

/**
 * Keeps the colour at least faintly visible: "0.5" gives 0.5, "0" gives 0.1, "3" gives 1, and a
 * missing value gives 1.
 */
export const readOverlayOpacity = (stored?: Amount): number => within(stored, 0.1, 1, 1);

/** Zero as a number, as a missing value, stands for the default. */
function within(value: Amount | undefined, least: number, most: number, standard: number): number {
  // The text "0" is not empty and so counts as zero. For the position, "0" gives 0, the number 0
  // gives 50, "120" gives 100, and "abc" is not a number and gives 50.
  const number = value ? Number(value) : standard;
  return Number.isNaN(number) ? standard : Math.min(most, Math.max(least, number));
}

/**
 * In the editor the height is 300px whatever is stored.
 */
function baseHeight(fixedHeight: string | undefined, isEditor: boolean): string {
  if (isEditor) return "300px";
  // The whole text must fit: "250" and "250px" give "250px", and "40%" gives "40vh". Text such as
  // "-5px" or "10em" does not match, and the empty list then leaves the amount undefined.
  const [, amount, unit] = /^\s*(\d+(?:\.\d+)?)\s*(px|%)?\s*$/.exec(fixedHeight ?? "") ?? [];
  if (amount) return `${amount}${unit === "%" ? "vh" : "px"}`;
  // Reached when the height is missing or cannot be read.
  return getClientAdapter().isCompact ? "200px" : "300px";
}
