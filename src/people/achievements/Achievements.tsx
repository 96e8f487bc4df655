/*
 * Loads the user's standing in the points game and shows it as two cards: the level with the
 * points still missing, and the list of goals. One query feeds both, and each card appears only if
 * its part of the answer is there. The level card also needs the own user for its picture and
 * name, while the list keeps a switch of its own that decides whether reached goals are shown.
 * Ordering and the test for a reached goal come from orderAchievements, so the list and its items
 * agree on what counts as unlocked.
 */
import { useQuery } from "@tanstack/react-query";
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { type Achievements as Standing, api } from "../../core/api/api";
import { i18n } from "../../core/i18n/i18n";
import { useOwnUser } from "../../core/people/useOwnUser";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { LoaderSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { UserAvatar } from "../../ui-kit/people/UserAvatar";
import { plainName } from "../../ui-kit/people/userNames";
import { openInApp } from "../../navigation/links/openInApp";
import { SwitchRow } from "../SwitchRow";
import { AchievementItem } from "./AchievementItem";
import "./achievements.css";
import { AchievementsProgressBar } from "./AchievementsProgressBar";
import { isUnlocked, orderAchievements } from "./orderAchievements";

export function Achievements(): ReactNode {
  // With a gcTime of 0 the answer leaves the cache once nothing uses it, so opening the page again
  // loads fresh points instead of showing the old ones first.
  const { data, isError, refetch } = useQuery({
    queryKey: ["achievements"],
    queryFn: async () => api.getAchievements(),
    gcTime: 0,
  });
  // Has to come before the check for data: a first load that failed has no data either, and would
  // otherwise show the spinner without end.
  if (isError) {
    return (
      <div className="section-card">
        <ErrorBlankSlate onReloadClick={refetch} />
      </div>
    );
  }
  if (!data) return <LoaderSpinner />;
  // Partial makes the compiler ask for the two checks below, so an answer without one of the parts
  // still renders the other.
  const { levelData, achievements } = data as Partial<Standing>;
  return (
    <>
      {levelData && <Level {...levelData} />}
      {achievements && <AchievementList achievements={achievements} />}
    </>
  );
}

/**
 * The bar runs from zero points to the next level, not from the start of the current one. With 300
 * points and 100 to go, max is 400 and the bar is three quarters full.
 */
function Level({ level, currentPoints, pointsToNextLevel }: Standing["levelData"]): ReactNode {
  const t = useTranslate();
  const points = t("achievements.points");
  return (
    <section className="section-card">
      <AchievementsUserBox currentLevel={level} communicatorPoints={currentPoints} />
      <p className="info">{t("achievements.next-level-info", pointsToNextLevel, points)}</p>
      <AchievementsProgressBar max={currentPoints + pointsToNextLevel} value={currentPoints} />
    </section>
  );
}

interface UserBoxProps {
  currentLevel: number;
  communicatorPoints: number;
}

function AchievementsUserBox({ currentLevel, communicatorPoints }: UserBoxProps): ReactNode {
  const t = useTranslate();
  const user = useOwnUser();
  // Without the own user the box stays away, but the info text and the bar of the level card are
  // still shown.
  if (!user) return null;
  const displayName = plainName(user, "-");
  const points = `${t("achievements.points")} (${t("achievements.points.abbrevation")})`;
  return (
    <div className="achievements-user">
      <a href={`/profile/${user.id}`} aria-label={displayName} onClick={openInApp}>
        <UserAvatar user={user} size={80} />
      </a>
      <div>
        <h2>{displayName}</h2>
        <dl>
          <Figure icon="🏆" value={currentLevel} label={t("achievements.current-level")} />
          <Figure icon="🏅" value={communicatorPoints} label={points} />
        </dl>
      </div>
    </div>
  );
}

function Figure({ icon, value, label }: { icon: string; value: number; label: string }): ReactNode {
  return (
    <div>
      <dt>{label}</dt>
      <dd>
        <span aria-hidden>{icon}</span> {value}
      </dd>
    </div>
  );
}

function AchievementList({ achievements }: Pick<Standing, "achievements">): ReactNode {
  const t = useTranslate();
  // Reached goals are hidden at first, and the choice is lost when the list unmounts.
  const [showsUnlocked, setShowsUnlocked] = useState(false);
  // The server may know goals that this version has no words for.
  const named = achievements.filter(({ id }) => i18n.get(`achievements.type.${id}.title`, null, ""));
  // Ordering comes after the filter for names, so goals without a title are left out in both
  // positions of the switch. With it off, the reached ones are dropped here too.
  const shown = orderAchievements(named, showsUnlocked);
  return (
    <section className="section-card">
      <ul className="list-rows">
        <SwitchRow
          className="switchContainer"
          title={t("achievements.show-unlocked")}
          status={showsUnlocked}
          onToggle={setShowsUnlocked}
        />
      </ul>
      <ul>
        {shown.map((achievement) => {
          // The id serves as the key and also picks the texts; the goal is handed to the
          // description as its number.
          const { id, goal } = achievement;
          return (
            <AchievementItem
              key={id}
              {...achievement}
              title={t(`achievements.type.${id}.title`)}
              description={t(`achievements.type.${id}.description`, goal)}
              isUnlocked={isUnlocked(achievement)}
            />
          );
        })}
      </ul>
    </section>
  );
}
