/** What a link from a mail or an invitation can ask of the sign-in page: fill in a form, and send it. */
import { App } from "../../core/config/App";
import { decodeURLText } from "../../core/common/decodeURLText";
import type { LoginView } from "./LoginView";

/** As they stand in the address, percent-encoded. */
export type StartParameters = Record<string, string | undefined>;

interface StartAction {
  view: string;
  /** Parameters without which there is nothing to fill in. */
  needs: string[];
  /** Parameters by the field that takes them. */
  fields: Record<string, string>;
  /** The form is sent when these parameters are there. */
  sendsWith: () => string[];
}

const actions: Record<string, StartAction> = {
  "verify-email": {
    view: "signup_email_verify",
    needs: ["email"],
    fields: { email: "email", code: "code" },
    sendsWith: () => ["code"],
  },
  "use-invitation": {
    view: "signup_code",
    needs: [],
    // An app that is built for one company knows which.
    get fields(): Record<string, string> {
      return App.isWhitelabelApp ? { code: "code" } : { handle: "company", code: "code" };
    },
    sendsWith: () => (App.isWhitelabelApp ? ["code"] : ["code", "company"]),
  },
  signin: {
    view: "signin",
    needs: ["identifier", "password"],
    fields: { identifier: "identifier", secret: "password" },
    sendsWith: () => [],
  },
};

const findAction = ({ action = "" }: StartParameters) =>
  Object.hasOwn(actions, action) ? actions[action] : undefined;

/** Whether the page has the form for it, and the address what the form needs. */
export function acceptsAction(parameters: StartParameters, views: Record<string, LoginView>): boolean {
  const action = findAction(parameters);
  return Boolean(action && views[action.view] && action.needs.every((name) => name in parameters));
}

/** Call it with an action that was accepted. */
export function applyAction(
  parameters: StartParameters,
  views: Record<string, LoginView>,
  showView: (name: string) => void,
): void {
  const action = findAction(parameters);
  const view = action && views[action.view];
  if (!view) return;
  showView(action.view);
  for (const [field, name] of Object.entries(action.fields)) {
    const text = parameters[name];
    if (text === undefined) continue;
    view.setReadonly(field, false);
    // "true" stands for a parameter without a value.
    view.setValue(field, text === "true" ? "" : decodeURLText(text));
  }
  if (action.sendsWith().every((name) => parameters[name] !== undefined)) view.submitAction?.();
}
