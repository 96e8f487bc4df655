/*
 * Lets users choose several groups from options that are loaded page by page, and shows the chosen
 * ones above the search. The form holds the value; the select and the list of results are both fed
 * from it. A change in either is meant to end in the one handler given to useSelectResultList,
 * which writes the form first and tells the caller afterwards.
 */
import type { ReactNode } from "react";
import { type ActionMeta, type GroupBase, type MultiValue } from "react-select";
import { AsyncPaginate } from "react-select-async-paginate";
import { FieldFrame } from "../FieldFrame";
import { Icon } from "../../icons/Icon";
import { applySelectDefaults } from "../selects/applySelectDefaults";
import { OptionLabel, getPortalComponents, useSelectResultList } from "../selects/resultList";
import { selectStyles } from "../selects/selectStyles";
import { useConfigField } from "../useConfigField";
import type { GroupOption } from "../WidgetConfigSchema";
import { configSelectStyles } from "./configSelectStyles";
import { type OptionLoader, usePagedOptions } from "./usePagedOptions";

export interface GroupsSelectFieldProps {
  name: string;
  loadOptions: OptionLoader<GroupOption>;
  placeholder?: string;
  "aria-label"?: string;
  /**
   * An empty text counts as none, and the select then keeps its default message.
   */
  loadingMessage?: string;
  noOptionsMessage?: string;
  /** Called once the field has its new value. */
  onChange?: (groups: GroupOption[], change: ActionMeta<GroupOption>) => void;
}

/** Several groups, listed above the field in which they are searched. */
export function GroupsSelectField(props: GroupsSelectFieldProps): ReactNode {
  const { loadOptions, loadingMessage, noOptionsMessage, placeholder, onChange } = props;
  const { value, setValue, touch, inputProps, frameProps } = useConfigField<readonly GroupOption[]>(
    props.name,
    props,
  );
  // After a failed load the select shows the failure text instead of noOptionsMessage, so an error
  // does not look like an empty result.
  const paging = usePagedOptions(loadOptions, noOptionsMessage);
  const list = useSelectResultList({
    value,
    getComponents: getPortalComponents,
    // The form and the caller each get an array of their own, so a caller that sorts or extends
    // its copy does not alter the stored value.
    onChange: (groups: MultiValue<GroupOption>, change: ActionMeta<GroupOption>) => {
      setValue([...groups]);
      onChange?.([...groups], change);
    },
  });
  return (
    <FieldFrame {...frameProps}>
      {list.resultListElement}
      <AsyncPaginate<GroupOption, GroupBase<GroupOption>, unknown, true>
        {...applySelectDefaults({
          placeholder,
          styles: { ...configSelectStyles, ...selectStyles },
          components: list.components,
          ...(loadingMessage && { loadingMessage: () => loadingMessage }),
        })}
        {...paging}
        inputId={inputProps.id}
        aria-label={inputProps["aria-label"]}
        aria-invalid={inputProps["aria-invalid"]}
        isMulti
        isClearable={false}
        backspaceRemovesValue={false}
        getOptionValue={({ id }) => id}
        formatOptionLabel={({ label }) => (
          <span css={{ display: "flex", gap: 8, alignItems: "center", minWidth: 0 }}>
            <Icon name="group" />
            <OptionLabel title={label}>{label}</OptionLabel>
          </span>
        )}
        value={value}
        onChange={list.onChangeCallback}
        onBlur={touch}
      />
    </FieldFrame>
  );
}
