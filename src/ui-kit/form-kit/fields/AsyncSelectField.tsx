/*
 * Ties a select that loads its options page by page to a field of the form. The field's hook
 * supplies the value and its setter, and the paging hook turns the loader into props for the
 * select. Props are layered: defaults first, then the caller's settings, then paging and the
 * field's state, which win.
 */
import type { ReactNode } from "react";
import type { GroupBase } from "react-select";
import { AsyncPaginate, type AsyncPaginateProps } from "react-select-async-paginate";
import { FieldFrame } from "../FieldFrame";
import { applySelectDefaults } from "../selects/applySelectDefaults";
import { useConfigField } from "../useConfigField";
import { configSelectStyles } from "./configSelectStyles";
import { type OptionLoader, usePagedOptions } from "./usePagedOptions";

type SelectSettings<Option> = Partial<AsyncPaginateProps<Option, GroupBase<Option>, unknown, false>>;

/**
 * The settings left out are either managed by the form and the paging or, like the loading
 * message, taken in a simpler form.
 */
export interface AsyncSelectFieldProps<Option> extends Omit<
  SelectSettings<Option>,
  "loadOptions" | "noOptionsMessage" | "value" | "onChange" | "loadingMessage"
> {
  name: string;
  loadOptions: OptionLoader<Option>;
  loadingMessage?: string;
  /**
   * Withholds all of the frame's props, not just a single one.
   */
  hideErrorMessage?: boolean;
}

/** One record out of many. */
export function AsyncSelectField<Option>(props: AsyncSelectFieldProps<Option>): ReactNode {
  const { loadOptions, loadingMessage, hideErrorMessage, ...settings } = props;
  // The value may be missing. It is handed on as null then, because react-select takes undefined
  // to mean that it should keep the choice itself.
  const { value, setValue, touch, inputProps, frameProps } = useConfigField<Option | null>(props.name, props);
  const paging = usePagedOptions(loadOptions);
  return (
    <FieldFrame {...(hideErrorMessage ? undefined : frameProps)}>
      <AsyncPaginate<Option, GroupBase<Option>, unknown>
        onBlur={touch}
        {...applySelectDefaults<SelectSettings<Option>>({
          styles: configSelectStyles,
          ...(loadingMessage && { loadingMessage: () => loadingMessage }),
          ...settings,
        })}
        {...paging}
        inputId={inputProps.id}
        aria-label={inputProps["aria-label"]}
        aria-invalid={inputProps["aria-invalid"]}
        value={value ?? null}
        onChange={(option) => setValue(option)}
      />
    </FieldFrame>
  );
}
