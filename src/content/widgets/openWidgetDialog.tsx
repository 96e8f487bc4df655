/** The dialog in which editors set up a widget: its form, with the texts and values that all of them share. */
import { ThemeProvider } from "@emotion/react";
import type { ReactNode } from "react";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import type { WidgetConfigValues } from "../../ui-kit/form-kit/WidgetConfigSchema";
import { ConfigI18nProvider } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { decodeHTML, encodeHTML } from "../../ui-kit/html/sanitize";
import { LoadedContent } from "../../ui-kit/modal/lateContent";
import { WidgetConfigModal } from "../../ui-kit/modal/WidgetConfigModal";
import { getEnhancedTheme } from "../../ui-kit/theme/themeInfo";
import {
  type CommonConfigProps,
  type ConfigMessageKeys,
  commonConfigProps,
  configMessages,
} from "../config/commonConfig";
import {
  fromDeviceVisibility,
  fromGroupVisibility,
  joinIds,
  toDeviceVisibility,
} from "../config/WidgetVisibilityValues";
import type { WidgetValues } from "./manager/LegacyWidget";

type InitialValues<Values> = Omit<Values, "widgetTitle" | "deviceVisibility" | "groupVisibility"> &
  WidgetConfigValues;

/** The form's values for those of a widget; nothing for a new one. Its own values pass through. */
export async function prepareInitialValues<Values extends WidgetValues>(
  values?: Values,
): Promise<InitialValues<Values> | undefined> {
  if (!values) return undefined;
  const { deviceVisibility, groupVisibility, widgetTitle, ...own } = values;
  return {
    ...own,
    widgetTitle: widgetTitle && decodeHTML(widgetTitle),
    ...fromDeviceVisibility(deviceVisibility),
    ...(await fromGroupVisibility(groupVisibility)),
  };
}

/** The widget's values for what a form has submitted. A stored widget seen by everyone does not have to say so. */
export function toWidgetValues(form: WidgetConfigValues, stored?: WidgetValues): WidgetValues {
  const nothing = (value?: string) => (stored && value === undefined ? undefined : "");
  return {
    // Stored as markup.
    widgetTitle: encodeHTML(form.widgetTitle ?? ""),
    deviceVisibility: toDeviceVisibility(form) || nothing(stored?.deviceVisibility),
    groupVisibility: joinIds(form.groupVisibility) || nothing(stored?.groupVisibility),
  };
}

interface WidgetDialog<FormValues> {
  messages: ConfigMessageKeys;
  /** Of a new widget, nothing. */
  loadValues: () => Promise<Partial<FormValues> | undefined>;
  /** The form, with the properties that all forms take. */
  renderForm: (common: CommonConfigProps<FormValues>) => ReactNode;
  /** The dialog has closed already. */
  onSubmit: (values: FormValues, isChanged: boolean) => void;
  onAfterClose?: () => void;
}

export function openWidgetDialog<FormValues>(dialog: WidgetDialog<FormValues>): void {
  const host = document.createElement("div");
  document.body.append(host);
  const remove = () => {
    // The modal is still closing.
    queueMicrotask(() => unmountSafely(host));
    host.remove();
    dialog.onAfterClose?.();
  };
  const form = (close: () => void) => {
    const onSubmit = (values: FormValues, isChanged: boolean) => {
      close();
      dialog.onSubmit(values, isChanged);
    };
    const common = { ...commonConfigProps(), onSubmit, onCancel: close };
    return (
      <LoadedContent load={dialog.loadValues} close={close}>
        {(initialValues) => dialog.renderForm({ ...common, initialValues })}
      </LoadedContent>
    );
  };
  renderInto(
    host,
    <ConfigI18nProvider messages={configMessages(dialog.messages)}>
      <ThemeProvider theme={getEnhancedTheme()}>
        <WidgetConfigModal render={form} onAfterClose={remove} />
      </ThemeProvider>
    </ConfigI18nProvider>,
  );
}
