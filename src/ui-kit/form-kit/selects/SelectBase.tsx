/** The kit's selects of one option: `SelectBase` deals in the options' values, `RichSelect` in whole options. */
import { type ReactNode, type Ref, useState } from "react";
import Select, { type GroupBase, type Props, type SelectInstance } from "react-select";
import { applySelectDefaults } from "./applySelectDefaults";
import { type SelectOption, findOptionByValue, flattenOptions } from "./options";
import type { KitSelectProps } from "./selectStyles";

export interface RichSelectProps<Option>
  extends Partial<Omit<Props<Option, false, GroupBase<Option>>, "onChange">>, KitSelectProps {
  /** Nothing when the select was cleared. */
  onChange?: (option: Option | null) => void;
  /** As long as nothing is chosen, the first option counts as chosen. */
  preselectFirstOption?: boolean;
  /** The inner select, for callers that answer keys of their own. */
  selectRef?: Ref<SelectInstance<Option, false>>;
}

export function RichSelect<Option>(props: RichSelectProps<Option>): ReactNode {
  const { value, defaultValue = null, onChange, preselectFirstOption, selectRef, ...rest } = props;
  const [ownChoice, setOwnChoice] = useState(defaultValue);
  const chosen = value === undefined ? ownChoice : value;
  const firstOption = preselectFirstOption ? flattenOptions(rest.options)?.[0] : undefined;
  return (
    <Select<Option>
      ref={selectRef}
      {...applySelectDefaults(rest)}
      value={chosen ?? firstOption ?? null}
      onChange={(option) => {
        setOwnChoice(option);
        onChange?.(option);
      }}
    />
  );
}

export interface SelectBaseProps<Option extends SelectOption> extends Omit<
  RichSelectProps<Option>,
  "value" | "defaultValue" | "onChange"
> {
  value?: Option["value"] | null;
  defaultValue?: Option["value"] | null;
  onChange?: (value: Option["value"] | undefined) => void;
}

export function SelectBase<Option extends SelectOption>(props: SelectBaseProps<Option>): ReactNode {
  const { value, defaultValue, onChange, ...rest } = props;
  const [ownValue, setOwnValue] = useState(defaultValue);
  return (
    <RichSelect<Option>
      {...rest}
      value={findOptionByValue(rest.options, value === undefined ? ownValue : value) ?? null}
      onChange={(option) => {
        setOwnValue(option?.value);
        onChange?.(option?.value);
      }}
    />
  );
}
