/**
 * The page `/kit` of the development server: every component of the kit in every state, in the colours of
 * several tenants. A section is a file `*.kit.tsx` anywhere below `src` that exports a `title` and, as default, a
 * component; it lives beside what it shows.
 */
import { photoViewer } from "../core/page/photoViewer";
import { PhotoViewer } from "../ui-kit/media/photo-viewer/PhotoViewer";
import { createRoot } from "react-dom/client";
import { setI18nAdapter } from "../core/adapters/i18n";
import { i18n, initializeI18n } from "../core/i18n/i18n";
import { AccessibilityHelper } from "../ui-kit/focus/AccessibilityHelper";
import { contentBlockRegistry } from "../content/blocks/ContentBlockRegistry";
import { initClientTheme } from "../ui-kit/theme/clientTheme";
import { KitPage } from "./KitPage";
import { showTenant } from "./tenants";

await initializeI18n();
const { locale } = i18n.getClientLanguage();
setI18nAdapter({
  locale,
  useInformalTranslations: false,
  get: (key, ...values) => i18n.get(key, values),
});
photoViewer.show = async (...photos) => new PhotoViewer(...photos);
showTenant(new URLSearchParams(location.search).get("tenant"));
initClientTheme();
await contentBlockRegistry.initialize();
AccessibilityHelper.setupGlobalListeners();
createRoot(document.getElementById("wrapper") as HTMLElement).render(<KitPage />);
