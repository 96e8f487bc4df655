/** What all configuration forms share: the settings that every widget has, and when a field shows its error. */
import { type FormikState, getIn } from "formik";
import { type AnyObjectSchema, array, boolean, mixed, object, string } from "yup";

export const GroupVisibilityType = { ALL: "all", SELECTED: "selected" } as const;
export type GroupVisibilityType = (typeof GroupVisibilityType)[keyof typeof GroupVisibilityType];

export interface GroupOption {
  id: string;
  label: string;
}

export interface WidgetConfigValues {
  /** Stands above the widget. */
  widgetTitle?: string;
  webVisibility: boolean;
  mobileVisibility: boolean;
  /** The groups that see the widget; empty for everybody. */
  groupVisibility: GroupOption[];
  groupVisibilityType: GroupVisibilityType;
}

export const commonConfigSchema: AnyObjectSchema = object({
  widgetTitle: string(),
  webVisibility: boolean(),
  mobileVisibility: boolean(),
  groupVisibility: array(),
  groupVisibilityType: mixed<GroupVisibilityType>().oneOf(Object.values(GroupVisibilityType)),
});

export function getCommonInitialValues<Values extends object>(values: Values): Values & WidgetConfigValues {
  const { groupVisibility } = values as Partial<WidgetConfigValues>;
  const hasGroups = Array.isArray(groupVisibility) && groupVisibility.length > 0;
  return {
    webVisibility: true,
    mobileVisibility: true,
    groupVisibility: [],
    ...values,
    groupVisibilityType: hasGroups ? GroupVisibilityType.SELECTED : GroupVisibilityType.ALL,
  };
}

type FormState = Pick<FormikState<unknown>, "touched" | "errors" | "submitCount">;

/**
 * An error shows once the field was left or a submit was tried. `name` may be a path of names and list indexes;
 * `textOnly`: errors of the parts of a compound field do not count.
 */
export function hasFieldError(form: FormState, name: string, textOnly = false): boolean {
  const error: unknown = getIn(form.errors, name);
  const isDue = Boolean(getIn(form.touched, name)) || form.submitCount > 0;
  return isDue && (textOnly ? typeof error === "string" : Boolean(error));
}

export const hasNestedFieldError = (form: FormState, path: string): boolean => hasFieldError(form, path);
