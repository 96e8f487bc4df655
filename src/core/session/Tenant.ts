/** What the tenant offers: plugins, features, profile fields. */
import type { PluginRecord, ProfileField } from "../api/records";
import { App } from "../config/App";
import { FeatureFlag, FlagMgr } from "../config/FlagMgr";
import type { Session } from "./Session";

const systemProfileFields = [
  "avatar",
  "firstName",
  "lastName",
  "position",
  "department",
  "location",
  "phoneNumber",
  "publicEmailAddress",
];

export class Tenant {
  constructor(private readonly session: Session) {}

  /** For code from outside, which may ask for any flag. */
  hasFlag(flag: string): boolean {
    return FlagMgr.has(flag as FeatureFlag);
  }

  canAccessTrash(): boolean {
    return FlagMgr.has(FeatureFlag.TRASH);
  }

  canAccessCampaigns(): boolean {
    return FlagMgr.has(FeatureFlag.CAMPAIGNS) && Boolean(this.session.getUser());
  }

  hasPlugin(id: string): boolean {
    return Boolean(this.getPlugin(id));
  }

  getPlugin(id: string): PluginRecord | undefined {
    return this.session.getBranch()?.plugins?.data.find((plugin) => plugin.id === id);
  }

  getBranchProfileFields(): Record<string, ProfileField> {
    return Object.fromEntries(this.getSortedBranchProfileFields().map((field) => [field.slug, field]));
  }

  getSortedBranchProfileFields(): ProfileField[] {
    return this.session.getBranchConfig()?.profileFields ?? [];
  }

  isSystemBranchProfileField({ slug }: Pick<ProfileField, "slug">): boolean {
    return systemProfileFields.includes(slug);
  }

  /** The origin under which the tenant's web app is reached, also from inside a native shell. */
  getWebURL(): string {
    return App.system.webURLs.default;
  }
}
