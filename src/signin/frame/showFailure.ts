/** Says which fields a refusal of the server is about. */
import type { ServerException } from "../../core/api/ServerException";
import { isEmailField } from "../fields/checkField";
import type { FloatingLabelField } from "../fields/FloatingLabelField";
import { showProblem } from "./showProblem";

const isCode = (id: string) => id === "recoveryCode" || id === "secret";
const isCompany = (id: string) => id === "slug" || id === "companySlug";

/** By the type of the failure. */
const blamed: Record<string, (id: string) => boolean> = {
  // A refused login marks every field of the form, because the type alone does not say which entry
  // was wrong.
  LoginFailedException: () => true,
  InvalidVerificationCodeException: isCode,
  BranchDoesNotExistException: isCompany,
  UnknownDomainException: isEmailField,
  UserAlreadyExistsException: isEmailField,
  MailAddressAlreadyKnownException: isEmailField,
  InvalidMailAddressException: isEmailField,
};

/** `fields`: those of the form, by their parameters. */
export function showFailure(
  fields: Record<string, FloatingLabelField>,
  failure: Partial<ServerException>,
): void {
  const { type = "", extended } = failure;
  // A type that the table lacks is matched by the parameter name in the failure. Without such a
  // name no field is marked, and showProblem gives just the notice.
  const isBlamed = blamed[type] ?? ((id: string) => id === extended?.parameterName);
  const wrong = Object.entries(fields).flatMap(([id, field]) => (isBlamed(id) ? [field] : []));
  // The failure's own input wins; otherwise the first marked field lends its value, in the order
  // of `fields`.
  showProblem(
    { ...failure, input: failure.input ?? wrong[0]?.getValue() },
    wrong.map((field) => field.getWidget()),
  );
}
