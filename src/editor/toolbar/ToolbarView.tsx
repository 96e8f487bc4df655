/** The controls of the settings below a post, as the client shows them. */
import { type ReactNode, useId } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { highlight } from "../../ui-kit/dom/highlight";
import { Switch } from "../../ui-kit/switch/Switch";
import {
  chooseShareType,
  getAllowedOptions,
  getNotificationChannels,
  getShareTypes,
  isLink,
  type SettingsProps,
} from "./PostSettings";
import "./toolbar.css";

/**
 * Holds no state: each control passes its changed section to onChange, and new props bring the
 * result back. The notifications appear only if the settings have that section.
 */
export function ToolbarView(props: SettingsProps): ReactNode {
  const t = useTranslate();
  return (
    <>
      {props.settings.notifications && (
        <section className="toolbar-widget publication">
          <h3>{t("editor.toolbar.notifications.title")}</h3>
          <NotificationSwitches {...props} />
        </section>
      )}
      <OptionSettings {...props} />
    </>
  );
}

/**
 * Each switch passes the whole section on with one value replaced, since onChange does not merge
 * within a section. Moving email on beside push gives both as true.
 */
export function NotificationSwitches({ post, settings, onChange }: SettingsProps): ReactNode {
  const t = useTranslate();
  // Until the channel is published, the switches show their state but cannot be moved, and a line
  // above says why.
  const isChannelPublished = Boolean(post.channel?.published);
  const { notifications } = settings;
  return (
    <>
      {!isChannelPublished && <p>{t("editor.notification.unpublished.channel")}</p>}
      {getNotificationChannels(post).map((name) => (
        <SettingRow
          key={name}
          title={t(`editor.toolbar.notifications.${name}`)}
          description={t(`editor.toolbar.notifications.${name}.tooltip`)}
          status={notifications?.[name]}
          disabled={!isChannelPublished}
          onToggle={(isOn) => onChange({ notifications: { ...notifications, [name]: isOn } })}
        />
      ))}
    </>
  );
}

/** What readers may do with the post. */
export function OptionSettings(props: SettingsProps & { children?: ReactNode }): ReactNode {
  // children are further rows from the caller, drawn after the options in the same section.
  const { post, settings, onChange, children } = props;
  const t = useTranslate();
  const allowed = getAllowedOptions(post);
  // Rows from the caller keep the section alive even if the channel allows none of the options.
  if (allowed.length === 0 && !children) return null;
  return (
    <section className="toolbar-widget options">
      <h3>{t("editor.toolbar.options.title")}</h3>
      {allowed.map(({ name, className = name, field }) => (
        <SettingRow
          key={name}
          className={className}
          title={t(`editor.toolbar.${name}.title`)}
          description={t(`editor.toolbar.${name}.description`)}
          status={settings.options[field]}
          onToggle={(isOn) => onChange({ options: { ...settings.options, [field]: isOn } })}
        >
          {name === "sharing" && settings.options.sharingEnabled && <ShareChoice {...props} />}
        </SettingRow>
      ))}
      {children}
    </section>
  );
}

interface SettingRowProps {
  className?: string;
  title: string;
  description: string;
  /**
   * Passed on to the switch together with disabled and onToggle; undefined for an option the
   * settings do not hold.
   */
  status?: boolean;
  disabled?: boolean;
  onToggle: (isOn: boolean) => void;
  children?: ReactNode;
}

export function SettingRow(props: SettingRowProps): ReactNode {
  // What is not taken out here goes to the switch as it is. A new prop meant for the row itself
  // has to be named in this line, or it ends up there.
  const { className = "", title, description, children, ...control } = props;
  return (
    <div className={`option-wrapper item with-switch ${className}`}>
      <div className="option-text">
        {title}
        <small>{description}</small>
      </div>
      <Switch label={title} touchActiveState updateViaProps {...control} />
      {children}
    </div>
  );
}

/**
 * Shown inside the sharing row while that option is on. chooseShareType() keeps a typed link in
 * oldURL: going from url to direct puts the post's own address into url, and going back restores
 * what was typed.
 */
function ShareChoice({ post, settings, onChange }: SettingsProps): ReactNode {
  const t = useTranslate();
  // Ties the radio buttons into one group. A fixed name would join them with those of a second
  // toolbar on the same page.
  const name = useId();
  const { sharing } = settings;
  return (
    <div className="share-options">
      {getShareTypes(post).map((type) => (
        <label key={type} className={`share-option type-${type}`}>
          <input
            type="radio"
            name={name}
            checked={type === sharing.type}
            onChange={() => onChange({ sharing: chooseShareType(post, sharing, type) })}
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
          value={sharing.url}
          onChange={({ target }) => onChange({ sharing: { ...sharing, url: target.value.trim() } })}
          onBlur={({ target }) => {
            // Only a hint on leaving the field: the text stays in the settings, and
            // checkRequiredInputs() is what refuses it.
            if (!isLink(target.value)) highlight(target);
          }}
        />
      )}
    </div>
  );
}
