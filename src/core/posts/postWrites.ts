/** What people do with a post. It shows wherever the post is shown; a failure rejects with its reason. */
import { api } from "../api/api";
import { HypermediaLinkStore } from "../api/HypermediaLinkStore";
import { newsPaths } from "../api/newsPaths";
import type { Acknowledgements, Id, Likes, Post } from "../api/records";
import { cacheMgr } from "../state/cacheMgr";
import { store } from "../state/store";
import { readPost } from "./postQueries";
import { postWrites } from "./postRecords";
import { PostsClient } from "./PostsClient";
import { resetPostTranslation } from "./postSlice";

const client = new PostsClient();

export function likePost(post: Post, isLiked = true): Promise<void> {
  const { id, likes } = post;
  const expected = { isLiked, total: Math.max(0, (likes?.total ?? 0) + (isLiked ? 1 : -1)) };
  return postWrites.send(id, "likes", expected, async () => {
    const link = HypermediaLinkStore.getAction(post, isLiked ? "like" : "unlike");
    const answer = await (link?.performPromise<Likes>() ?? client.setPostLiked(id, isLiked));
    return { isLiked: answer?.isLiked ?? isLiked, total: answer?.total ?? expected.total };
  });
}

/** Does nothing for a post that does not offer it. */
export async function bookmarkPost(post: Post, isBookmarked = true): Promise<void> {
  const link = HypermediaLinkStore.getAction(post, isBookmarked ? "create_bookmark" : "delete_bookmark");
  if (!link) return;
  await link.performPromise();
  // Its links say whether it is a bookmark now, whatever older reads still bring.
  await readPost(post.id);
  postWrites.change(post.id, ({ links }) => ({ links }));
  cacheMgr.dispatchPostsChanged(post.id);
}

/** Confirms to have read the post. */
export async function acknowledgePost(post: Post): Promise<void> {
  const link = HypermediaLinkStore.getAction(post, "acknowledge");
  const answer = await (link
    ? link.performPromise<Acknowledgements>()
    : api.call<Acknowledgements>(
        newsPaths.postAcknowledgements(post.id),
        {},
        { type: "POST", needsAnswer: true },
      ));
  postWrites.change(post.id, ({ acknowledgements }) => {
    const total = answer?.total ?? (acknowledgements?.total ?? 0) + 1;
    return { acknowledgements: { isAcknowledged: answer?.isAcknowledged ?? true, total } };
  });
}

/** Shows a post as the editor has saved it, or as it was translated. */
export function replacePost(post: Post): void {
  postWrites.replace(post);
}

/** Translations last as long as the view in which the reader asked for them. */
export function endTranslation(id: Id): void {
  store.dispatch(resetPostTranslation(id));
}

export async function deletePost(id: Id): Promise<void> {
  await api.deleteArticle(id);
  // Its cards vanish, and its own page is left.
  postWrites.replace({ id, deleted: true } as Post);
  cacheMgr.dispatchPostsChanged(id);
}
