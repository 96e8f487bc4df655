import { type ReactNode, useId } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { highlight } from "../../ui-kit/dom/highlight";
import { Switch } from "../../ui-kit/switch/Switch";
import type { OptionKind, ShareType } from "./PostSettings";
import { isLink, type Toolbar } from "./Toolbar";
import "./toolbar.css";

interface ToolbarViewProps {
  toolbar: Toolbar;
  notifications: readonly ("push" | "email")[];
  isChannelPublished: boolean;
  kinds: OptionKind[];
  onChange: () => void;
}

export function ToolbarView(props: ToolbarViewProps): ReactNode {
  const { toolbar, notifications, isChannelPublished, kinds, onChange } = props;
  const t = useTranslate();
  const { settings } = toolbar;
  return (
    <>
      {notifications.length > 0 && (
        <section className="toolbar-widget publication">
          <h3>{t("editor.toolbar.notifications.title")}</h3>
          {!isChannelPublished && <p>{t("editor.notification.unpublished.channel")}</p>}
          {notifications.map((name) => (
            <SettingRow
              key={name}
              title={t(`editor.toolbar.notifications.${name}`)}
              description={t(`editor.toolbar.notifications.${name}.tooltip`)}
              status={settings.notifications?.[name]}
              disabled={!isChannelPublished}
              onToggle={(isOn) => {
                settings.notifications = { ...settings.notifications, [name]: isOn };
              }}
            />
          ))}
        </section>
      )}
      {kinds.length > 0 && (
        <section className="toolbar-widget options">
          <h3>{t("editor.toolbar.options.title")}</h3>
          {kinds.map(({ name, field }) => (
            <SettingRow
              key={name}
              title={t(`editor.toolbar.${name}.title`)}
              description={t(`editor.toolbar.${name}.description`)}
              status={settings.options[field]}
              onToggle={(isOn) => {
                settings.options[field] = isOn;
                onChange();
              }}
            >
              {name === "sharing" && settings.options.sharingEnabled && <ShareChoice toolbar={toolbar} />}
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
      <Switch label={title} touchActiveState {...control} />
      {children}
    </div>
  );
}

function ShareChoice({ toolbar }: { toolbar: Toolbar }): ReactNode {
  const t = useTranslate();
  const name = useId();
  const { sharing } = toolbar.settings;
  const { channel, source } = toolbar.installation;
  const types: ShareType[] = ["url"];
  if (channel?.visibleInPublicArea) types.unshift("direct");
  if (source?.type === "feed") types.unshift("source");
  return (
    <div className="share-options">
      {types.map((type) => (
        <label key={type}>
          <input
            type="radio"
            name={name}
            checked={sharing.type === type}
            onChange={() => toolbar.chooseShareType(type)}
          />
          {t(`editor.toolbar.sharing.${type}`)}
        </label>
      ))}
      {sharing.type === "url" && (
        <input
          type="url"
          className="share-url"
          aria-label={t("editor.toolbar.sharing.url")}
          placeholder={t("editor.toolbar.sharing.url.placeholder")}
          defaultValue={sharing.url}
          onChange={({ target }) => {
            sharing.url = target.value.trim();
          }}
          onBlur={({ target }) => {
            if (!isLink(sharing.url)) highlight(target);
          }}
        />
      )}
    </div>
  );
}
