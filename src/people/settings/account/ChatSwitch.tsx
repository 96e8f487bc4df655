/** Lets people leave the chat, which is asked once more, and come back. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { authMgr } from "../../../core/session/authMgr";
import { Growl } from "../../../ui-kit/growl/Growl";
import { Icon } from "../../../ui-kit/icons/Icon";
import { ConfirmDialog } from "../../../ui-kit/modal/ConfirmDialog";
import { SwitchRow } from "../../SwitchRow";
import { saveSettings } from "../saveSettings";
import { useStoredSwitch } from "./useStoredSwitch";

export function ChatSwitch(): ReactNode {
  const t = useTranslate();
  // Seeded from the stored record and renewed after a successful save. Where the flag is off,
  // somebody who comes back therefore sees the row until the save is through; then `hasLeft` turns
  // false and the row goes.
  const [hasLeft, setHasLeft] = useState(authMgr.isChatOptOut());
  const [isOn, change] = useStoredSwitch(
    () => !authMgr.isChatOptOut(),
    async (next) => {
      // The switch and the stored field are opposites: switching on (`next` true) stores
      // `chatOptOut: false`. If this rejects, the message and `setHasLeft` are skipped, and
      // `useStoredSwitch` reports the error and reads the stored value back.
      await saveSettings({ chatOptOut: !next });
      new Growl(t("settings.account.chat.update"), { type: "success" });
      setHasLeft(authMgr.isChatOptOut());
    },
  );
  const [isAsking, setAsking] = useState(false);
  // Where nobody can leave the chat, those who have left it can still come back.
  const isOffered = FlagMgr.has(FeatureFlag.CHAT_OPT_OUT) || hasLeft;
  // Comes after the hooks, which React needs to run in the same order on each render.
  if (!authMgr.hasPlugin("chat") || !isOffered) return null;

  const text = (key: string) => t(`settings.account.chat.deactivate.${key}`);
  return (
    <>
      <SwitchRow
        className="toggle-push"
        start={<Icon name="discussion" />}
        title={t("settings.account.chat.activate")}
        status={isOn}
        onToggle={(next) => (next ? void change(true) : setAsking(true))}
      />
      <ConfirmDialog
        title={text("title")}
        description={text("text")}
        confirmButtonTitle={text("disable")}
        cancelButtonTitle={text("cancel")}
        isShown={isAsking}
        onSubmit={() => {
          // Asking has not touched `isOn`, so cancelling has nothing to undo. The switch moves off
          // here, when `change` shows the choice before saving it.
          setAsking(false);
          return change(false);
        }}
        onClose={() => setAsking(false)}
      />
    </>
  );
}
