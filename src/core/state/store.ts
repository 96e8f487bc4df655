/** The client's state that several components share. Also reached by outside code as `window.store`. */
import { combineReducers, configureStore, type Middleware, type ThunkAction } from "@reduxjs/toolkit";
import { useSelector } from "react-redux";
import { commentReducer, type CommentFieldAction } from "../comments/commentSlice";
import { installationReducer, type InstallationAction } from "../installations/installationSlice";
import { menuReducer, type MenuAction } from "../menu/menuSlice";
import { singlePostKey } from "../posts/newsQueryKeys";
import { postReducer, type PostAction } from "../posts/postSlice";
import { mobileSearchReducer, type MobileSearchAction } from "./mobileSearchSlice";

export type StoreAction =
  | InstallationAction
  | PostAction
  | CommentFieldAction
  | MenuAction
  | MobileSearchAction;

/** Action types of the installation and mobile search slices, for code that dispatches plain records. */
export const StoreActionType = {
  INSTALLATION_CACHE: "INSTALLATION_CACHE",
  INSTALLATION_CACHE_BULK: "INSTALLATION_CACHE_BULK",
  INSTALLATION_FLUSH: "INSTALLATION_FLUSH",
  SEARCH_SET_QUERY: "SEARCH_SET_QUERY",
  SEARCH_SET_ACTIVE_TAB: "SEARCH_SET_ACTIVE_TAB",
} as const;

const reducer = combineReducers({
  installation: installationReducer,
  post: postReducer,
  comment: commentReducer,
  menu: menuReducer,
  mobileSearch: mobileSearchReducer,
});

export type RootState = ReturnType<typeof reducer>;
export type AppThunk<Result = void> = ThunkAction<Result, RootState, unknown, StoreAction>;

/** A changed comment count also reaches the cached answer for the post, when the action carries the cache. */
const commentCountToCache: Middleware = (api) => (next) => (action) => {
  const before = (api.getState() as RootState).post.posts;
  const result = next(action);
  const change = action as PostAction;
  if (change.type === "POST_ADD_COMMENT" || change.type === "POST_REMOVE_COMMENT") {
    const { postId, cache } = change.payload;
    const posts = (api.getState() as RootState).post.posts;
    if (posts !== before) cache?.setQueryData(singlePostKey(postId), posts[postId]);
  }
  return result;
};

export const store = configureStore({
  reducer,
  middleware: (defaults) =>
    defaults({ serializableCheck: false, immutableCheck: false }).concat(commentCountToCache),
  devTools: false,
});

/** Reads a value from the store and renders the component again when it changes. */
export const useStore = useSelector.withTypes<RootState>();

(globalThis as { store?: typeof store }).store = store;
