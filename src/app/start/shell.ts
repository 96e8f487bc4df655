/** What the first screen is made of. One file of the build holds it, which comes while the session is looked for. */
export { contentBlockRegistry } from "../../content/blocks/ContentBlockRegistry";
export { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
export { injectIconFont } from "../../ui-kit/icons/injectIconFont";
export { hideGlobalSpinner } from "../../ui-kit/spinner/globalSpinner";
export { initClientTheme } from "../../ui-kit/theme/clientTheme";
export { applySafeAreaInsets, applyTheming } from "../../ui-kit/theme/theming";
import "../../navigation/NavigationMgr";
import "../routes/contentRoutes";
