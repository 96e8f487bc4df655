/** The controls of the settings below a post. */
import { type ReactNode, useId } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { Enabled } from "../../core/api/records";
import { highlight } from "../../ui-kit/dom/highlight";
import { Switch } from "../../ui-kit/switch/Switch";
import { isLink, type OptionKind, type SettingsSections, type ShareType } from "./PostSettings";
import "./toolbar.css";

type NotificationChannel = "push" | "email";

export interface ToolbarViewProps {
  settings: SettingsSections;
  notifications: NotificationChannel[];
  isChannelPublished: boolean;
  options: OptionKind[];
  shareTypes: ShareType[];
  onNotify: (name: NotificationChannel, isOn: boolean) => void;
  onOption: (field: keyof Enabled, isOn: boolean) => void;
  onShareType: (type: ShareType) => void;
  onShareURL: (url: string) => void;
}

export function ToolbarView(props: ToolbarViewProps): ReactNode {
  const { settings, notifications, isChannelPublished, options, onNotify, onOption } = props;
  const t = useTranslate();
  return (
    <>
      {notifications.length > 0 && (
        <section className="toolbar-widget">
          <h3>{t("editor.toolbar.notifications.title")}</h3>
          {!isChannelPublished && <p>{t("editor.notification.unpublished.channel")}</p>}
          {notifications.map((name) => (
            <SettingRow
              key={name}
              title={t(`editor.toolbar.notifications.${name}`)}
              description={t(`editor.toolbar.notifications.${name}.tooltip`)}
              status={settings.notifications?.[name]}
              disabled={!isChannelPublished}
              onToggle={(isOn) => onNotify(name, isOn)}
            />
          ))}
        </section>
      )}
      {options.length > 0 && (
        <section className="toolbar-widget">
          <h3>{t("editor.toolbar.options.title")}</h3>
          {options.map(({ name, field }) => (
            <SettingRow
              key={name}
              title={t(`editor.toolbar.${name}.title`)}
              description={t(`editor.toolbar.${name}.description`)}
              status={settings.options[field]}
              onToggle={(isOn) => onOption(field, isOn)}
            >
              {name === "sharing" && settings.options.sharingEnabled && <ShareChoice {...props} />}
            </SettingRow>
          ))}
        </section>
      )}
    </>
  );
}

interface SettingRowProps {
  title: string;
  description: string;
  status?: boolean;
  disabled?: boolean;
  onToggle: (isOn: boolean) => void;
  children?: ReactNode;
}

function SettingRow({ title, description, children, ...control }: SettingRowProps): ReactNode {
  return (
    <div className="option-wrapper">
      <div className="option-text">
        {title}
        <small>{description}</small>
      </div>
      <Switch label={title} touchActiveState updateViaProps {...control} />
      {children}
    </div>
  );
}

function ShareChoice({ settings, shareTypes, onShareType, onShareURL }: ToolbarViewProps): ReactNode {
  const t = useTranslate();
  const name = useId();
  const { type: chosen, url } = settings.sharing;
  return (
    <div className="share-options">
      {shareTypes.map((type) => (
        <label key={type}>
          <input type="radio" name={name} checked={type === chosen} onChange={() => onShareType(type)} />
          {t(`editor.toolbar.sharing.${type}`)}
        </label>
      ))}
      {chosen === "url" && (
        <input
          type="url"
          className="share-url"
          aria-label={t("editor.toolbar.sharing.url")}
          placeholder={t("editor.toolbar.sharing.url.placeholder")}
          value={url}
          onChange={({ target }) => onShareURL(target.value)}
          onBlur={({ target }) => {
            if (!isLink(target.value)) highlight(target);
          }}
        />
      )}
    </div>
  );
}
