import type { ReactNode } from "react";
import type { GroupBase } from "react-select";
import AsyncSelect, { type AsyncProps } from "react-select/async";
import { applySelectDefaults } from "./applySelectDefaults";

/** Asks for its options as soon as it is shown, and again for each search. */
export function AsyncSelectBase<
  Option,
  IsMulti extends boolean = false,
  Group extends GroupBase<Option> = GroupBase<Option>,
>(props: Partial<AsyncProps<Option, IsMulti, Group>>): ReactNode {
  return (
    <AsyncSelect<Option, IsMulti, Group>
      defaultOptions
      cacheOptions={false}
      {...applySelectDefaults(props)}
    />
  );
}
