/**
 * `yq.api`: the server's operations for the classic pages, the sign-in and the start. Each line names method,
 * path and answer of one operation. All of them can be passed around on their own.
 *
 * Only code from outside calls those for comments, likes and bookmarks, `getMenuItemChildren`, `getInstallationUsers`,
 * `getRanking`, `getTimeseries` and `search`: our own asks the clients beside each subject.
 */
import { type FileHandle, UploadMethod } from "../adapters/FileHandle";
import { removeNoneValues } from "../common/objects";
import { parseURL } from "../common/parseURL";
import { App } from "../config/App";
import { Deferred } from "../deferred";
import { razo } from "../razo";
import { ownDeviceStorage } from "../storage/ownDeviceStorage";
import { ownTabStorage } from "../storage/ownTabStorage";
import { addSessionID } from "./addSessionID";
import { AppHeaderValues } from "./AppHeaderValues";
import { mediaMeta } from "./mediaMeta";
import { newsPaths } from "./newsPaths";
import { path } from "./path";
import type {
  Bookmark,
  Channel,
  Comment,
  FeedType,
  Group,
  Id,
  Images,
  Installation,
  Iso,
  LegalConfig,
  Likes,
  MediaRecord,
  MenuNode,
  PluginRecord,
  Post,
  ResultPage,
  SaveRecord,
  SessionInfo,
  SSOConfig,
  UserConfig,
  UserRecord,
} from "./records";
import { addQuery } from "./RequestBuilder";
import { abortCall, call, type CallParams, type ServerCall } from "./serverCall";
import {
  isBreakingException,
  isFromStranger,
  isInputRequiredException,
  isPasswordRequiredException,
  type ServerException,
} from "./ServerException";
import { sessionHolder } from "./sessionHolder";

export interface PageQuery {
  limit?: number;
  offset?: number;
}

export interface SearchPageQuery extends PageQuery {
  query?: string;
}

/** Chooses the session of one call, for a session that the app has not taken over. */
export interface CallSession {
  sessionID?: string;
  skipToken?: boolean;
}

export interface CommentFields {
  text: string;
  /** Null removes the image. */
  image?: Images | null;
}

export interface MemberQuery extends SearchPageQuery {
  groupID?: Id;
  enabled?: boolean;
  extended?: boolean;
  pending?: boolean;
  sourceType?: string;
}

export interface UserConfigChange extends Partial<UserConfig>, CallSession {
  acceptedLegalNotification?: boolean;
  acceptedDocuments?: { id: Id; majorVersion: number; minorVersion: number }[] | null;
}

export interface Achievements {
  levelData: { level: number; currentPoints: number; pointsToNextLevel: number };
  achievements: { id: string; goal: number; current: number; points: number; icon: string }[];
}

export interface Verification {
  pendingUser?: { firstName?: string; lastName?: string; credentials?: { email?: string } };
}

export interface ReportOptions {
  since?: Date | string;
  until?: Date | string;
}

type LikePage = ResultPage<{ user?: UserRecord }>;

const send =
  (type: string) =>
  <T>(name: string, params?: object, callParams?: CallParams) =>
    call<T>(name, params, { type, ...callParams });
const get = send("GET");
const post = send("POST");
const put = send("PUT");
const remove = send("DELETE");
/** Of writes that count as done. */
const stored: CallParams = { needsAnswer: true };

const reports: CallParams = { apiPath: "api/analytics/" };
const WEEK = 7 * 24 * 3_600_000;
const lastWeek = () => new Date(Date.now() - WEEK);
const iso = (time?: Date | string) => (time instanceof Date ? time.toISOString() : time);
const timezone = () => ({
  timezone: Intl.DateTimeFormat().resolvedOptions().timeZone,
  timezoneOffset: new Date().getTimezoneOffset(),
});

const operations = {
  // session and sign-in
  /** Takes nothing else from its parameters, so it can follow any other operation in a chain. */
  discover: (params?: CallSession | null, { sessionProcessing = true }: CallParams = {}) => {
    const changesBefore = ownChanges;
    return get<SessionInfo>("discover", callSession(params), {
      apiPath: "auth/",
      sessionProcessing,
      onAnswer: (session: SessionInfo) =>
        ownChanges === changesBefore ? takeDiscoveredSession(session) : discoverAgain(params),
    });
  },
  signin: (identifier: string, secret: string, locale?: string) =>
    post<SessionInfo>("sessions", { identifier, secret, locale }),
  /** Signs in and enters the app. */
  login: (identifier: string, secret: string) =>
    post<SessionInfo>("sessions", { identifier, secret }).then(withUser).done(obtainSessionInfo),
  signinAccessCode: (values: { companySlug?: string; slug?: string; secret: string; locale?: string }) =>
    post<SessionInfo>("sessions/accesscode", values),
  migrateSession: (formerBaseURL: string) => post("sessions/migrations", { baseURL: formerBaseURL }),
  logout: (reason: string) =>
    remove("sessions", { reason }, { onAnswer: leaveSession }).then(null, leaveEndedSession),
  signup: (values: {
    email: string;
    firstName: string;
    lastName: string;
    password: string;
    locale?: string;
  }) => post<SessionInfo>("users", values),
  verify: (values: { email?: string; handle?: string; code?: string }) =>
    post<Verification>("verifications", values),
  recover: (identifier: string, recoveryCode?: string) =>
    post<{ identifier?: string }>("recoveries", { identifier, recoveryCode }),
  resetPassword: (identifier: string) => post("password-resets", { identifier }, stored),

  // one's own account
  updatePassword: (secret: string) => put("users/me", { secret }, stored),
  updateCredentials: (values: { oldPassword: string; password: string }) =>
    put("users/me/credentials", values, stored),
  updateUserConfig: (
    { sessionID, skipToken, acceptedLegalNotification, acceptedDocuments, ...config }: UserConfigChange,
    { needsAnswer }: CallParams = {},
  ) =>
    put(
      "users/me/config",
      { sessionID, skipToken, acceptedLegalNotification, acceptedDocuments, ...config },
      { needsAnswer, onAnswer: (answer) => takeUserConfig(config, answer), keepalive: true },
    ),
  deleteAccount: () => remove("users/me", {}, { ...stored, onAnswer: leaveSession }),
  discoverLegalConfig: () => get<LegalConfig>("branch/legal", {}, { onAnswer: takeLegalConfig }),
  getAchievements: () => get<Achievements>("users/me/achievements"),

  // menu, pages, channels
  getMenuItem: (id: Id) => get<MenuNode>(path`menu/${id}`, { platform: App.platform }),
  getMenuItemChildren: (id: Id) =>
    get<ResultPage<MenuNode>>(path`menu/${id}`, { platform: App.platform }, { onAnswer: childrenOf }),
  getMenuItemNewsfeed: <Feed extends FeedType>(
    id: Id,
    feedType: Feed,
    query?: PageQuery & { postLimit?: number },
  ) =>
    get<ResultPage<Feed extends "posts" ? Post : Channel>>(path`menu/${id}/${feedType}`, {
      platform: App.platform,
      ...query,
    }),
  getInstallation: (id: Id) => get<Channel>(path`installations/${id}`),
  updateInstallation: (id: Id, changes: SaveRecord) =>
    post<Installation>(path`installations/${id}`, changes, stored),
  getInstallationMenuItems: (id: Id) => get<ResultPage<MenuNode>>(path`installations/${id}/menu/managed`),
  getInstallationUsers: (id: Id, query?: PageQuery & { enabled?: boolean }) =>
    get<ResultPage<UserRecord>>(path`installations/${id}/users`, query),
  getChannelAdmins: (id: Id, query?: SearchPageQuery) =>
    get<ResultPage<UserRecord>>(path`channels/${id}/admins`, query),

  // posts
  getChannelArticles: (channelId: Id, page?: PageQuery) =>
    get<ResultPage<Post>>(newsPaths.channelPosts(channelId), page),
  getArticle: (id: Id) => get<Post>(newsPaths.post(id)),
  createArticle: (channelId: Id, fields: SaveRecord) =>
    post<Post>(newsPaths.channelPosts(channelId), fields, stored),
  updateArticle: (id: Id, changes: SaveRecord) => post<Post>(newsPaths.post(id), changes, stored),
  deleteArticle: (id: Id) => remove(newsPaths.post(id), {}, stored),
  getPostLikes: (id: Id, page?: PageQuery) => get<LikePage>(newsPaths.postLikes(id), page),
  getPostAcknowledges: (id: Id, page?: PageQuery) =>
    get<ResultPage<{ user?: UserRecord; created: Iso }>>(newsPaths.postAcknowledgements(id), page),
  getBookmarks: (page?: PageQuery) => get<ResultPage<Bookmark>>("bookmarks", page),

  // comments
  getArticleComments: (postId: Id, page?: PageQuery) =>
    get<ResultPage<Comment>>(newsPaths.postComments(postId), page),
  getCommentReplies: (commentId: Id, page?: PageQuery) =>
    get<ResultPage<Comment>>(newsPaths.commentReplies(commentId), page),
  getUserComments: (userId: Id, page?: PageQuery) =>
    get<ResultPage<Comment>>(newsPaths.userComments(userId), page),
  createComment: (postId: Id, comment: CommentFields) =>
    post<Comment>(newsPaths.postComments(postId), comment),
  createCommentReply: (commentId: Id, comment: CommentFields) =>
    post<Comment>(newsPaths.commentReplies(commentId), comment),
  updateComment: (id: Id, comment: CommentFields) => post<Comment>(newsPaths.comment(id), comment),
  getCommentLikes: (id: Id, page?: PageQuery) => get<LikePage>(newsPaths.commentLikes(id), page),
  likeComment: (id: Id) => post<Likes>(newsPaths.commentLikes(id)),
  unlikeComment: (id: Id) => remove<Likes>(newsPaths.commentLikes(id)),

  // people and groups
  getUser: (id: Id) => get<UserRecord>(path`users/${id}`),
  getUsers: (query?: SearchPageQuery & { filter?: string }) => get<ResultPage<UserRecord>>("users", query),
  /** "me" stands for the signed-in user, whose held record is replaced with the answer. */
  updateUser: (id: Id, changes: object) =>
    put<UserRecord>(path`users/${id}`, changes, id === "me" ? { ...stored, onAnswer: takeUser } : stored),
  /** Takes the place of the signed-in user's picture. */
  uploadAvatar: (file: FileHandle) => {
    file.setUploadMethod(UploadMethod.multiPart("avatar"));
    return post<UserRecord>("users/me/avatar", {}, { ...stored, file, onAnswer: takeUser });
  },
  getGroups: (query?: SearchPageQuery & { public?: boolean }) => get<ResultPage<Group>>("groups", query),
  getManagedGroups: (query?: SearchPageQuery) => get<ResultPage<Group>>("groups/managed", query),
  getGroup: (id: Id) => get<Group>(path`groups/${id}`),
  addGroupUsers: (groupId: Id, userId: Id) => post(path`groups/${groupId}/users/${userId}`, {}, stored),
  removeGroupUsers: (groupId: Id, userId: Id) => remove(path`groups/${groupId}/users/${userId}`, {}, stored),
  recommend: (emails: string[]) => post("recommendations", { emails }, stored),

  // media and plugins
  uploadMedia: (
    form: FormData | null,
    file: FileHandle | null | undefined,
    { type }: { type: "image" | "video" | "raw" },
  ) => post<MediaRecord>("media", {}, upload(type, form, file)),
  getSecureMediaToken: () => get<{ token?: string }>("media/token"),
  getPluginType: (id: string) => get<PluginRecord>(path`plugins/${id}`),
  getManagablePluginTypes: () => get<ResultPage<PluginRecord>>("plugins/managable"),

  // reports
  getRanking: (name: string, { since = lastWeek(), until, limit }: ReportOptions & { limit?: number } = {}) =>
    get(path`ranking/${name}`, { since: iso(since), until: iso(until), limit, ...timezone() }, reports),
  getTimeseries: (
    name: string,
    { since = lastWeek(), until, intervals = "daily" }: ReportOptions & { intervals?: string } = {},
  ) =>
    get(
      path`timeseries/${name}`,
      { since: iso(since), until: iso(until), intervals, ...timezone() },
      reports,
    ),
  trackFileUpload: (method: "click" | "drop", count: number, context: string) =>
    sessionHolder()?.hasPreventTracking()
      ? nothing<unknown>()
      : post(
          "event",
          { event: "FILE_UPLOAD", properties: { method, count, context } },
          { apiPath: "tracking/" },
        ),
};

const memberSearch = {
  /** Null without a query, as there is nothing to look for. */
  spaces: ({ query, limit, offset }: SearchPageQuery) =>
    query
      ? get<ResultPage<{ id: Id; name: string }> | null>("spaces", { query, limit, offset })
      : nothing<ResultPage<{ id: Id; name: string }> | null>(),
  /** Null unless there is something to look for. */
  installationUsers: (id: Id | undefined, { query, limit, offset, extended, ...filter }: MemberQuery) =>
    search.available && id && query
      ? get<ResultPage<UserRecord> | null>(path`installations/${id}/users`, {
          ...filter,
          query,
          limit: limit || undefined,
          offset: offset || undefined,
          extended: extended === true,
        })
      : nothing<ResultPage<UserRecord> | null>(),
};

const search = { available: true, ...failing(memberSearch) };

export const api = {
  ...failing(operations),
  search,
  call,
  abortCall,

  obtainSessionInfo,
  addSessionID,
  isBreakingException,
  isPasswordRequiredException,
  isInputRequiredException,

  getSSOConfigs,
  getForcedSSO: (): SSOConfig | undefined => getSSOConfigs().find(({ forced }) => forced),
  /** Where the access page posts its form when the session is kept in a cookie. */
  getSessionsFormURL: (): string => `${App.system.baseURL}/api/sessions/form`,
  _getAppInfo: (): string => AppHeaderValues.quillmereApp,
  getPluginLink,
  /** What to remove from a stored id before asking the server for it. */
  regexUnsafeApiUrlParts: /[^a-z0-9]/gi,
};

/** An id that could change the address fails the call, without a request. */
function failing<Table extends Record<string, (...args: never[]) => ServerCall>>(table: Table): Table {
  const guarded = Object.entries(table).map(([name, operation]) => [
    name,
    (...args: never[]) => {
      try {
        return operation(...args);
      } catch {
        const exception: ServerException = { type: "InvalidParameterException" };
        return new Deferred<unknown, ServerException>().reject(exception).promise();
      }
    },
  ]);
  return Object.fromEntries(guarded) as Table;
}

function nothing<T>(): ServerCall<T> {
  return new Deferred<T, ServerException>().resolve(null as T).promise();
}

const callSession = (params?: CallSession | null): CallSession => ({
  sessionID: params?.sessionID,
  skipToken: params?.skipToken,
});
const childrenOf = (item: MenuNode) => item.children ?? { data: [], total: 0 };
const takeSession = (session: SessionInfo) => sessionHolder()?.takeSession(session);
/** Servers may store a change without answering the record. */
const takeUser = (user: UserRecord | null) => {
  ownChanges++;
  if (user?.id) sessionHolder()?.updateUser(user);
};
/** What was sent is stored. The answer adds to it: the whole configuration, the user who has it, or nothing. */
function takeUserConfig(sent: Partial<UserConfig>, answer: UserConfig | UserRecord | string | null): void {
  ownChanges++;
  const record = typeof answer === "string" ? {} : (answer ?? {});
  const stored = "id" in record || "config" in record ? record.config : record;
  sessionHolder()?.updateUserConfig({ ...sent, ...removeNoneValues(stored ?? {}) });
}
const takeLegalConfig = (config: LegalConfig) => sessionHolder()?.updateBranchLegalConfig(config);

/** How often the user has changed their own account. An answer from before such a change would undo it here. */
let ownChanges = 0;

const discoverAgain = (params?: CallSession | null): ServerCall => operations.discover(params);

/** A page that something on the way answered in the server's place must not sign the user out. */
function takeDiscoveredSession(session: SessionInfo | string | null): void {
  if (!session || typeof session === "string") throw new Error("The session discovery answered no session");
  const holder = sessionHolder();
  if (!holder || holder.givesWay(session)) return;
  // Somebody may be writing here, and goes to sign in again when it suits. Whoever has signed out in another tab is gone.
  const hasExpired = !session.user && runsFor("loggedin") && holder.isOnDevice();
  if (hasExpired) holder.noticeEnd();
  else takeSession(session);
  // With a cookie, also visitors learn in this way that somebody has signed in in another tab.
  if (session.user && !document.querySelector(".sign-in")) restartWhen("loggedout");
}

/** A sign-in may leave out whose session it answers. */
function withUser(session: SessionInfo): SessionInfo | PromiseLike<SessionInfo> {
  const { sessionID, user } = session;
  if (user) return session;
  return operations
    .discover({ sessionID, skipToken: true }, { sessionProcessing: false })
    .then((discovered) => ({ sessionID, ...discovered }));
}

function upload(
  type: "image" | "video" | "raw",
  form: FormData | null,
  file?: FileHandle | null,
): CallParams {
  const named = form?.get("file");
  const name = file?.fileName() ?? (named instanceof File ? named.name : undefined);
  return { file: form ?? file ?? undefined, headers: mediaMeta(type, name) };
}

/** Takes over the session of a sign-in and enters the app, which a start under way does by itself. */
function obtainSessionInfo(session: SessionInfo): void {
  takeSession(session);
  restartWhen("loggedout");
}

function leaveSession(): void {
  // Not those of whoever was here before: one may have only tried to sign in.
  ownDeviceStorage.close(sessionHolder()?.getUserId());
  ownTabStorage.handTo(undefined);
  takeSession({});
  // Whoever signs in next begins at home, not where somebody has left.
  restartWhen("loggedin", { atHome: true });
}

/** Nobody has to stay because the session has ended by itself. */
function leaveEndedSession(exception: ServerException): ServerCall | undefined {
  if (!isFromStranger(exception)) return undefined;
  leaveSession();
  return nothing();
}

function restartWhen(state: AppState, options?: { atHome: boolean }): void {
  if (runsFor(state)) void import("../session/reload").then(({ reload }) => reload(options));
}

type AppState = "loggedin" | "loggedout";

/** The class of the document root tells who the running app was started for. */
const runsFor = (state: AppState) => document.documentElement.classList.contains(state);

function getSSOConfigs(): SSOConfig[] {
  return Object.entries(App.ssoConfig ?? {}).flatMap(([id, config]) =>
    config.type ? [{ id, ...config, type: config.type }] : [],
  );
}

/** The address of a plugin's own page, undefined when it has none. */
function getPluginLink(
  item: Partial<Installation> & { installation?: Partial<Installation> },
  mode?: string,
): string | undefined {
  const url = parseURL(item.pluginURL ?? item.installation?.pluginURL ?? "");
  if (!url) return undefined;
  addQuery(url, { mode });
  return url.href;
}

razo.setModule("yq.api", api);
