/** How people get the company's native app, and whether a newer one is recommended. */
import type { AppDistribution as Distribution } from "../api/records";
import { App } from "../config/App";
import { PrefixedStorage } from "../storage/PrefixedStorage";
import { yq } from "../yq";
import type { Session } from "./Session";

export type NativePlatform = "ios" | "android";
export type AppLinkSection = Distribution["sections"][number];

const seenVersionKey = "seen_update_version";

/** Where no platform is given, the one that the app runs on counts; the web has neither store nor versions. */
const current = (): NativePlatform | undefined => (yq.platform === "web" ? undefined : yq.platform);

export class AppDistribution {
  constructor(private readonly session: Session) {}

  get #distribution(): Distribution | undefined {
    return this.session.getBranchConfig(true)?.appDistribution;
  }

  /** All sections; with a platform those that offer something for it, with its links only. */
  getAppLinks(platform?: NativePlatform): AppLinkSection[] {
    const sections = this.#distribution?.sections ?? [];
    if (!platform) return sections;
    return sections
      .map((section) => ({ ...section, links: section.links?.filter((link) => link.platform === platform) }))
      .filter(({ links }) => !links || links.length > 0);
  }

  getStoreLink(platform = current()): string | undefined {
    return platform && this.#distribution?.storeLinks?.[platform];
  }

  getCustomDownloadLink(platform = current()): string | undefined {
    return platform && this.#distribution?.downloadLinks?.[platform];
  }

  getRecommendedAppVersion(platform = current()): string | undefined {
    return platform && this.#distribution?.recommendedVersions?.[platform];
  }

  isUpdateAvailable(): boolean {
    return Boolean(this.getUpdateVersion());
  }

  /** The recommended version where it is newer than the installed one. A browser has none installed. */
  getUpdateVersion(): string | undefined {
    const recommended = this.getRecommendedAppVersion();
    return recommended && App.isNative && isNewer(recommended, yq.version) ? recommended : undefined;
  }

  hasSeenUpdateNotification(version: string): boolean {
    return PrefixedStorage.getItem(seenVersionKey) === version;
  }

  markUpdateNotificationSeen(version: string): void {
    PrefixedStorage.setItem(seenVersionKey, version);
  }

  /** The server's detour to a link of the app's distribution; iOS opens such links only from a web page. */
  getRedirectURL(url: string): string {
    return `${App.system.baseURL}/api/redirect?url=${encodeURIComponent(url)}`;
  }

  hasABMDistributionEnabled(): boolean {
    return this.getAppLinks().some(({ type }) => type === "appleBusinessManager");
  }

  getABMRedemptionLink(): string | undefined {
    return this.#distribution?.redemptionLink;
  }
}

export function isNewer(version: string, installed: string): boolean {
  const numbers = (text: string) => text.split(".").map((part) => Number.parseInt(part, 10) || 0);
  const held = numbers(installed);
  const candidate = numbers(version);
  const length = Math.max(held.length, candidate.length);
  for (let index = 0; index < length; index += 1) {
    const difference = (candidate[index] ?? 0) - (held[index] ?? 0);
    if (difference !== 0) return difference > 0;
  }
  return false;
}
