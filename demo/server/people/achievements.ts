/** The points game about communication: what somebody wrote, liked and collected, measured against goals. */
import type { DemoState, StoredUser } from "../../state";
import type { Platform } from "../platform/Platform";
import type { Api } from "../transport/Call";

const pointsPerLevel = 100;

export function addAchievements(api: Api, platform: Platform): void {
  api.get("/api/users/me/achievements", (c) => c.json(standing(platform.state, c.var.reader.me)));
}

/**
 * Counts afresh from comments and posts at each call and stores nothing, so a withdrawn like or
 * deleted comment can lower the level again.
 */
function standing({ comments, posts }: DemoState, user: StoredUser) {
  const own = comments.filter(({ authorID }) => authorID === user.id);
  // Replies are found by their parentID; a person's reply to their own comment counts as well.
  const ownIDs = new Set(own.map(({ id }) => id));
  const total = (numbers: number[]) => numbers.reduce((sum, number) => sum + number, 0);
  const likedBy = (record: { likedBy?: string[] }) => record.likedBy?.includes(user.id) ?? false;

  const reached = {
    comments_written: own.length,
    commented_comments: comments.filter(({ parentID }) => ownIDs.has(parentID)).length,
    liked_comments: total(own.map((comment) => comment.likedBy?.length ?? 0)),
    number_of_likes_given: posts.filter(likedBy).length + comments.filter(likedBy).length,
  };
  const icons = {
    comments_written: "💬",
    commented_comments: "🗨️",
    liked_comments: "⭐",
    number_of_likes_given: "👍",
  };
  // Three steps per count, each capped at its goal. 30 comments written give 5 of 5, 25 of 25 and
  // 30 of 100, so two steps are unlocked, worth 10 + 50 = 60 points.
  const achievements = Object.entries(reached).flatMap(([name, current]) =>
    [5, 25, 100].map((goal, index) => ({
      id: `${name}_${index + 1}`,
      goal,
      current: Math.min(current, goal),
      points: goal * 2,
      icon: icons[name as keyof typeof icons],
    })),
  );
  const hasPicture = user.avatar ? 1 : 0;
  achievements.push({ id: "user_avatar_set_1", goal: 1, current: hasPicture, points: 10, icon: "📷" });

  const unlocked = achievements.filter(({ current, goal }) => current >= goal);
  const currentPoints = total(unlocked.map(({ points }) => points));
  // Levels start at 1. With 260 points the level is 3 and 3 * 100 - 260 = 40 are left; exactly 100
  // points already give level 2.
  const level = Math.floor(currentPoints / pointsPerLevel) + 1;
  return {
    levelData: { level, currentPoints, pointsToNextLevel: level * pointsPerLevel - currentPoints },
    achievements,
  };
}
