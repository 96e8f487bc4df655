/** Reads what was typed into one of the server's views, and says which fields a failure is about. */
import type { ServerException } from "../../core/api/ServerException";
import { i18n } from "../../core/i18n/i18n";
import { checkField } from "../fields/checkField";
import { showProblem } from "../frame/showProblem";
import type { ShownView } from "./ShownView";
import { isEmailField } from "./signInViews";

export type Submission = Record<string, string | null>;

/** Nothing, once the user has been told which field to look at. */
export function readValues({ fields }: ShownView): Submission | undefined {
  const values: Submission = {};
  for (const [id, field] of Object.entries(fields)) {
    const isRequired = field.required === true;
    const type = field.field?.type ?? "text";
    const isSecret = field.getWidget()?.classList.contains("with-reveal-icon");
    const { value, isWrong, notice } = checkField({
      // The server judges an address that nobody has to give.
      type: type === "email" && !isRequired ? "text" : type,
      value: field.getValue().trim() && field.getValue(),
      isRequired,
      emptyNotice: isSecret ? "error.new-signin.secret-input" : "error.MissingParameterException",
      emailNotice: "error.new-signin.email-input",
    });
    if (isWrong) {
      showProblem(notice && i18n.get(notice), [field.getWidget()]);
      return undefined;
    }
    if (value !== null) values[id] = value;
    else if (id === "emails/primary") values[id] = null;
  }
  return values;
}

const isCode = (id: string) => id === "recoveryCode" || id === "secret";
const isCompany = (id: string) => id === "slug" || id === "companySlug";

/** Which fields are to be looked at, by the type of the failure. */
const blamed: Record<string, (id: string) => boolean> = {
  LoginFailedException: () => true,
  InvalidVerificationCodeException: isCode,
  BranchDoesNotExistException: isCompany,
  UnknownDomainException: isEmailField,
  UserAlreadyExistsException: isEmailField,
  MailAddressAlreadyKnownException: isEmailField,
  InvalidMailAddressException: isEmailField,
};

export function showFailure(view: ShownView, failure: Partial<ServerException>): void {
  const { type = "", extended } = failure;
  const isBlamed = blamed[type] ?? ((id: string) => id === extended?.parameterName);
  const fields = Object.entries(view.fields).filter(([id]) => isBlamed(id));
  const input = failure.input ?? fields[0]?.[1].getValue();
  showProblem(
    { ...failure, input },
    fields.map(([, field]) => field.getWidget()),
  );
}
