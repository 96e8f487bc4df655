/** Who is asking: a signed-in person, a visitor of the public area or nobody, and what this reader may see and do. */
import type { Id, Link, Locale } from "../../../src/core/api/records";
import type { StoredInstallation, StoredMenuNode, StoredPost, StoredUser } from "../../state";
import { isActive } from "../people/isActive";
import type { Platform } from "./Platform";
import { Refusal } from "./Refusal";
import type { Session } from "./Sessions";

export class Reader {
  /** There may be tens of thousands to look through. */
  #record?: StoredUser;

  constructor(
    readonly platform: Platform,
    /** The address the call came to; links lead back there. */
    readonly origin: string,
    private readonly userID: Id | undefined,
    readonly session?: Session,
    readonly isVisitor = false,
    /** As the browser states them: "de-AT,de;q=0.9". */
    private readonly languages = "",
  ) {}

  /** As this person would read. */
  static of(platform: Platform, user: StoredUser): Reader {
    const reader = new Reader(platform, platform.origins.a, user.id);
    reader.#record = user;
    return reader;
  }

  get user(): StoredUser | undefined {
    const user = (this.#record ??= this.platform.user(this.userID));
    return user && isActive(user) ? user : undefined;
  }

  /** The signed-in person; nobody else gets past this line. */
  get me(): StoredUser {
    const user = this.user;
    if (!user) throw new Refusal("NotAuthenticatedException");
    return user;
  }

  get mySession(): Session {
    if (!this.session) throw new Refusal("NotAuthenticatedException");
    return this.session;
  }

  /** What the user has chosen, or else the first language of the browser that the tenant offers. */
  get locale(): Locale {
    const { availableLocales, defaultLocale } = this.platform.state.branch.config;
    const spoken = this.languages.match(/\b[a-z]{2}\b/g) ?? [];
    const offered = spoken.flatMap((code) => availableLocales.filter((locale) => locale.startsWith(code)));
    return this.user?.config.locale ?? offered[0] ?? defaultLocale;
  }

  get isAdmin(): boolean {
    return this.user?.role?.type === "admin";
  }

  edits(installation: StoredInstallation | undefined): boolean {
    if (!installation || !this.user) return false;
    return this.isAdmin || (installation.adminIDs?.includes(this.user.id) ?? false);
  }

  contributes(channel: StoredInstallation | undefined): boolean {
    if (!channel || !this.user) return false;
    const allowed = channel.contributorIDs;
    return this.edits(channel) || allowed === "everyone" || (allowed?.includes(this.user.id) ?? false);
  }

  sees(installation: StoredInstallation | undefined): boolean {
    if (!installation) return false;
    if (!this.user) return this.isVisitor && installation.visibleInPublicArea === true;
    if (this.edits(installation)) return true;
    return installation.published !== false && this.belongsTo(installation.groupIDs);
  }

  seesNode(node: StoredMenuNode): boolean {
    if (!this.user) return this.isVisitor && node.public === true;
    return this.isAdmin || this.belongsTo(node.groupIDs);
  }

  seesPost(post: StoredPost | undefined): boolean {
    if (!post) return false;
    const channel = this.platform.installation(post.channelID);
    if (!this.sees(channel)) return false;
    return this.platform.isPublished(post) || this.changes(post);
  }

  /** May rewrite, publish and delete the post. */
  changes(post: StoredPost): boolean {
    const channel = this.platform.installation(post.channelID);
    return this.edits(channel) || (post.authorID === this.user?.id && this.contributes(channel));
  }

  /** A link of a record: the address to call for one action. */
  link(path: string, method?: string): Link {
    return { href: this.origin + path, ...(method && { method }) };
  }

  private belongsTo(groupIDs: string[] | undefined): boolean {
    return !groupIDs || groupIDs.some((id) => this.user?.groupIDs?.includes(id));
  }
}

/** Refuses everybody who lacks the right. */
export function allow(condition: boolean): void {
  if (!condition) throw new Refusal("AccessDeniedException");
}
