import type { RJSFSchema, UiSchema } from "@rjsf/utils";
import type { EnhancedTheme } from "../../../ui-kit/theme/themeInfo";

/** The form that is drawn from an external block's own schema. */
export interface SchemaConfigFormProps {
  label: string;
  title: string;
  deviceVisibility: string;
  /** Group ids, joined by commas. */
  groupVisibilityOnlyIf: string;
  schema?: RJSFSchema;
  uiSchema?: UiSchema;
  /** The block's own values; absent for a new one. */
  widgetAttributes?: Record<string, unknown>;
  theme: EnhancedTheme;
  /** Gets "widget-title", "device-visibility", "group-visibility-onlyif" and the block's own values. */
  onSubmit: (values: Record<string, unknown>) => void;
  onClose: () => void;
}
