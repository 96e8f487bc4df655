/** The forms in which editors set up widgets and blocks. Each comes with the dialog that shows it. */
import type { ConfigFormDirectory } from "../content/config/configForms";

export const configForms: Partial<ConfigFormDirectory> = {
  ButtonWidgetConfig: async () => (await import("./button/ButtonWidgetConfig")).ButtonWidgetConfig,
  StaticContentWidgetConfig: async () =>
    (await import("./static-content/StaticContentWidgetConfig")).StaticContentWidgetConfig,
};
