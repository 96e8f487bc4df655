/** How people get the company's native app, and whether a newer one is recommended. */
import type { AppDistribution } from "../api/records";
import { App } from "../config/App";
import { storageMgr } from "../storage/storageMgr";
import { yq } from "../yq";

export type NativePlatform = "ios" | "android";
export type AppLinkSection = AppDistribution["sections"][number];

const seenVersionKey = "seen_update_version";

/** The given platform, else the one the app runs on; nothing on the web. */
export function nativePlatform(platform?: NativePlatform): NativePlatform | undefined {
  return platform ?? (yq.platform === "web" ? undefined : yq.platform);
}

/** All sections; with a platform those that offer something for it, with its links only. */
export function appLinkSections(
  distribution: AppDistribution | undefined,
  platform?: NativePlatform,
): AppLinkSection[] {
  const sections = distribution?.sections ?? [];
  if (!platform) return sections;
  return sections
    .map((section) => ({ ...section, links: section.links?.filter((link) => link.platform === platform) }))
    .filter(({ links }) => !links || links.length > 0);
}

/** The recommended version where it is newer than the installed one. A browser has none installed. */
export function newerVersion(distribution: AppDistribution | undefined): string | undefined {
  const platform = nativePlatform();
  const recommended = platform && distribution?.recommendedVersions?.[platform];
  return recommended && App.isNative && isNewer(recommended, yq.version) ? recommended : undefined;
}

export function isNewer(version: string, installed: string): boolean {
  const numbers = (text: string) => text.split(".").map((part) => Number.parseInt(part, 10) || 0);
  const current = numbers(installed);
  const candidate = numbers(version);
  const length = Math.max(current.length, candidate.length);
  for (let index = 0; index < length; index += 1) {
    const difference = (candidate[index] ?? 0) - (current[index] ?? 0);
    if (difference !== 0) return difference > 0;
  }
  return false;
}

export function hasSeenUpdate(version: string): boolean {
  return storageMgr.getItem(seenVersionKey) === version;
}

export function rememberSeenUpdate(version: string): void {
  storageMgr.setItem(seenVersionKey, version);
}
