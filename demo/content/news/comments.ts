/** What colleagues answer to a text: comments, replies, and the likes on them. */
import type { StoredComment, StoredPost } from "../../state";
import { seededChoice } from "../../media/seededChoice";
import { colleagues, userID } from "../company/colleagues";
import { idOf } from "../ids";
import { escapeHtml } from "../writing/contentMarkup";
import type { WrittenComment } from "../writing/manuscript";
import type { WrittenText } from "../writing/texts";
import { soonAfter } from "./times";

/**
 * One hit as a whole word makes a comment German; without a hit it counts as English. There is no
 * g flag, so test keeps no position between calls.
 */
const germanWords =
  /\b(der|die|das|und|ist|wir|ich|nicht|bitte|danke|mir|auf|aus|ein|ja|interessant|ausgezeichnetes)\b/i;

export function createComments(item: WrittenText, post: StoredPost, now: Date): StoredComment[] {
  // The prefix gives comments a seed other than the one createPost uses for the same key.
  const choice = seededChoice(`comments:${item.key}`);
  const published = new Date(post.published ?? now);
  // Shared by all calls of create and only ever growing, so each comment is placed later than the
  // one made before it.
  let minutes = 0;

  function create(written: WrittenComment, name: string, parent: StoredComment | StoredPost): StoredComment {
    minutes += choice.whole(9, 190);
    return {
      id: idOf("comment", `${item.key}/${name}`),
      entityType: "comment",
      parentID: parent.id,
      parentType: parent.entityType,
      rootID: post.id,
      authorID: userID(written.author),
      text: escapeHtml(written.text),
      created: soonAfter(published, minutes, now),
      published: true,
      locale: germanWords.test(written.text) ? "de_DE" : "en_US",
      likedBy: choice.some(colleagues, choice.whole(0, 7)).map((reader) => userID(reader.key)),
    };
  }

  // A comment is created before its replies and these before the next comment, which also fixes
  // the order of the random draws. Names are "0", "0/0", "0/1", then "1".
  return item.comments.flatMap((written, index) => {
    const comment = create(written, `${index}`, post);
    return [comment, ...written.replies.map((reply, number) => create(reply, `${index}/${number}`, comment))];
  });
}
