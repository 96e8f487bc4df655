/*
 * Lets a user replace the password, after checking the three entries on the spot. The inputs keep
 * their own values and are read through refs; React's state holds just whether there is text,
 * whether a save runs and the last problem. A submit goes through findProblem, then
 * changePassword, which sends the request and turns a refused login into a problem of the old
 * password. Local and server failures both end in `tell`, which shows them and focuses the field
 * if one is named.
 */
import { type FormEvent, type ReactNode, type Ref, useId, useRef, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { api } from "../../core/api/api";
import type { ServerException } from "../../core/api/ServerException";
import { authMgr } from "../../core/session/authMgr";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { errorText, toErrorRecord } from "../../ui-kit/errors/errorText";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import { whileSaving } from "../../ui-kit/form-kit/whileSaving";
import { Growl } from "../../ui-kit/growl/Growl";

type Name = "current_password" | "new_password" | "confirm_new_password";
type Problem = Partial<ServerException> & { name?: Name };

export function ChangePasswordForm(): ReactNode {
  const t = useTranslate();
  const current = useRef<HTMLInputElement>(null);
  const next = useRef<HTMLInputElement>(null);
  const confirmation = useRef<HTMLInputElement>(null);
  const [hasText, setHasText] = useState(false);
  const [isLoading, setLoading] = useState(false);
  const [problem, setProblem] = useState<Problem>();
  // The order of the keys counts: `submit` takes the values apart by position, as old, new and
  // repeated password.
  const inputs = { current_password: current, new_password: next, confirm_new_password: confirmation };

  // A problem without a name, such as a lost connection, goes to defaultOnError alone: no field is
  // marked and the focus is not moved.
  const tell = (found: Problem) => {
    setProblem(found);
    defaultOnError(found);
    if (found.name) AccessibilityHelper.attemptFocus(inputs[found.name].current);
  };

  const submit = async (event: FormEvent<HTMLElement>) => {
    event.preventDefault();
    const form = event.currentTarget;
    // Enter or a second press while a save runs must not send the change twice.
    if (isLoading) return;
    const [oldPassword = "", password = "", repeated = ""] = Object.values(inputs).map(
      ({ current: input }) => input?.value,
    );
    const wrong = findProblem(oldPassword, password, repeated);
    if (wrong) {
      tell(wrong);
      return;
    }
    setProblem(undefined);
    setLoading(true);
    // Also when the answer comes late: from then on, the old password is the wrong one.
    const finish = () => {
      new Growl(t("settings-password.done"), { type: "success" });
      for (const { current: input } of Object.values(inputs)) if (input) input.value = "";
      // Emptying the inputs by code fires no `input` event, so the form's own handler would leave
      // `data-unsaved` set.
      setHasText(false);
    };
    try {
      await whileSaving(form, changePassword(oldPassword, password).then(finish));
    } catch (error) {
      tell(toErrorRecord(error));
    } finally {
      setLoading(false);
    }
  };

  // Called as a function, not used as a component: a component defined anew with each render would
  // mount its input anew and lose the typed text.
  const field = (name: Name, ref: Ref<HTMLInputElement>, label: string, hint?: string) => (
    <PasswordField
      {...{ name, ref, label, hint }}
      error={problem?.name === name ? errorText(problem) : undefined}
      onInput={() => setProblem(undefined)}
    />
  );
  return (
    <section className="section-card">
      <h2 className="section-title">{t("settings-password.title")}</h2>
      <form
        aria-label={t("settings-password.title")}
        noValidate
        data-unsaved={hasText || undefined}
        onInput={() => setHasText(Object.values(inputs).some(({ current: input }) => input?.value))}
        onSubmit={submit}
      >
        {/* Password managers ask whose password it is. */}
        <input type="text" autoComplete="username" value={accountName()} readOnly hidden />
        <div className="form-fields">
          {field(
            "current_password",
            current,
            t("settings-password.placeholder.old-password"),
            t("settings-password.reset-hint"),
          )}
          {field("new_password", next, t("settings-password.placeholder1"))}
          {field("confirm_new_password", confirmation, t("settings-password.placeholder2"))}
        </div>
        <div className="form-buttons">
          <button type="submit" className="positive" aria-busy={isLoading}>
            {t(isLoading ? "settings-password.loading" : "settings-password.submit")}
          </button>
        </div>
      </form>
    </section>
  );
}

const oldPasswordIsWrong: Problem = { name: "current_password", type: "old-password-wrong" };

async function changePassword(oldPassword: string, password: string): Promise<void> {
  try {
    await api.updateCredentials({ oldPassword, password });
  } catch (error) {
    // The one that is to be replaced was not the right one.
    throw toErrorRecord(error).type === "LoginFailedException" ? oldPasswordIsWrong : error;
  }
}

/**
 * Returns the first problem in the order of the fields, or undefined if the request may go out.
 * "a", "b" and "c" stop at the repetition, as "b" is not "c"; with no old password the other two
 * are not looked at.
 */
function findProblem(oldPassword: string, password: string, repeated: string): Problem | undefined {
  if (!oldPassword) return { name: "current_password", type: "signup.old-password-input" };
  if (!password) return { name: "new_password", type: "signup.password-input" };
  if (password !== repeated) return { name: "confirm_new_password", type: "signup.password-confirm-input" };
  return undefined;
}

/**
 * Falls back from the user name to the primary address, and to an empty text without a user.
 */
function accountName(): string {
  const { userName, emails } = authMgr.getUser() ?? {};
  return userName ?? emails?.primary ?? "";
}

interface PasswordFieldProps {
  name: Name;
  label: string;
  hint?: string;
  error?: string;
  onInput: () => void;
  ref: Ref<HTMLInputElement>;
}

/**
 * The name serves as the input's id, which ties the label to it, so two of these forms cannot
 * share a page.
 */
function PasswordField({ name, label, hint, error, onInput, ref }: PasswordFieldProps): ReactNode {
  const noteID = useId();
  // An error takes the place of the hint under the same id, so `aria-describedby` points to
  // whichever is shown; with neither, the attribute is left off.
  const note = error ?? hint;
  return (
    <div>
      <label className="form-label" htmlFor={name}>
        {label}
      </label>
      <input
        ref={ref}
        id={name}
        type="password"
        autoComplete={name === "current_password" ? "current-password" : "new-password"}
        aria-invalid={Boolean(error)}
        aria-describedby={note && noteID}
        onInput={onInput}
      />
      {note && (
        <p id={noteID} className={error ? "form-error" : "form-hint"}>
          {note}
        </p>
      )}
    </div>
  );
}
