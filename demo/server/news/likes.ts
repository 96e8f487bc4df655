/** Likes of posts and comments: who liked, liking and taking it back. */
import type { Id, Likes } from "../../../src/core/api/records";
import { personById } from "../people/userRecord";
import type { Reader } from "../platform/Reader";
import type { Api } from "../transport/Call";
import { resultPage } from "../transport/paging";

/**
 * Keeps likes as a list of person ids on the liked record itself, latest first. The routes get
 * that record from `find`, which must hand out the stored object, as liking and unliking replace
 * its list. Both answer with the new total and the reader's own state from `likesOf`.
 */
interface Likeable {
  likedBy?: Id[];
}

export function likesOf(reader: Reader, record: Likeable): Likes {
  const likedBy = record.likedBy ?? [];
  return { total: likedBy.length, isLiked: reader.user !== undefined && likedBy.includes(reader.user.id) };
}

/** The three calls below `path`; `find` refuses records that the reader may not see or like. */
export function addLikes(
  api: Api,
  path: "/api/posts/:id/likes" | "/api/comments/:id/likes",
  find: (reader: Reader, id: Id) => Likeable,
): void {
  api.get(path, (c) => {
    const { reader } = c.var;
    const likedBy = find(reader, c.req.param("id")).likedBy ?? [];
    // The entries are bare ids, so each serves as its own key for paging.
    return c.json(
      resultPage(c, likedBy, { show: (id) => ({ user: personById(reader, id) }), key: (id) => id }),
    );
  });

  api.post(path, (c) => {
    const { reader } = c.var;
    const record = find(reader, c.req.param("id"));
    // Liking twice changes nothing: a total of 1 stays 1.
    if (!likesOf(reader, record).isLiked) record.likedBy = [reader.me.id, ...(record.likedBy ?? [])];
    return c.json(likesOf(reader, record));
  });

  api.delete(path, (c) => {
    const { reader } = c.var;
    const record = find(reader, c.req.param("id"));
    // A record that nobody has liked keeps its missing list, and `likesOf` counts that as 0.
    record.likedBy = record.likedBy?.filter((id) => id !== reader.me.id);
    return c.json(likesOf(reader, record));
  });
}
