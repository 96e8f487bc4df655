/** Posts that several views show at once, by id: a like or a new comment on one view shows on all of them. */
import type { Acknowledgements, Likes, Localized, Post, PostContent } from "../api/records";
import type { QueryCache } from "../state/queryCache";
import type { RootState } from "../state/store";

interface CommentCountChange {
  postId: string;
  /**
   * Signed: 1 for an added comment, -3 when three are removed.
   */
  difference: number;
  /** Also receives the changed post. */
  cache?: QueryCache;
}

export type PostAction =
  | { type: "POST_UPDATE_ACKNOWLEDGEMENT"; payload: { postId: string; acknowledgements: Acknowledgements } }
  | { type: "POST_UPDATE_LIKE"; payload: { postId: string; likes: Likes } }
  | { type: "POST_UPDATE"; payload: Partial<Post> }
  | { type: "POST_UPDATE_BULK"; payload: Post[] }
  | { type: "POST_REMOVE"; payload: Partial<Post> }
  | { type: "POST_RESET_TRANSLATION"; payload: string }
  | { type: "POST_ADD_COMMENT" | "POST_REMOVE_COMMENT"; payload: CommentCountChange }
  | { type: "POST_CLEAR_CACHE" };

export interface PostState {
  posts: Record<string, Post>;
}

const initialState: PostState = { posts: {} };

/**
 * Builds a new state for a change and leaves the old one untouched. A like, an acknowledgement or
 * a comment for a post that is not held gives the same state object back, so selectors see no
 * change.
 */
export function postReducer(state: PostState = initialState, action?: PostAction): PostState {
  switch (action?.type) {
    case "POST_UPDATE_LIKE":
      return change(state, action.payload.postId, { likes: action.payload.likes });
    case "POST_UPDATE_ACKNOWLEDGEMENT":
      return change(state, action.payload.postId, { acknowledgements: action.payload.acknowledgements });
    case "POST_UPDATE": {
      const post = action.payload;
      // Stored whole, not merged: a field that the payload lacks is gone from the held post
      // afterwards. Without an id nothing is stored.
      return post?.id ? { posts: { ...state.posts, [post.id]: post as Post } } : state;
    }
    case "POST_UPDATE_BULK": {
      // When an id occurs twice, the last one wins; held posts that are not in the payload stay.
      const posts = Object.fromEntries(action.payload.map((post) => [post.id, post]));
      return { posts: { ...state.posts, ...posts } };
    }
    case "POST_REMOVE": {
      const id = action.payload?.id;
      if (!id || !state.posts[id]) return state;
      // Leaves the id out of a copy, as whoever still has the old state must find it unchanged.
      const { [id]: _removed, ...posts } = state.posts;
      return { posts };
    }
    case "POST_RESET_TRANSLATION":
      return resetTranslation(state, action.payload);
    case "POST_ADD_COMMENT":
    case "POST_REMOVE_COMMENT": {
      const { postId, difference } = action.payload;
      const comments = state.posts[postId]?.comments;
      // A missing count starts at 0, and the total does not fall below it: 2 with -3 gives 0, none
      // with 1 gives 1.
      const total = Math.max(0, (comments?.total ?? 0) + difference);
      return change(state, postId, { comments: { ...comments, total } });
    }
    case "POST_CLEAR_CACHE":
      return initialState;
    default:
      return state;
  }
}

/**
 * Lays the fields over a held post, one level deep: a nested object such as `likes` is replaced
 * whole. A post that is not held is not created, so a count alone cannot become a record.
 */
function change(state: PostState, id: string, fields: Partial<Post>): PostState {
  const post = state.posts[id];
  return post ? { posts: { ...state.posts, [id]: { ...post, ...fields } } } : state;
}

/**
 * Ends what `keepTranslation` carries on from answer to answer: with the `original` link gone, the
 * next answer is taken as it comes.
 */
function resetTranslation(state: PostState, id: string): PostState {
  const post = state.posts[id];
  if (!post) return state;
  const contents = Object.entries(post.contents ?? {});
  // With `de_DE` as written and `en_US` marked as translated, only `de_DE` stays.
  const originals = contents.filter(([, content]) => !content?.translated);
  const { original, ...links } = post.links ?? {};
  // Nothing translated and no `original` link: the same state spares the views a new record.
  if (originals.length === contents.length && !original) return state;
  return change(state, id, { contents: Object.fromEntries(originals) as Localized<PostContent>, links });
}

export const updatePost = (post: Partial<Post>): PostAction => ({ type: "POST_UPDATE", payload: post });

/** Once for all: every view of a post looks at every change of the store. */
export const updatePosts = (posts: Post[]): PostAction => ({ type: "POST_UPDATE_BULK", payload: posts });

export const removePost = (post: Partial<Post>): PostAction => ({ type: "POST_REMOVE", payload: post });

export const resetPostTranslation = (postId: string): PostAction => ({
  type: "POST_RESET_TRANSLATION",
  payload: postId,
});

/**
 * Gives the held object itself, so its identity changes only when the post is replaced. A missing
 * or empty id gives undefined.
 */
export const selectPost = (state: RootState, id?: string): Post | undefined =>
  id ? state.post.posts[id] : undefined;

// Only code from outside needs the following: it dispatches these actions to `window.store`.

export const updatePostLikes = (postId: string, likes: Likes): PostAction => ({
  type: "POST_UPDATE_LIKE",
  payload: { postId, likes },
});

export const updatePostAcknowledgements = (
  postId: string,
  acknowledgements: Acknowledgements,
): PostAction => ({ type: "POST_UPDATE_ACKNOWLEDGEMENT", payload: { postId, acknowledgements } });

export const addPostComment = (post: Pick<Post, "id">, cache?: QueryCache): PostAction => ({
  type: "POST_ADD_COMMENT",
  payload: { postId: post.id, difference: 1, cache },
});

/**
 * `count` is given as a positive number and negated here: 3 becomes a difference of -3.
 */
export const removePostComments = (post: Pick<Post, "id">, count = 1, cache?: QueryCache): PostAction => ({
  type: "POST_REMOVE_COMMENT",
  payload: { postId: post.id, difference: -count, cache },
});

export const removePostComment = (post: Pick<Post, "id">, cache?: QueryCache): PostAction =>
  removePostComments(post, 1, cache);

export const clearPostCache = (): PostAction => ({ type: "POST_CLEAR_CACHE" });
