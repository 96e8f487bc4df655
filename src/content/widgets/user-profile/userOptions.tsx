/** The colleagues among whom editors choose. */
import { api } from "../../../core/api/api";
import type { UserRecord } from "../../../core/api/records";
import type { OptionPage } from "../../../ui-kit/form-kit/fields/usePagedOptions";
import { UserPicImage, UserPicInitials } from "../../../ui-kit/people/UserPic";
import { getUserImageCharacters, plainName } from "../../../ui-kit/people/userNames";
import { isWidgetAdmin } from "../../config/commonConfig";
import type { UserProfileOption } from "./userProfileConfigProps";

/**
 * Shared by the paged list and by the dialog's initial value, so a stored user looks the same as
 * one picked from the list.
 */
export function toUserOption(user: UserRecord): UserProfileOption {
  const shown = plainName(user);
  // A gap at any step of this path gives undefined, and the option then shows initials.
  const picture = user.profile?.avatar?.icon?.url;
  return {
    id: user.id,
    name: shown,
    icon: picture ? (
      <UserPicImage avatarURL={picture} avatarAlt={shown} userID={user.id} />
    ) : (
      <UserPicInitials userInitials={getUserImageCharacters(user)} userID={user.id} />
    ),
  };
}

/** Those who administer widgets also find people who have not signed in yet. */
export async function loadUserOptions(
  query: string,
  loaded: readonly unknown[] = [],
): Promise<OptionPage<UserProfileOption>> {
  const filter = `quillmere.status eq "activated" ${isWidgetAdmin() ? 'or quillmere.status eq "pending"' : ""}`;
  // The options already shown set the start of the next page: with 20 loaded, this call asks for
  // 10 more from offset 20.
  const offset = loaded.length;
  const { data, total } = await api.getUsers({ query, limit: 10, offset, filter });
  const options = data?.map(toUserOption) ?? [];
  // With 20 loaded, 10 received and a total of 35, 35 > 30 means there is more. An empty page ends
  // the paging whatever the total says, and a missing total counts as 0.
  return { options, hasMore: options.length > 0 && (total ?? 0) > offset + options.length };
}
