/** Tells the user what is wrong with a sign-in form, and marks the fields that it is about. */
import type { ServerException } from "../../core/api/ServerException";
import { App } from "../../core/config/App";
import { highlight } from "../../ui-kit/dom/highlight";
import { blur } from "../../ui-kit/focus/inputFocus";
import { Growl } from "../../ui-kit/growl/Growl";

let notice: HTMLElement | undefined;

/** A new attempt begins: what was wrong with the former one no longer counts. */
export function clearProblem(): void {
  notice?.remove();
  notice = undefined;
}

/** A text is a message; a record names one by its type. `fields` are the groups around the inputs. */
export function showProblem(
  problem?: string | Partial<ServerException>,
  fields: (HTMLElement | undefined)[] = [],
): void {
  clearProblem();
  if (problem) notice = new Growl(problem, { type: "error" });
  if (fields.length === 0) return;
  // The keyboard of iOS would cover the notice.
  if (App.isIOS) blur();
  requestAnimationFrame(() => {
    fields.forEach(highlight);
    if (App.isMobile) return;
    const inputs = fields.map((field) => field?.querySelector("input"));
    // Of a name and a password, the password is typed anew.
    (inputs.find((input) => input?.matches(".with-reveal-icon *")) ?? inputs[0])?.select();
  });
}
