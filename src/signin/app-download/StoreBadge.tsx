/*
 * Draws a store's badge as a link that opens in a new tab. The platform picks the image and its
 * alternative text, the browser's language picks the variant, and callers may swap the folder and
 * the class.
 */
import type { ReactNode } from "react";
import { containerBridge } from "../../core/adapters/containerBridge";
import type { NativePlatform } from "../../core/session/AppDistribution";
import { sanitizeURL } from "../../ui-kit/html/sanitize";

/**
 * `image` is the beginning of a file name, `name` the alternative text for the picture.
 */
const stores: Record<NativePlatform, { image: string; name: string }> = {
  ios: { image: "app_store", name: "App Store" },
  android: { image: "google_play", name: "Google Play" },
};

/** The badges exist in two languages, for which the browser's counts. */
const badgeLanguage = (): string => (navigator.language.startsWith("de") ? "de" : "en");

interface StoreBadgeProps {
  platform: NativePlatform;
  link?: string;
  /** Where the badges lie. */
  folder?: string;
  className?: string;
}

export function StoreBadge({
  platform,
  link,
  folder = "/img/shared/",
  className = "store-badge clickable",
}: StoreBadgeProps): ReactNode {
  const { image, name } = stores[platform];
  // `folder` has to end with a slash, since the parts are simply joined: Android in a browser set
  // to "de-AT" gives `/img/shared/google_play_badge_de.png`.
  const file = `${folder}${image}_badge_${badgeLanguage()}.png`;
  return (
    <a className={className} href={sanitizeURL(link)} target="_blank" rel="noreferrer">
      <img className="store-img" src={containerBridge().getMutableStaticFilePath(file)} alt={name} />
    </a>
  );
}
