import type { ReactNode } from "react";
import { ConfigInputOption, type ConfigInputOptionProps } from "../../ui-kit/form-kit/ConfigInputOption";
import { CheckboxField, type CheckboxFieldProps } from "../../ui-kit/form-kit/fields/CheckboxField";

export interface SwitchRowProps extends CheckboxFieldProps, Pick<ConfigInputOptionProps, "hint"> {
  label: string;
  /** What the switch brings with it. */
  children?: ReactNode;
}

/** A row with one switch, which is called like its row. */
export function SwitchRow({ label, hint, children, ...field }: SwitchRowProps): ReactNode {
  return (
    <ConfigInputOption label={label} hint={hint} disabled={field.disabled} wrapContent>
      <CheckboxField ariaLabel={label} {...field} />
      {children}
    </ConfigInputOption>
  );
}
