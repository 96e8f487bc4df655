/** The forms in which editors set up widgets and blocks. Each comes with the dialog that shows it. */
import type { ConfigFormDirectory } from "../content/config/configForms";

/**
 * Each entry is a function that imports its form when called, so a page loads the code of a form
 * only once it is needed; later calls get the module already loaded. The directory is partial, so
 * whoever looks up a name must be ready to find nothing.
 */
export const configForms: Partial<ConfigFormDirectory> = {
  // The path stays a literal in each entry, because bundlers need that to split off a separate
  // chunk.
  AccordionWidgetConfig: async () =>
    (await import("./accordion/AccordionWidgetConfig")).AccordionWidgetConfig,
  ButtonWidgetConfig: async () => (await import("./button/ButtonWidgetConfig")).ButtonWidgetConfig,
  FileListWidgetConfig: async () => (await import("./file-list/FileListWidgetConfig")).FileListWidgetConfig,
  HeroImageWidgetConfig: async () =>
    (await import("./hero-image/HeroImageWidgetConfig")).HeroImageWidgetConfig,
  LinkListWidgetConfig: async () => (await import("./links/LinkListWidgetConfig")).LinkListWidgetConfig,
  LinkTilesWidgetConfig: async () => (await import("./links/LinkTilesWidgetConfig")).LinkTilesWidgetConfig,
  PortfolioWidgetConfig: async () =>
    (await import("./portfolio/PortfolioWidgetConfig")).PortfolioWidgetConfig,
  SchemaConfigForm: async () => (await import("./schema-form/SchemaConfigForm")).SchemaConfigForm,
  SectionWidgetConfig: async () => (await import("./section/SectionWidgetConfig")).SectionWidgetConfig,
  StaticContentWidgetConfig: async () =>
    (await import("./static-content/StaticContentWidgetConfig")).StaticContentWidgetConfig,
};
