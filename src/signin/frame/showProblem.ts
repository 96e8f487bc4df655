/** Tells the user what is wrong with a sign-in form, and marks the fields that it is about. */
import type { ServerException } from "../../core/api/ServerException";
import { App } from "../../core/config/App";
import { createElement } from "../../ui-kit/dom/createElement";
import { highlight } from "../../ui-kit/dom/highlight";
import { errorText } from "../../ui-kit/errors/errorText";
import { blur } from "../../ui-kit/focus/inputFocus";
import { Growl } from "../../ui-kit/growl/Growl";

let notice: HTMLElement | undefined;
let reason: HTMLElement | undefined;

/** A new attempt begins: what was wrong with the former one no longer counts. */
export function clearProblem(): void {
  notice?.remove();
  notice = undefined;
  reason?.remove();
  reason = undefined;
}

/** What to do next. Like a problem, it no longer counts with the next attempt. */
export function showHint(text: string): void {
  clearProblem();
  notice = new Growl(text, { type: "warning" });
}

/** The notice goes after a while. Below the fields, its text stays until one of them is changed. */
function keepReason(text: string, groups: (HTMLElement | undefined)[]): void {
  const inputs = groups.flatMap((group) => group?.querySelector("input") ?? []);
  const element = createElement("p", "field-problem");
  element.id = "field-problem";
  element.textContent = text;
  groups.at(-1)?.after(element);
  reason = element;
  const forget = () => {
    element.remove();
    for (const input of inputs) {
      input.removeAttribute("aria-describedby");
      input.removeEventListener("input", forget);
    }
  };
  for (const input of inputs) {
    input.setAttribute("aria-describedby", element.id);
    input.addEventListener("input", forget);
  }
}

/** A text is a message; a record names one by its type. `fields` are the groups around the inputs. */
export function showProblem(
  problem?: string | Partial<ServerException>,
  fields: (HTMLElement | undefined)[] = [],
): void {
  clearProblem();
  if (problem) notice = new Growl(problem, { type: "error" });
  if (fields.length === 0) return;
  if (problem) keepReason(typeof problem === "string" ? problem : errorText(problem), fields);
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
