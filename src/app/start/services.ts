/** What runs from the configuration on until the session is known. One file of the build holds it. */
export { initializeI18n } from "../../core/i18n/i18n";
export { ClientErrorHandler } from "../../core/reporting/ClientErrorHandler";
export { authMgr } from "../../core/session/authMgr";
import "../interruptions/errorMgr";
import "./namespace";
export { bootstrap } from "./Bootstrap";
export { translateStartPage } from "./translateStartPage";
