import type { Achievements } from "../../core/api/api";

export type Achievement = Achievements["achievements"][number];

export const isUnlocked = ({ current, goal }: Achievement): boolean => current >= goal;

/** Those that are reached come first, where they are shown at all. */
export function orderAchievements(achievements: Achievement[], showsUnlocked: boolean): Achievement[] {
  const ordered = achievements.toSorted((a, b) => a.id.localeCompare(b.id) || a.goal - b.goal);
  const unlocked = showsUnlocked ? ordered.filter(isUnlocked) : [];
  return [...unlocked, ...ordered.filter((achievement) => !isUnlocked(achievement))];
}
