/**
 * Reports errors that no code has handled, and those that code hands over, as the usage event "ERROR". The
 * maker's own people on a test system see them in a dialog, too.
 */
import { App } from "../config/App";
import { showAlert } from "../failures/userNotices";
import { navigationMgr } from "../page/navigationMgr";
import { yq } from "../yq";

/** Who works on the app: by the domain of the e-mail address, or by a partner's word in it or in the tenant's slug. */
const internalDomains = ["quillmere.example"];
const partnerWord = "quillmere-partner";
const testerAddresses = /^(test|demo)[\w.+-]*@/i;

class ErrorReporter {
  isRegistered = false;

  /** Listens for the window's errors, once. */
  register = (): void => {
    if (this.isRegistered) return;
    this.isRegistered = true;
    window.onerror = (...problem) => void this.handleWindowErrors(...problem);
    window.addEventListener("unhandledrejection", (event) => void this.handleWindowErrors(event));
  };

  /** Never fails. */
  handleError = (error: unknown): Promise<void> => {
    const { message, fileName, lineNumber, columnNumber } = (error ?? {}) as Partial<FirefoxError>;
    return this.handleWindowErrors(message, fileName, lineNumber, columnNumber, error);
  };

  /** Reports only what has a text as message, its own or that of the event. Never fails. */
  handleWindowErrors = async (
    problem: unknown,
    file?: string,
    line?: number,
    column?: number,
    error?: unknown,
  ): Promise<void> => {
    const message = typeof problem === "string" ? problem : (problem as ErrorEvent | undefined)?.message;
    if (typeof message !== "string") return;
    const showErrorAsDialog = await isForDevelopers().catch(() => false);
    const record = {
      errorID: message,
      errorFile: file,
      errorLine: line,
      errorColumn: column,
      errorStack: stackLines(error),
      errorIsPublic: App.isPublic,
      errorPathName: location.pathname,
      errorCommitHash: App.commitHash,
      errorActiveDialogs: Object.keys(yq._dialogs).length,
      showErrorAsDialog,
      ...(await onboarding()),
      ...navigation(),
    };
    await Promise.allSettled([send(record), showErrorAsDialog && showDialog(message, file, line, column)]);
  };
}

interface FirefoxError extends Error {
  fileName: string;
  lineNumber: number;
  columnNumber: number;
}

/** Without the page's origin, which is the same in every line. */
function stackLines(error: unknown): string[] {
  const stack = (error as Error | null | undefined)?.stack;
  return stack ? stack.replaceAll(location.origin, "").split("\n") : [];
}

const sessionHolder = async () => (await import("../session/authMgr")).authMgr;

async function isForDevelopers(): Promise<boolean> {
  const authMgr = await sessionHolder();
  const address = (authMgr.getPrimaryEmailAddress() ?? "").toLowerCase();
  const isInternal =
    internalDomains.some((domain) => address.includes(`@${domain}`)) ||
    address.includes(`@${partnerWord}`) ||
    Boolean(authMgr.getBranch()?.slug?.includes(partnerWord));
  return isInternal && !testerAddresses.test(address) && !App.isProduction;
}

async function onboarding(): Promise<{ errorHasOnboardingConfig?: boolean }> {
  try {
    return { errorHasOnboardingConfig: (await sessionHolder()).hasOnboardingConfig() };
  } catch {
    return {};
  }
}

function navigation(): Record<string, unknown> {
  const manager = navigationMgr();
  if (!manager) return { errorNavHistory: "" };
  return {
    errorNavHistory: manager.history.map(({ id }) => id || "unknown").join(" > "),
    errorHasQuickNav: manager.hasQuickNav,
    errorHasSidebar: manager.hasSidebar,
    errorIsLoggedIn: manager.isLoggedIn,
  };
}

async function send(record: object): Promise<void> {
  const { ActivityTracker } = await import("./ActivityTracker");
  ActivityTracker.trackActivity("ERROR", record);
}

async function showDialog(message: string, file?: string, line?: number, column?: number): Promise<void> {
  const { i18n } = await import("../i18n/i18n");
  const fileName = file?.split("/").pop();
  const place = fileName ? [fileName, line, column].filter(Boolean).join(":") : "";
  const content = document.createElement("p");
  content.append(message, document.createElement("br"), place);
  await showAlert(i18n.get("error.client.headline"), content);
}

export const ClientErrorHandler = new ErrorReporter();
