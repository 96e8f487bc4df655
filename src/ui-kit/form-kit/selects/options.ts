/*
 * Lets callers treat grouped and plain options alike, by flattening the groups before searching
 * for a value.
 */
import type { GroupBase, OptionsOrGroups } from "react-select";

export interface SelectOption<Value = unknown> {
  value: Value;
  label: string;
}

/** The options of all groups in one list; nothing for no list. */
export function flattenOptions<Option>(
  options: OptionsOrGroups<Option, GroupBase<Option>> | undefined,
): readonly Option[] | undefined {
  // The first entry decides for the whole list, so groups and plain options must not be mixed. An
  // empty list counts as plain.
  const isGrouped = typeof options?.[0] === "object" && options[0] !== null && "options" in options[0];
  if (!isGrouped) return options as readonly Option[] | undefined;
  return (options as GroupBase<Option>[]).flatMap((group) => group.options);
}

export function findOptionByValue<Option extends SelectOption>(
  options: OptionsOrGroups<Option, GroupBase<Option>> | undefined,
  value: unknown,
): Option | undefined {
  // Compares strictly: 1 does not find "1", and an object is found only by the same reference.
  return flattenOptions(options)?.find((option) => option.value === value);
}
