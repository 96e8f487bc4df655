/** Sends a form: checks what was typed, asks for the terms where they are due, and tells what went wrong. */
import { isInputRequiredException, isPasswordRequiredException } from "../../core/api/ServerException";
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { setBtnLoading } from "../../ui-kit/dom/buttonState";
import { toErrorRecord } from "../../ui-kit/errors/errorText";
import { checkField } from "../fields/checkField";
import { clearProblem, showProblem } from "../frame/showProblem";
import type { LoginView, Values } from "./LoginView";

interface Surroundings {
  /** True when the user accepts the terms, or there are none to accept. */
  acceptTerms: () => Promise<boolean>;
  /** The server lets the user go on only with a new password. */
  askForPassword: () => void;
}

export async function submitView(
  view: LoginView,
  { acceptTerms, askForPassword }: Surroundings,
): Promise<void> {
  const { submission } = view;
  if (!submission || !readValues(view)) return;
  if (submission.asksForTerms && !(await acceptTerms())) return;
  const values = readValues(view);
  if (!values) return;

  clearProblem();
  const button = view.primaryButton;
  setBtnLoading(button, true, i18n.get(submission.loading));
  try {
    await submission.send(values);
  } catch (error) {
    if (isPasswordRequiredException(error)) {
      authMgr.applyTemporarySessionInfo(error);
      askForPassword();
    } else showFailure(view, values, error);
  } finally {
    setBtnLoading(button, false);
  }
}

/** Nothing, once the user has been told which field to look at. */
function readValues(view: LoginView): Values | undefined {
  const values: Values = {};
  for (const [name, { type, isRequired, emptyNotice }] of Object.entries(view.description.fields ?? {})) {
    const typed = view.value(name) ?? "";
    const { value, isWrong, notice } = checkField({ type, value: typed, isRequired, emptyNotice });
    if (isWrong) {
      showProblem(notice && i18n.get(notice), [view.group(name)]);
      return undefined;
    }
    values[name] = value ?? undefined;
  }
  return values;
}

function showFailure(view: LoginView, values: Values, error: unknown): void {
  if (error instanceof Error) reportError(error);
  const failure = toErrorRecord(error);
  // The form for the profile follows by itself; who has declined the terms knows why nothing follows.
  if (isInputRequiredException(error) || failure.type === "req-abort-by-user") return;
  const { fields = [], ...wording } = view.submission?.blame?.(values)[failure.type ?? ""] ?? {};
  showProblem(
    { ...failure, ...wording },
    fields.map((name) => view.group(name)),
  );
}
