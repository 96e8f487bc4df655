/** When a post comes out and goes again, and the button that makes it so. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { dateIsPast, formatDate } from "../../ui-kit/date/formatDate";
import { Switch } from "../../ui-kit/switch/Switch";
import { type EditedPost, publicationMargin } from "../toolbar/PostSettings";
import { CalendarView } from "./Calendar";
import type { SubmitAction } from "./ToolbarHost";
import { type Schedule, timeText, withTimeOf } from "./schedule";
import { ToolbarBox } from "./ToolbarBox";

interface PublicationBoxProps {
  post: EditedPost;
  schedule: Schedule;
  /** "push", "email", "push, email" or nothing. */
  notifications: string;
  action: SubmitAction;
  onChange: (schedule: Schedule) => void;
  onSubmit: (button: EventTarget) => void;
}

export function PublicationBox(props: PublicationBoxProps): ReactNode {
  const { post, schedule, notifications, action, onChange, onSubmit } = props;
  const t = useTranslate();
  const { published, unpublished } = post;
  const tell = (key: string, moment: string) => {
    const isAhead = !dateIsPast(moment, new Date(), publicationMargin);
    return t(`editor.toolbar.scheduling.${key}${isAhead ? ".scheduled" : ""}`, formatDate(moment));
  };
  const notified = notifications.includes(",") ? "both" : notifications;
  const isNoticed = notified && ["publish", "schedule"].includes(action) && post.channel?.published;
  const date = schedule.publish && formatDate(schedule.publish, { includeTime: false });
  const at = action === "schedule" ? t("editor.toolbar.publication.action.notice.at", date) : "";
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
          <Moment
            kind="publish"
            moment={schedule.publish}
            onChange={(publish) => onChange({ ...schedule, publish })}
          />
          <Moment
            kind="unpublish"
            moment={schedule.unpublish}
            earliest={schedule.publish}
            onChange={(unpublish) => onChange({ ...schedule, unpublish })}
          />
        </>
      )}
      <button
        type="button"
        className={`submit ${published ? "light negative" : "positive"}`}
        onClick={({ currentTarget }) => onSubmit(currentTarget)}
      >
        {t(`editor.toolbar.publication.action.${action}`)}
        {isNoticed && <small>{t(`editor.toolbar.publication.action.notice.${notified}`, at)}</small>}
      </button>
    </ToolbarBox>
  );
}

interface MomentProps {
  kind: "publish" | "unpublish";
  moment?: Date;
  earliest?: Date;
  onChange: (moment?: Date) => void;
}

function Moment({ kind, moment, earliest, onChange }: MomentProps): ReactNode {
  const t = useTranslate();
  const [today] = useState(() => new Date());
  const title = t(`editor.toolbar.scheduling.${kind === "publish" ? "publication" : "unpublication"}.title`);
  const state = moment ? ".active.planned" : "";
  const setTime = (time: string) => {
    if (moment) onChange(withTimeOf(moment, new Date(`2000-01-01T${time || "00:00"}`)));
  };
  return (
    <div className="option-wrapper">
      <div className="option-text">
        {title}
        <small>{t(`editor.toolbar.scheduling.${kind}.title${state}`, formatDate(moment))}</small>
      </div>
      <Switch
        label={title}
        status={moment !== undefined}
        touchActiveState
        onToggle={(isOn) => onChange(isOn ? new Date() : undefined)}
      />
      {moment && (
        <div className="moment-panel">
          <CalendarView
            date={moment}
            minDate={earliest ?? today}
            onSelect={(day) => onChange(withTimeOf(day, moment))}
          />
          <label>
            {t("editor.toolbar.scheduling.time")}
            <input
              key={moment.getTime()}
              type="time"
              defaultValue={timeText(moment)}
              onBlur={({ target }) => setTime(target.value)}
            />
          </label>
        </div>
      )}
    </div>
  );
}
