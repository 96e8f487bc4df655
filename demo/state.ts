/**
 * What the demo platform knows: the content of one tenant as plain data, each kind a list of records with
 * ids. The content is written by `demo/content/seed.ts`; the server turns it into the records that a
 * signed-in person may see, so everything that depends on the reader (links, rights, "isLiked", totals,
 * unread numbers, authors) is left out here and worked out on reading.
 */
import type {
  AppConfig,
  BranchRecord,
  Campaign,
  Channel,
  Comment,
  ConnectedAccount,
  ErrorRecord,
  Group,
  Id,
  InboxEntry,
  Installation,
  Iso,
  JourneyPost,
  LaunchpadApp,
  Localized,
  MediaRecord,
  MenuNode,
  OnboardingConfig,
  PluginRecord,
  Post,
  PostContent,
  UserConfig,
  UserRecord,
} from "../src/core/api/records";

export interface Origins {
  /** The app and its API. */
  a: string;
  /** The API again, media, video, plugin pages, chat. */
  b: string;
  /** A stranger. */
  c: string;
}

export interface DemoState {
  /** app.json. `branchSnapshot` is laid over `branch`, so it only needs what differs before a session. */
  app: Omit<AppConfig, "branchSnapshot"> & { branchSnapshot?: Partial<BranchRecord> };
  /** The tenant, its legal documents and profile fields included; `plugins` is filled from `plugins`. */
  branch: BranchRecord;
  options: DemoOptions;
  /** Static files that replace or join those of the built app. */
  files: StoredFile[];
  users: StoredUser[];
  groups: StoredGroup[];
  /** All nodes in one list in display order; `parentID` missing = first level. */
  menu: StoredMenuNode[];
  quicklinks: MenuNode[];
  installations: StoredInstallation[];
  plugins: PluginRecord[];
  apps: StoredApp[];
  posts: StoredPost[];
  comments: StoredComment[];
  journeys: StoredJourney[];
  campaigns: Campaign[];
  inbox: StoredInboxEntry[];
  accounts: StoredAccount[];
  /** Chat messages, oldest first. */
  messages: StoredMessage[];
  media: StoredMedia[];
  mails: StoredMail[];
  /** Disturbances that hold from the start, for example `{ demand: 40325 }`: new terms for everybody. */
  rules: Rule[];
  /** Ids that tests and people ask for by name: "employee", "editor", "admin", "companyNews", ... */
  ids: Record<string, Id>;
}

export interface DemoOptions {
  /** The only style of paging on offer; missing = all. */
  paging?: "offset" | "cursor" | "link";
  /** How single sign-on ends. */
  sso?: "success" | ErrorRecord;
  /** Who comes back from single sign-on; missing = the user named "employee". */
  ssoUserID?: Id;
  /** The server-driven sign-in page, answered to visitors. Its addresses may begin with "/". */
  onboarding?: OnboardingConfig;
  /** Milliseconds until an unused session expires; missing = never. */
  sessionLifetime?: number;
  /** Sessions travel in a cookie alone: no answer names them. */
  namelessSessions?: boolean;
}

export interface StoredFile {
  /** Path below the app, for example "/css/tenant.css". */
  id: string;
  text: string;
  /** Content type; missing = by the ending. */
  type?: string;
}

/** The avatar stands in `avatar`; `profile` holds texts by the slugs of the tenant's profile fields. */
export interface StoredUser extends Omit<UserRecord, "links" | "branch" | "chatOptOut"> {
  config: UserConfig;
  /** Missing = "demo". */
  password?: string;
  /** When the profile was last changed; missing = `created`. */
  updated?: Iso;
  /** Posts on the reading list, newest first. */
  bookmarkIDs?: Id[];
  /** Posts not read yet. Unread markers and totals follow from it. */
  unreadIDs?: Id[];
  /** Notifications created up to this moment were seen. */
  inboxSeen?: Iso;
}

export interface StoredGroup extends Omit<Group, "users"> {
  /** Anyone may join. */
  open?: boolean;
}

/** Without `children`, `installation`, `level`, `etag` and unread numbers. An installation is shown by `installationID`. */
export interface StoredMenuNode extends Omit<
  MenuNode,
  "children" | "installation" | "level" | "etag" | "unreadMarker" | "unreadCount"
> {
  /** Only for members of one of these groups. */
  groupIDs?: Id[];
  /** Also in the menu of the public area. */
  public?: boolean;
}

/** A news channel (`pluginID` "news"), a page ("page"), a link ("link") or the page of any other plugin. */
export interface StoredInstallation
  extends
    Omit<Installation, "rights" | "links" | "ref" | "unreadMarker" | "unreadCount" | "plugin">,
    Partial<Omit<Channel, keyof Installation | "articles">> {
  /** Only for members of one of these groups. */
  groupIDs?: Id[];
  /** May change it and everything in it. Administrators may always. */
  adminIDs?: Id[];
  /** May write posts of their own in this channel. */
  contributorIDs?: Id[] | "everyone";
  /** What machine translation answers for a page. */
  translations?: Localized<{ content?: string }>;
}

export interface StoredPost extends Omit<
  Post,
  "channel" | "author" | "likes" | "acknowledgements" | "comments" | "rights" | "links" | "ref"
> {
  likedBy?: Id[];
  acknowledgedBy?: { userID: Id; created: Iso }[];
  /** What machine translation answers, by locale; missing = the text itself, marked. */
  translations?: Localized<PostContent>;
  statistics?: { registeredVisits: number; registeredVisitors: number; shares: number };
}

export interface StoredComment extends Omit<
  Comment,
  "author" | "parent" | "likes" | "comments" | "rights" | "links" | "ref"
> {
  likedBy?: Id[];
  /** The locale of the text; readers with another language may have it translated. */
  locale?: string;
  translations?: Localized<string>;
}

export interface StoredJourney extends JourneyPost {
  localization?: Localized<Partial<Pick<JourneyPost, "title" | "content">>>;
  visitedBy?: Id[];
}

export interface StoredInboxEntry extends InboxEntry {
  /** Whom it notifies; `userId` is the person it speaks of. */
  recipientID: Id;
  german?: Pick<InboxEntry, "text" | "caption">;
}

export interface StoredApp extends LaunchpadApp {
  german?: Pick<LaunchpadApp, "label" | "description">;
}

export interface StoredAccount extends ConnectedAccount {
  id: Id;
  userID: Id;
  /** What the search finds there while the account is connected. */
  documents?: { title: string; url: string; updated: Iso; excerpt?: string }[];
}

/** A file that was uploaded or belongs to the tenant's library (found by the search for files). */
export interface StoredMedia extends MediaRecord {
  id: Id;
  userID?: Id;
  created?: Iso;
  /** Missing = anything that only stands in a post or a comment. */
  searchable?: boolean;
}

/** One message between two people. */
export interface StoredMessage {
  id: Id;
  from: Id;
  to: Id;
  text: string;
  created: Iso;
  read?: boolean;
}

export interface StoredMail {
  id: Id;
  to: string;
  subject: string;
  text: string;
  code?: string;
  created: Iso;
}

/** Disturbs calls that match `on`. */
export interface Rule {
  /** `path` without session part: "*" one segment, "**" any number. `body`: part of the JSON, or a text in it. Missing = every API call. */
  on?: {
    port?: "a" | "b" | "c";
    method?: string;
    path?: string;
    query?: Record<string, string>;
    body?: unknown;
    userID?: Id;
  };
  /** Leaves the first ones alone. */
  skip?: number;
  /** Then so many; missing = until the rule is deleted. */
  times?: number;
  /** Milliseconds. */
  delay?: number;
  /** Holds the answer back until the rule is deleted. */
  hold?: boolean;
  /** Answers this and changes nothing. */
  status?: number;
  json?: unknown;
  text?: string;
  headers?: Record<string, string>;
  /** Merge patch over the real answer. */
  patch?: unknown;
  /** Cuts the call off: not done; done, but unanswered; after half a body. */
  drop?: "before" | "after" | "middle";
  /** An interrupting answer until the user has done what it asks for. */
  demand?: Demand;
  /** Laid over the record of `demand`. */
  with?: Partial<ErrorRecord>;
}

/** Complete the profile, set a password, accept the terms, decide about usage data. */
export type Demand = 403010 | 403042 | 40325 | 40326;
