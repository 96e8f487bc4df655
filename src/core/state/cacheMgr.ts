/** The last known posts, users and channels of the classic pages, so that they can show a record at once. */
import { EventEmitter } from "eventemitter3";
import type { Channel, Post, UserRecord } from "../api/records";
import { razo } from "../razo";

export class EntityCache extends EventEmitter<{ postsChanged: [postId: string] }> {
  private readonly posts = new Map<string, Post>();
  private readonly users = new Map<string, UserRecord>();
  private readonly channels = new Map<string, Channel>();
  private readonly channelLists = new Map<string, Channel[]>();

  savePost(post: Post): Post {
    this.posts.set(post.id, post);
    return post;
  }

  getPost(id: string): Post | undefined {
    return this.posts.get(id);
  }

  removePost(post: Pick<Post, "id">): void {
    this.posts.delete(post.id);
  }

  /** Tells the feeds that a post was changed or deleted. */
  dispatchPostsChanged(postId: string): void {
    this.emit("postsChanged", postId);
  }

  saveUser(user: UserRecord): UserRecord {
    this.users.set(user.id, user);
    return user;
  }

  getUser(id: string): UserRecord | undefined {
    return this.users.get(id);
  }

  saveChannel(id: string, channel: Channel): void {
    this.channels.set(id, channel);
  }

  getChannel(id: string): Channel | undefined {
    return this.channels.get(id);
  }

  saveChannelList(menuItemId: string, channels: Channel[]): void {
    this.channelLists.set(menuItemId, channels);
  }

  getChannelList(menuItemId: string): Channel[] | undefined {
    return this.channelLists.get(menuItemId);
  }
}

export const cacheMgr = new EntityCache();

razo.setModule("yq.cacheMgr", cacheMgr);
