/** Of what people want to hear at once, and how. */
import type { ReactNode } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { razo } from "../../../core/razo";
import { EmptyState } from "../../../ui-kit/layout/EmptyState";
import { SwitchRow } from "../../SwitchRow";
import { getSections, type NotificationSection } from "./getSections";
import { useNotificationSettings } from "./useNotificationSettings";
import { SettingsSubPage } from "../../../navigation/frame/SettingsSubPage";

class NotificationSettingsPage extends SettingsSubPage {
  /**
   * Makes the function reachable on the page object too, which is registered as a module at the
   * end.
   */
  getSections = getSections;

  constructor() {
    super("settings-notifications", "settings.notifications.title");
  }

  protected renderSettings(): ReactNode {
    // Asked anew on each render, so changed plugins or flags show the next time the page renders.
    return <Sections sections={getSections()} />;
  }
}

function Sections({ sections }: { sections: NotificationSection[] }): ReactNode {
  const t = useTranslate();
  // Called before the early return, since hooks must run on each render, even when there are no
  // sections.
  const { settings, toggle } = useNotificationSettings();
  if (sections.length === 0) {
    return (
      <div className="section-card">
        <EmptyState icon="ring" text={t("settings.notifications.blankslate")} />
      </div>
    );
  }
  // The section's id is part of the translation keys, the class name and the key under which the
  // choice is stored, so a new id needs its texts as well. A channel with nothing stored counts as
  // off, because the status must be exactly `true`.
  return sections.map(({ id, toggles }) => (
    <section key={id} className={`section-card notifications-${id}`} data-section-id={id}>
      <h2 className="section-title">{t(`settings.notifications.${id}.title`)}</h2>
      <p className="section-text">{t(`settings.notifications.${id}.description`)}</p>
      <ul className="list-rows">
        {toggles.map((channel) => (
          <SwitchRow
            key={channel}
            className={`toggle-${channel}`}
            title={t(`settings.notifications.toggle.${channel}`)}
            label={t(`settings.notifications.label.${id}.${channel}`)}
            status={settings[id]?.[channel] === true}
            onToggle={(isOn) => toggle(id, channel, isOn)}
          />
        ))}
      </ul>
    </section>
  ));
}

export const notificationSettingsPage = new NotificationSettingsPage();

// Registers the same instance that is exported, not a second page.
razo.setModule("yq.ui.settings.notifications", notificationSettingsPage);
