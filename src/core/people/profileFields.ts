/** The fields of a profile as the tenant defines them: what they are called, and who may change them. */
import { useQuery } from "@tanstack/react-query";
import { api } from "../api/api";
import type { ProfileField } from "../api/records";
import { App } from "../config/App";
import { FeatureFlag, FlagMgr } from "../config/FlagMgr";
import { i18n } from "../i18n/i18n";
import { authMgr } from "../session/authMgr";

export interface ProfileFieldLabel {
  title: string;
  /** A character of the icon font. */
  icon?: string;
  /** Address of a small picture. */
  image?: string;
}

const systemIcons: Record<string, string> = {
  avatar: "I",
  firstName: "p",
  position: "B",
  department: "F",
  location: "L",
  phoneNumber: "T",
  publicEmailAddress: "M",
};

/** Built-in fields are named by the app, all others by the tenant. */
export function getProfileFieldLabel(field: ProfileField): ProfileFieldLabel {
  const { slug, localization } = field;
  if (authMgr.isSystemBranchProfileField(field)) {
    return { title: i18n.get(`profile.systemField.${slug}.title`), icon: systemIcons[slug] };
  }
  const { title = slug, icon, image } = i18n.getClientContent(localization) ?? {};
  return { title, icon, image: image?.["original"]?.url };
}

/** Whether people cannot change the field of their own profile. */
export function isProfileFieldReadOnly({ readOnly, optional, type }: ProfileField): boolean {
  if (readOnly || optional) return Boolean(readOnly);
  return (
    App.autoLoginEnabled ||
    FlagMgr.has(FeatureFlag.PREVIEW_PROFILE_READONLY) ||
    (type === "image" && FlagMgr.has(FeatureFlag.PREVIEW_PROFILE_AVATAR_READONLY)) ||
    (type === "string" && FlagMgr.has(FeatureFlag.PREVIEW_PROFILE_TEXTS_READONLY))
  );
}

export interface KnownProfileFields {
  /** In display order. */
  fields?: ProfileField[];
  error: unknown;
  retry: () => unknown;
}

/** A session may hold definitions that do not tell what is visible. A discovery completes them. */
export function useProfileFields(): KnownProfileFields {
  const [first] = authMgr.getSortedBranchProfileFields();
  const isIncomplete = first !== undefined && first.visible === undefined;
  const discovery = useQuery({
    queryKey: ["profile-fields"],
    queryFn: async () => {
      await api.discover();
      return true;
    },
    enabled: isIncomplete,
  });
  const isKnown = !isIncomplete || discovery.isSuccess;
  return {
    fields: isKnown ? authMgr.getSortedBranchProfileFields() : undefined,
    error: discovery.error,
    retry: discovery.refetch,
  };
}
