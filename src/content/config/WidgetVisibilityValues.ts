/** Who sees a widget: from the stored texts to the values of its form, and back. */
import { api } from "../../core/api/api";
import type { Group, Id, ResultPage } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { decodeHTML } from "../../ui-kit/html/sanitize";
import { groupName } from "../../ui-kit/people/userNames";
import { BlockVisibility, type DeviceVisibility } from "../blocks/base/BlockVisibility";

export interface GroupOption {
  id: Id;
  label: string;
}

export interface OptionPage<Option> {
  options: Option[];
  hasMore: boolean;
}

export interface Devices {
  webVisibility: boolean;
  mobileVisibility: boolean;
}

export function toDeviceVisibility({
  webVisibility,
  mobileVisibility,
}: Partial<Devices> = {}): DeviceVisibility {
  if (webVisibility) return mobileVisibility ? "" : "desktop";
  return mobileVisibility ? "mobile" : "none";
}

export const fromDeviceVisibility = (text: string | null | undefined): Devices => ({
  webVisibility: text !== "mobile" && text !== "none",
  mobileVisibility: text !== "desktop" && text !== "none",
});

/** What every form has besides its own values. */
export interface WidgetConfigValues extends Devices, GroupVisibilityValues {
  widgetTitle?: string;
}

function toGroupOption(group: Group): GroupOption {
  const name = decodeHTML(groupName(group, true, "flat"));
  const kind = group.type === "conditional" ? ` (${i18n.get("users.groups.type.conditional")})` : "";
  const size = group.users ? i18n.get("plugin.add.add-user.groupcount", group.users.total) : "";
  return { id: group.id, label: name + kind + size };
}

export async function loadGroupOptions(
  query: string,
  loadedOptions?: readonly unknown[],
): Promise<OptionPage<GroupOption>> {
  try {
    const page = await api.getManagedGroups({ query, limit: 10, offset: loadedOptions?.length ?? 0 });
    const { data = [], total = 0, offset = 0 } = page as ResultPage<Group>;
    return { options: data.map(toGroupOption), hasMore: total > offset + data.length };
  } catch {
    return { options: [], hasMore: false };
  }
}

export interface GroupVisibilityValues {
  groupVisibilityType: "all" | "selected";
  groupVisibility: GroupOption[];
}

/** A group that cannot be read now stays, under its id: else saving would show the widget to everyone. */
export async function fromGroupVisibility(text: string | null | undefined): Promise<GroupVisibilityValues> {
  const groups = await Promise.all(BlockVisibility.parseIDs(text).map(readGroup));
  const groupVisibility = groups.filter((group) => group !== undefined);
  return { groupVisibilityType: groupVisibility.length > 0 ? "selected" : "all", groupVisibility };
}

async function readGroup(id: Id): Promise<GroupOption | undefined> {
  try {
    return toGroupOption(await api.getGroup(id));
  } catch (error) {
    const isGone = (error as { type?: string } | null)?.type === "NotFoundException";
    return isGone ? undefined : { id, label: id };
  }
}

export const joinIds = <Key extends string = "id">(
  items: readonly Partial<Record<Key, string>>[] | null | undefined,
  key = "id" as Key,
): string | undefined => items?.map((item) => item[key]).join(",");

/** How many groups see the widget, or with a minus sign how many don't. */
export function countGroupVisibility({ onlyif, unless }: { onlyif?: string; unless?: string } = {}): number {
  return BlockVisibility.parseIDs(onlyif).length || -BlockVisibility.parseIDs(unless).length || 0;
}
