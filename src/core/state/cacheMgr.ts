/**
 * The face by which classic pages and outside code reach records: they show what is known of a post, user or channel
 * at once. The records are held where all other code reads them.
 */
import { EventEmitter } from "eventemitter3";
import type { Channel, Id, Post, UserRecord } from "../api/records";
import { cacheInstallation, selectInstallation } from "../installations/installationSlice";
import { getKnownUser, storeUser } from "../people/userRecords";
import { removePost, selectPost, updatePost } from "../posts/postSlice";
import { razo } from "../razo";
import { store } from "./store";

class EntityCache extends EventEmitter<{ postsChanged: [postId: Id] }> {
  private readonly channelLists = new Map<Id, Channel[]>();

  savePost(post: Post): Post {
    store.dispatch(updatePost(post));
    return post;
  }

  getPost(id: Id): Post | undefined {
    return selectPost(store.getState(), id);
  }

  removePost(post: Pick<Post, "id">): void {
    store.dispatch(removePost(post));
  }

  /** Tells the feeds that a post was changed or deleted. */
  dispatchPostsChanged(postId: Id): void {
    this.emit("postsChanged", postId);
  }

  saveUser(user: UserRecord): UserRecord {
    storeUser(user);
    return user;
  }

  getUser(id: Id): UserRecord | undefined {
    return getKnownUser(id);
  }

  saveChannel(id: Id, channel: Channel): void {
    store.dispatch(cacheInstallation({ ...channel, id }));
  }

  getChannel(id: Id): Channel | undefined {
    return selectInstallation(store.getState(), id) as Channel | undefined;
  }

  saveChannelList(menuItemId: Id, channels: Channel[]): void {
    this.channelLists.set(menuItemId, channels);
  }

  getChannelList(menuItemId: Id): Channel[] | undefined {
    return this.channelLists.get(menuItemId);
  }
}

export const cacheMgr = new EntityCache();

razo.setModule("yq.cacheMgr", cacheMgr);
