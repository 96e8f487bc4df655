/** Reads what was typed into one of the server's views. */
import { i18n } from "../../core/i18n/i18n";
import { checkField } from "../fields/checkField";
import { showProblem } from "../frame/showProblem";
import type { ShownView } from "./ShownView";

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
