/** The last step of a sign-up: the newcomer chooses groups, while the session is not yet the app's own. */
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { api } from "../../core/api/api";
import type { SessionInfo } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { setBtnLoading } from "../../ui-kit/dom/buttonState";
import { createElement } from "../../ui-kit/dom/createElement";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { plainText } from "../../ui-kit/html/sanitize";
import { inTime } from "../../core/api/inTime";
import { startAnew } from "../frame/startAnew";
import type { GroupManager } from "../groups/GroupManager";
import { leaveGroupsToUser } from "../groups/leaveGroupsToUser";

/** A reload in the middle of the step starts the app with the session, and without asking for groups again. */
export async function beginGroupStep(session: SessionInfo): Promise<void> {
  // In both of these cases the "no_discover" mark is not set.
  const startsAsUsual = FlagMgr.has(FeatureFlag.PREVIEW_SIGNIN_REWORK) || session.app?.onboarding;
  if (!startsAsUsual) PrefixedStorage.setItem("no_discover", true);
  // Stored before the wait below, so that a reload during it already finds the session.
  PrefixedStorage.setItem("sessionInfo", session);
  await leaveGroupsToUser(session);
}

/**
 * The manager can outlive one showing of the step, so a widget from an earlier call is disposed of
 * before a new one is requested.
 */
export function createGroupStep(groupManager: GroupManager, session: SessionInfo): HTMLElement {
  if (groupManager.widget) groupManager.dispose();
  const element = groupManager.getWidget(true);
  const isRework = FlagMgr.has(FeatureFlag.PREVIEW_SIGNIN_REWORK);
  element.classList.add("signin-form");
  // The second argument sets or removes the class to match the flag, whatever the element carried
  // before.
  element.classList.toggle("signin-flow", isRework);
  element.prepend(
    ...(isRework ? textElement("h3", "signup.groups.headline") : []),
    ...textElement("p", "signup.groups.hint", "hint"),
  );
  element.append(createFinishButton(session));
  return element;
}

/**
 * Returns a list of one element or none, so that callers can spread it and an empty text leaves no
 * empty element behind.
 */
function textElement(tag: string, key: string, className = ""): HTMLElement[] {
  const text = plainText(i18n.get(key)).trim();
  if (!text) return [];
  const element = document.createElement(tag);
  element.className = className;
  element.textContent = text;
  return [element];
}

/**
 * The handler keeps the sessionID from here, so a second click after a failure can ask again
 * although the temporary session info has been reset by then.
 */
function createFinishButton({ sessionID }: SessionInfo): HTMLElement {
  const button = createElement("button", "action-login positive", i18n.get("signup.groups.submit"));
  button.addEventListener("click", async () => {
    setBtnLoading(button, true);
    authMgr.resetTemporarySessionInfo();
    try {
      // The session is fetched anew and handed on only once it is known to have a user.
      const session = await inTime(
        api.discover({ sessionID, skipToken: true }, { sessionProcessing: false }),
      );
      // Ends up in the catch below, like a failed or late request, so the app is not started
      // without a user.
      if (!session.user) throw { type: "NotAuthenticatedException" };
      // The answer is spread last: a sessionID of its own replaces the one that was sent.
      api.obtainSessionInfo({ sessionID, ...session });
      await startAnew();
    } catch (error) {
      defaultOnError(error);
    }
    // Reached after success and failure alike, since the catch does not throw again; after an
    // error the button can be used once more.
    setBtnLoading(button, false);
  });
  return button;
}
