/** A goal, what it is worth, and how much of it is done. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { Icon } from "../../ui-kit/icons/Icon";
import type { Achievement } from "./orderAchievements";
import { AchievementsProgressBar } from "./AchievementsProgressBar";

/**
 * Extends the server's record with finished texts and the verdict, so the list that renders an
 * item has to translate and compare before it passes them in.
 */
export interface AchievementItemProps extends Achievement {
  title: string;
  description: string;
  isUnlocked: boolean;
}

/**
 * Takes isUnlocked as given and does not compare current with goal itself. An unlocked goal gets a
 * tick and a word in place of the bar and the count, so a standing beyond its goal, such as 12 of
 * 10, is not printed as "12 / 10".
 */
export function AchievementItem(props: AchievementItemProps): ReactNode {
  const { title, description, goal, current, points, icon, isUnlocked } = props;
  const t = useTranslate();
  return (
    <li className="achievement">
      <span className="achievement-icon" aria-hidden>
        {icon}
        {isUnlocked && <Icon name="checkmark" />}
      </span>
      <div>
        <h3>{title}</h3>
        <p>{description}</p>
        {isUnlocked ? (
          <p className="unlocked">{t("achievements.unlocked")}</p>
        ) : (
          <p className="achievement-state">
            <AchievementsProgressBar max={goal} value={current} />
            <span className="count">
              {current} / {goal}
            </span>
          </p>
        )}
      </div>
      <span className="achievement-points">
        {points} {t("achievements.points.abbrevation")}
      </span>
    </li>
  );
}
