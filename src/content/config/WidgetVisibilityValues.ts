/** Who sees a widget: from the stored texts to the values of its form, and back. */
import { api } from "../../core/api/api";
import type { Group, Id, ResultPage } from "../../core/api/records";
import { toGroupOption as toEntityOption } from "../../ui-kit/form-kit/entity-select/GroupOptionLoaders";
import type { OptionPage } from "../../ui-kit/form-kit/fields/usePagedOptions";
import type { GroupOption, WidgetConfigValues } from "../../ui-kit/form-kit/WidgetConfigSchema";
import { BlockVisibility, type DeviceVisibility } from "../blocks/base/BlockVisibility";

type Devices = Pick<WidgetConfigValues, "webVisibility" | "mobileVisibility">;

/**
 * Both devices give "", web alone "desktop", mobile alone "mobile", neither "none". A call without
 * an argument has neither and so gives "none".
 */
export function toDeviceVisibility({
  webVisibility,
  mobileVisibility,
}: Partial<Devices> = {}): DeviceVisibility {
  if (webVisibility) return mobileVisibility ? "" : "desktop";
  return mobileVisibility ? "mobile" : "none";
}

/**
 * Excludes instead of matching: null, "" and unknown texts show the widget on both devices. The
 * four texts written by `toDeviceVisibility` come back as the flags they were made from.
 */
export const fromDeviceVisibility = (text: string | null | undefined): Devices => ({
  webVisibility: text !== "mobile" && text !== "none",
  mobileVisibility: text !== "desktop" && text !== "none",
});

function toGroupOption(group: Group): GroupOption {
  const { value, label } = toEntityOption(group);
  return { id: value, label };
}

export async function loadGroupOptions(
  query: string,
  loadedOptions?: readonly unknown[],
): Promise<OptionPage<GroupOption>> {
  // The count of options can serve as the server's offset because each group becomes exactly one
  // option. Filtering groups out here would make the next request fetch some of them again.
  const offset = loadedOptions?.length ?? 0;
  const { data, total }: ResultPage<Group> = await api.getManagedGroups({ query, limit: 10, offset });
  const options = data?.map(toGroupOption) ?? [];
  // With 25 groups, the page at offset 10 gives 25 > 20, so more follow; the one at 20 brings 5,
  // and 25 > 25 ends the list. An empty page or a missing total ends it too.
  return { options, hasMore: options.length > 0 && (total ?? 0) > offset + options.length };
}

type GroupVisibilityValues = Pick<WidgetConfigValues, "groupVisibilityType" | "groupVisibility">;

/** A group that cannot be read, or is gone, stays under its id: else saving would show the widget to everyone. */
export async function fromGroupVisibility(text: string | null | undefined): Promise<GroupVisibilityValues> {
  // `readGroup` catches its own failures, so one unreadable group does not reject the whole list.
  // The order of the ids is kept.
  const groupVisibility = await Promise.all(BlockVisibility.parseIDs(text).map(readGroup));
  return { groupVisibilityType: groupVisibility.length > 0 ? "selected" : "all", groupVisibility };
}

async function readGroup(id: Id): Promise<GroupOption> {
  try {
    return toGroupOption(await api.getGroup(id));
  } catch {
    return { id, label: id };
  }
}

/**
 * Options `a` and `b` become "a,b". An empty list gives "", while null or undefined gives
 * undefined.
 */
export const joinIds = <Key extends string = "id">(
  items: readonly Partial<Record<Key, string>>[] | null | undefined,
  key = "id" as Key,
): string | undefined => items?.map((item) => item[key]).join(",");
