/** When a post comes out and goes again, who is told of it, and the button that makes it so. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { dateIsPast, formatDate } from "../../ui-kit/date/formatDate";
import {
  type EditedPost,
  getNotificationChannels,
  isReached,
  type SettingsProps,
} from "../toolbar/PostSettings";
import { keepInOrder, type Schedule, timeText, withTimeOf } from "../toolbar/schedule";
import type { ToolbarHost } from "../toolbar/ToolbarHost";
import { NotificationSwitches, SettingRow } from "../toolbar/ToolbarView";
import { CalendarView } from "./Calendar";
import { ToolbarBox } from "./ToolbarBox";

interface PublicationBoxProps extends SettingsProps {
  host: ToolbarHost;
  onSubmit: (button: EventTarget) => void;
}

/**
 * A post without a publication date gets two switches that edit settings.scheduling through
 * onChange; one that has a date shows its dates as text only. The button passes its own element to
 * onSubmit, and the action worked out here chooses nothing but its label.
 */
export function PublicationBox(props: PublicationBoxProps): ReactNode {
  const { post, settings, onChange, onSubmit } = props;
  const t = useTranslate();
  const { published, unpublished } = post;
  const { scheduling = {} } = settings;
  // Only the changed end is passed in. It is laid over the present schedule, so an explicit
  // undefined clears that end, and the pair then goes through keepInOrder before it is stored.
  const schedule = (changed: Schedule) =>
    onChange({ scheduling: keepInOrder({ ...scheduling, ...changed }) });
  // A moment that is reached takes the plain text, one still ahead the text under the same key
  // with ".scheduled" added.
  const tell = (key: string, moment: string) =>
    t(`editor.toolbar.scheduling.${key}${isReached(moment) ? "" : ".scheduled"}`, formatDate(moment));
  const action = getSubmitAction(post, scheduling);
  return (
    <ToolbarBox title="editor.toolbar.publication.title">
      {published ? (
        <>
          <p>{tell("published", published)}</p>
          <p>
            {unpublished
              ? tell("unpublished", unpublished)
              : t("editor.toolbar.scheduling.unpublished.nodate")}
          </p>
        </>
      ) : (
        <>
          <Moment kind="publish" moment={scheduling.publish} onChange={(publish) => schedule({ publish })} />
          <Moment
            kind="unpublish"
            moment={scheduling.unpublish}
            earliest={scheduling.publish}
            onChange={(unpublish) => schedule({ unpublish })}
          />
        </>
      )}
      {getNotificationChannels(post).length > 0 && <Notifications {...props} />}
      <button
        type="button"
        className={`submit ${published ? "light negative action-unpublish" : "positive action-publish"}`}
        onClick={({ currentTarget }) => onSubmit(currentTarget)}
      >
        {t(`editor.toolbar.publication.action.${action}`)}
        {!published && <Notice post={post} settings={settings} />}
      </button>
    </ToolbarBox>
  );
}

type SubmitAction = "publish" | "schedule" | "unpublish" | "unschedule";

/**
 * The publish moment of the settings counts only while the post has no publication date; after
 * that the post's own dates decide. Out since yesterday with no end gives "unpublish"; out since
 * yesterday with an end next week gives "unschedule", and so does a publication set for tomorrow.
 */
function getSubmitAction({ published, unpublished }: EditedPost, { publish }: Schedule): SubmitAction {
  if (!published) return publish ? "schedule" : "publish";
  // An end that has already passed does not count as a plan, so such a post falls back to the test
  // of its publication date.
  const endsLater = unpublished !== undefined && !dateIsPast(unpublished);
  return endsLater || !isReached(published) ? "unschedule" : "unpublish";
}

/** Who will be told, or was; a post that is out can be told of once more. */
function Notifications(props: PublicationBoxProps): ReactNode {
  const { post, host } = props;
  const t = useTranslate();
  // Before publication the choice is still open, so the switches are shown.
  if (!post.published) return <NotificationSwitches {...props} />;
  if (isReached(post.published)) {
    // While the channel itself is not published, a hint takes the place of the button for telling
    // readers again.
    if (!post.channel?.published) return <p>{t("editor.notification.unpublished.channel")}</p>;
    return (
      <button type="button" className="light" onClick={() => host._showPushOptions?.(true)}>
        {t("editor.notification.resend")}
      </button>
    );
  }
  // Here the post has a date that is not reached yet: the channels stored with it are named, but
  // can't be changed from this box.
  const kind = kindOf(post.notificationChannels ?? []);
  return <p>{t(`editor.toolbar.notifications.set.${kind || "none"}`)}</p>;
}

/**
 * Gives the last part of a text key: no name gives an empty string, one name gives that name, two
 * or more give "both".
 */
const kindOf = (names: string[]): string => (names.length > 1 ? "both" : (names[0] ?? ""));

/** What the button says of the readers. */
function Notice({ post, settings }: Pick<SettingsProps, "post" | "settings">): ReactNode {
  const t = useTranslate();
  const { notifications = {}, scheduling } = settings;
  // A channel counts only if it is available for this post and also switched on in the settings; a
  // switch left on for an unavailable channel is ignored.
  const kind = kindOf(getNotificationChannels(post).filter((name) => notifications[name]));
  // The button promises nothing when nobody is to be told or when the channel is not published.
  if (!kind || !post.channel?.published) return null;
  // Without a planned moment the date stays undefined and the notice is given an empty text in its
  // place.
  const date = scheduling?.publish && formatDate(scheduling.publish, { includeTime: false });
  const at = date ? t("editor.toolbar.publication.action.notice.at", date) : "";
  return <small>{t(`editor.toolbar.publication.action.notice.${kind}`, at)}</small>;
}

interface MomentProps {
  kind: "publish" | "unpublish";
  moment?: Date;
  earliest?: Date;
  onChange: (moment?: Date) => void;
}

/**
 * Whether there is a moment is the state of the switch: turning it on starts with the present
 * time, turning it off reports undefined, which also hides the calendar and the time field.
 */
function Moment({ kind, moment, earliest, onChange }: MomentProps): ReactNode {
  const t = useTranslate();
  // Taken once when the row first appears, so the lower bound given to the calendar stays the same
  // Date from one render to the next. It applies only where no earliest moment is passed.
  const [today] = useState(() => new Date());
  return (
    <SettingRow
      title={t(`editor.toolbar.scheduling.${kind === "publish" ? "publication" : "unpublication"}.title`)}
      description={t(
        `editor.toolbar.scheduling.${kind}.title${moment ? ".active.planned" : ""}`,
        formatDate(moment),
      )}
      status={moment !== undefined}
      onToggle={(isOn) => onChange(isOn ? new Date() : undefined)}
    >
      {moment && (
        <div className={`moment-panel plan-${kind}`}>
          <CalendarView
            date={moment}
            minDate={earliest ?? today}
            onSelect={(day) => onChange(withTimeOf(day, moment))}
          />
          <label>
            {t("editor.toolbar.scheduling.time")}
            <TimeInput moment={moment} onChange={onChange} />
          </label>
        </div>
      )}
    </SettingRow>
  );
}

/** What is typed counts once it is left, as it may be moved then. */
function TimeInput({ moment, onChange }: { moment: Date; onChange: (moment: Date) => void }): ReactNode {
  // Undefined means that nobody is typing and the field shows the time of moment. Half-typed text
  // stays here and does not touch the schedule.
  const [typed, setTyped] = useState<string>();
  return (
    <input
      type="time"
      value={typed ?? timeText(moment)}
      onChange={({ target }) => setTyped(target.value)}
      onBlur={() => {
        // Passing through the field without typing must not report a change.
        if (typed === undefined) return;
        // Back to showing moment, so that a time which was moved to keep the schedule in order
        // appears as it really is.
        setTyped(undefined);
        // The day is only there to make a complete date that can be parsed; without a zone it is
        // read as local time. A field that was emptied counts as midnight.
        onChange(withTimeOf(moment, new Date(`2000-01-01T${typed || "00:00"}`)));
      }}
    />
  );
}
