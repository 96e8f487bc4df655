/** The choices of the signed-in user. They show at once, and are saved together when no more of them follow. */
import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from "react";
import { inTime } from "../../../core/api/inTime";
import type { NotificationSettings } from "../../../core/api/records";
import { i18n } from "../../../core/i18n/i18n";
import { ActivityTracker } from "../../../core/reporting/ActivityTracker";
import { authMgr } from "../../../core/session/authMgr";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { Growl } from "../../../ui-kit/growl/Growl";
import { saveSettings } from "../saveSettings";
import type { Channel } from "./getSections";

/** By section and channel: "posts.push". */
type Choices = Record<string, boolean>;

const pause = 500;

const readStored = () => authMgr.getNotificationSettings();

function subscribe(onChange: () => void): () => void {
  authMgr.on("notificationSettingsChanged", onChange);
  return () => void authMgr.off("notificationSettingsChanged", onChange);
}

export function useNotificationSettings() {
  const stored = useSyncExternalStore(subscribe, readStored);
  /** What the server has not taken yet. */
  const [choices, setChoices] = useState<Choices>({});
  const settings = applyChoices(stored, choices);

  const save = async (sent: Choices) => {
    try {
      await sendChoices(sent);
      new Growl(i18n.get("settings.notifications.change"), { type: "success" });
    } catch (error) {
      defaultOnError(error);
    }
    // Whatever came of it, the stored record tells. Newer choices are still to be sent.
    const isNewer = ([name, isOn]: [string, boolean]) => isOn !== sent[name];
    setChoices((now) => Object.fromEntries(Object.entries(now).filter(isNewer)));
  };
  useLater(choices, save);

  const toggle = (section: string, channel: Channel, isOn: boolean) => {
    ActivityTracker.trackActivity("NOTIFICATIONS_SETTINGS_UPDATED", {
      type: "notifications",
      source: "user menu settings",
      notificationContent: section,
      notificationType: channel,
      notificationSettingStatus: isOn ? "enabled" : "disabled",
    });
    setChoices((others) => ({ ...others, [`${section}.${channel}`]: isOn }));
  };
  return { settings, toggle };
}

let previous: Promise<unknown> = Promise.resolve();

/** Each time all settings are sent, so the next ones wait for the answer to those before. */
export function sendChoices(choices: Choices): Promise<unknown> {
  const answer = previous.then(() =>
    inTime(saveSettings({ notificationSettings: applyChoices(readStored(), choices) })),
  );
  previous = answer.catch(() => undefined);
  return answer;
}

function applyChoices(stored: NotificationSettings = {}, choices: Choices): NotificationSettings {
  const settings = { ...stored };
  for (const [name, isOn] of Object.entries(choices)) {
    const [section = "", channel = ""] = name.split(".");
    settings[section] = { ...settings[section], [channel]: isOn };
  }
  return settings;
}

/** Saves what has not changed for a moment. Whoever leaves or reloads the page sooner has chosen all the same. */
function useLater(choices: Choices, save: (choices: Choices) => Promise<void>): void {
  const waiting = useRef<Choices>(undefined);
  const saveNow = useEffectEvent(save);
  useEffect(() => {
    if (Object.keys(choices).length === 0) return undefined;
    waiting.current = choices;
    const timer = setTimeout(() => {
      waiting.current = undefined;
      void saveNow(choices);
    }, pause);
    return () => clearTimeout(timer);
  }, [choices]);
  useEffect(() => {
    const leave = () => {
      if (waiting.current) void sendChoices(waiting.current).catch(defaultOnError);
      waiting.current = undefined;
    };
    // Nobody hears the answer to an earlier call any more.
    const leaveDocument = () => {
      previous = Promise.resolve();
      leave();
    };
    window.addEventListener("pagehide", leaveDocument);
    return () => {
      window.removeEventListener("pagehide", leaveDocument);
      leave();
    };
  }, []);
}
