/** The posts that the client knows. The store holds them; whoever shows a post reads it there. */
import { replaceEqualDeep } from "@tanstack/react-query";
import type { Post } from "../api/records";
import { cacheInstallations } from "../installations/installationSlice";
import { queryCache } from "../state/queryCache";
import { RecordWrites, startOfRead } from "../state/RecordWrites";
import { store } from "../state/store";
import { singlePostKey } from "./newsQueryKeys";
import { selectPost, updatePost, updatePosts } from "./postSlice";

export const postWrites = new RecordWrites<Post>({
  get: (id) => selectPost(store.getState(), id),
  put: (post) => store.dispatch(updatePost(post)),
});

/** Takes posts as the server has answered them. `start`: when they were asked for. Those that are as before stay the same. */
export function storePosts(answered: Post[], start = startOfRead()): void {
  if (answered.length === 0) return;
  const posts = answered.map((answer) => {
    const post = keepTranslation(postWrites.afterRead(answer, start));
    return replaceEqualDeep(selectPost(store.getState(), post.id), post);
  });
  for (const post of posts) queryCache.setQueryData(singlePostKey(post.id), post);
  store.dispatch(updatePosts(posts));
  store.dispatch(cacheInstallations(posts.flatMap(({ channel }) => channel ?? [])));
}

/** Whoever reads a translation goes on reading it, as long as the text is the same. */
function keepTranslation(post: Post): Post {
  const held = selectPost(store.getState(), post.id);
  const original = held?.links?.original;
  if (!original || held?.updated !== post.updated) return post;
  const translations = Object.entries(held.contents).filter(([, content]) => content?.translated);
  return {
    ...post,
    contents: { ...post.contents, ...Object.fromEntries(translations) },
    links: { ...post.links, original },
  };
}
