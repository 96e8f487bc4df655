import type { ReactNode } from "react";
import { type CommonConfigProps, WidgetConfigForm } from "../../ui-kit/form-kit/config-form/WidgetConfigForm";
import type { WidgetConfigValues } from "../../ui-kit/form-kit/WidgetConfigSchema";

/** A section's columns are edited in place: its dialog has the general settings only. */
export function SectionWidgetConfig(props: CommonConfigProps<WidgetConfigValues>): ReactNode {
  return <WidgetConfigForm {...props} heading="Section settings" block="section-widget-config" />;
}
