/**
 * The records that client and platform exchange. Both sides import them from here. `*` beside a field or above a type:
 * this is how client and demo platform understand each other; another platform may have to be asked.
 */

export type Id = string;
export type Iso = string;
export type Html = string;
export type Locale = string;
export type Localized<T> = Record<Locale, T>;
export interface Image {
  url: string;
  width?: number;
  height?: number;
}
export type Images = Record<string, Image>; // renditions by name
export interface Titled {
  localization?: Localized<{
    title: string;
    shortTitle?: string;
    description?: string;
    entity_singular?: string;
    icon?: string;
    image?: Images;
  }>;
}
/** The first three are a user's, the others are on a record. */
export type Right =
  | "ACCESS_ADMIN"
  | "ACCESS_ADMIN_DASHBOARD"
  | "CREATE_INSTALLATION"
  | "CONTENT"
  | "CONTRIBUTE"
  | "MODIFY"
  | "CREATE"
  | "DELETE"
  | "ALTER_ICON"
  | "TRANSFER_OWNERSHIP";
export type Platforms<T = string> = { ios?: T; android?: T };

export interface Link {
  href: string;
  method?: string;
  contentType?: string;
  parameters?:
    | Record<string, { value?: unknown; enum?: unknown[]; required?: boolean }>
    | { id: string; value: unknown }[];
}
export interface Linked {
  ref?: string; // key of its links in the client
  links?: Record<string, Link>;
}
export interface ResultPage<T> extends Linked {
  data?: T[];
  total?: number;
  offset?: number;
  limit?: number;
  cursor?: string;
  rights?: Right[];
}
export interface ErrorRecord extends Linked {
  type: string;
  identifier: number;
  extended?: { parameterName?: string; cause?: string };
  sessionID?: string;
  csrfToken?: string;
  user?: UserRecord;
  legalConfig?: LegalConfig;
  legalDocs?: LegalDocument[];
}

// session, user, tenant
export interface SessionInfo {
  sessionID?: string;
  csrfToken?: string;
  user?: UserRecord; // absent: signed out
  token?: { config: { flags?: string[] }; branch: BranchRecord; menuNodes?: { data: MenuNode[] } }; // no nodes = no public area
  app?: { onboarding?: OnboardingConfig };
  groups?: { total: number }; // to choose from
}
export interface UserRecord {
  id: Id;
  entityType: "user";
  firstName?: string;
  lastName?: string;
  position?: string;
  department?: string;
  location?: string;
  status: "activated" | "pending";
  enabled?: boolean;
  pending?: boolean;
  created?: Iso;
  deactivatedAt?: Iso;
  externalID?: string;
  userName?: string;
  groupIDs?: Id[];
  role?: { type: string }; // "admin", "editor", ...
  avatar?: Images; // original, thumb (200 x 200), icon (48 x 48)
  profile: { avatar?: Images; [slug: string]: unknown }; // avatar: same as above
  pushChannel?: string;
  chatOptOut?: boolean;
  links?: { conversation?: Link }; // href: app path of the direct chat
  config?: UserConfig; // one's own only
  branch?: BranchRecord; // in session and error records only
  rights?: Right[];
  emails?: { primary?: string; placeholder?: boolean }; // *
  signInKind?: "password" | "sso" | "simpleCode" | "temporary"; // *
  hasPassword?: boolean; // *
}
export interface UserConfig {
  locale?: Locale;
  flags?: string[];
  tutorialActive?: boolean;
  signupGroupsActive?: boolean;
  chatOptOut?: boolean;
  preventTracking?: boolean;
  notifications?: { email: boolean };
  notificationSettings?: NotificationSettings;
}
export type NotificationSettings = Record<string, { push?: boolean; email?: boolean }>; // posts, comments, mentions, chat, ...
export interface BranchRecord {
  id: Id;
  name: string;
  slug: string;
  config: BranchConfig;
  plugins?: { data: PluginRecord[] };
  colors?: { backgroundColor?: string; textColor?: string };
  image?: { icon?: Image };
}
export interface BranchConfig {
  availableLocales: Locale[];
  defaultLocale: Locale;
  flags: string[];
  displayName?: string;
  customJS?: string[];
  customCSS?: string;
  backgroundImage?: Images;
  signupGroupsActive?: boolean;
  tutorialActive?: boolean;
  whitelabelConfig?: { secureCdnURL?: string };
  passwordPolicy?: unknown;
  tutorialParts?: { contents: Localized<{ title?: string; content?: Html; image?: Images }> }[];
  legal?: LegalConfig;
  profileFields?: ProfileField[]; // in display order
  appDistribution?: AppDistribution; // *
}
export interface ProfileField extends Titled {
  slug: string;
  type: string; // "string", "image"
  readOnly?: boolean;
  optional?: boolean;
  primary?: boolean;
  visible?: boolean; // missing: the client discovers again
  format?: string; // phone, email, uri, address, slack, linkedin, userAvatar
}
export interface AppDistribution {
  storeLinks?: Platforms;
  downloadLinks?: Platforms;
  recommendedVersions?: Platforms;
  redemptionLink?: string; // *
  sections: {
    type: "directDownloadPage" | "appleBusinessManager" | "customerPublicStore";
    links?: { platform: "ios" | "android"; link: string }[];
  }[];
}
export interface LegalConfig {
  items: LegalDocument[];
  confirmation?: {
    enabled: boolean;
    resetConfirmation?: boolean;
    localization: Localized<{ content: string }>; // "{slug}" in it becomes a link
  };
}
export interface LegalDocument {
  id: Id;
  slug: string;
  majorVersion: number;
  minorVersion: number;
  confirmable?: boolean;
  showInPublic?: boolean;
  visibility?: string;
  localization: Localized<{ title: string; content?: Html; url?: string }>;
}
export interface Group {
  id: Id;
  lastName: string; // display name
  name?: string; // display name once more
  type?: "conditional";
  config?: Titled;
  users?: { total: number };
}
export interface ConnectedAccount {
  target: "ms365";
  features: ("search" | "widgets")[];
  credentials?: { name: string; accountId: string };
}

// sign-in
export interface OnboardingConfig {
  views: OnboardingView[];
}
export interface OnboardingView {
  id: string; // signin, sso, accesscode, bonding, access
  type: "form" | "sso" | "external";
  display?: string; // "embedded", "button"
  links: Record<string, OnboardingLink>; // submit; start for "sso"
  recovery?: OnboardingView; // id "code", "email" or "mixed"
  configKey?: string;
  displayName?: string;
  localization?: Localized<{ title?: string; description?: string; label?: string }>;
}
export interface OnboardingLink extends Link {
  form?: OnboardingField[];
  localization?: Localized<{ label?: string; title?: string }>;
}
export interface OnboardingField {
  id: string; // identifier, secret, firstName, lastName, userName, emails/primary, slug, recoveryCode
  format: "email" | "password" | "text";
  value?: string;
  required?: boolean;
  localization?: Localized<{
    title?: string;
    placeholder?: string;
    description?: string;
    icon?: string;
  }>;
}
export interface SSOConfig {
  id: string;
  type: string; // "OpenID", "SAML"
  name?: string;
  baseURL?: string;
  basicAuth?: boolean;
  forced?: boolean;
  alternativeReviewerLogin?: boolean;
}

// menu, installations, plugins
/** A news page shows the newest posts of each channel, or all posts in one list. */
export type FeedType = "dashboard" | "posts";
export interface MenuNode {
  id: Id;
  nodeType: "folder" | "installation" | "divider" | "internal-page";
  level?: number;
  parentID?: Id; // first level: the tenant's id
  etag?: string; // root only, never empty; new with any change below, markers included
  installationID?: Id;
  installation?: Installation;
  pluginID?: string;
  spaceID?: Id;
  restrictedPluginID?: string; // "news": this folder is a news page
  feedTypes?: FeedType[];
  dashboardChannelPostLimit?: number;
  sidebarChannelList?: "always" | "never" | "active";
  marker?: boolean;
  unreadMarker?: UnreadMarker;
  unreadCount?: number;
  reference?: string;
  config?: Titled & {
    icon?: string;
    logo?: Images;
    logoDark?: Images;
    showInToolbar?: boolean;
    toolbarPosition?: number | string;
  };
  /** Of pages that belong to no installation; by default the id is the path. */
  link?: string;
  target?: string;
  children?: ResultPage<MenuNode>;
}
export interface UnreadMarker extends Linked {
  ref: string;
  number: number;
  present: boolean;
  hasMore?: boolean;
  label?: string; // of the root: global count
}
export interface Installation extends Linked {
  id: Id;
  entityType: "installation";
  pluginID: string;
  spaceID?: Id;
  published?: Iso | boolean;
  updated?: Iso;
  rights?: Right[];
  config?: Titled & {
    icon?: string;
    logo?: Images;
    showAdminActions?: boolean;
    showPageBackground?: boolean;
    wideMode?: boolean;
  };
  contents?: Localized<{ title?: string; content?: Html; translated?: boolean }>; // pages
  targetURL?: string; // links only, like the next two
  enforceNewWindow?: boolean;
  iosNavbar?: boolean;
  pluginURL?: string; // * page of a plugin: getPluginLink answers it, a mode as ?mode=
  plugin?: { id: string; config?: Titled };
  targetActivationStates?: string[];
  unreadMarker?: UnreadMarker;
  unreadCount?: number;
  reference?: string;
}
export type Topic = "commenting" | "liking" | "acknowledging" | "sharing";
export type Allowed = { [K in `${Topic | "highlighting"}Allowed`]?: boolean };
export type Enabled = { [K in `${Topic}Enabled`]?: boolean } & { highlighted?: boolean };
export type Notify = ("push" | "email")[];
export interface Channel extends Installation, Allowed {
  contentType: "articles" | "pictures" | "updates";
  type?: string;
  displayAuthor?: boolean;
  visibleInPublicArea?: boolean;
  layout?: { primaryMedia?: "small" | "big" | "big-first" };
  notificationChannelsAllowed?: Notify;
  notificationChannelsDefault?: Notify;
  commentingEnabledDefault?: boolean;
  likingEnabledDefault?: boolean;
  acknowledgingEnabledDefault?: boolean;
  sharingEnabledDefault?: boolean;
  highlightingEnabledDefault?: boolean;
  articles?: ResultPage<Post>; // dashboards only
}
export interface PluginRecord {
  id: string;
  webcomponentPlugin?: boolean;
  sandboxed?: boolean;
  nativeViewTargets?: string[];
  trustedOrigins?: string[];
  config?: Titled;
  installations?: { total: number };
  webcomponentConfigs?: {
    Client?: {
      bundleScript: string;
      apiURL: string;
      tags: Record<string, string>; // * the page's is under "Client"
    };
  };
}
// *
export interface LaunchpadApp {
  id: Id;
  label: string;
  description?: string;
  url: string;
  image?: string;
  enforceNewWindow?: boolean;
  usageCount?: number;
}

// posts
export type PostImage = {
  [K in "crop" | "compact" | "compact_first" | "wide" | "wide_first" | "original"]?: Image;
};
export interface PostVideo {
  url: string;
  title?: string;
  format?: string;
  duration?: number;
  publicId?: string;
  size?: number;
  width?: number;
  height?: number;
  thumbnail?: Image;
  html?: Html;
}
export interface PostContent {
  title?: string;
  teaser?: string;
  content?: Html;
  image?: PostImage;
  video?: PostVideo;
  imageCaption?: string;
  kicker?: string;
  feedTitle?: string;
  feedTeaser?: string;
  feedImage?: PostImage;
  feedVideo?: PostVideo;
  translated?: boolean;
}
export interface Likes {
  total: number;
  isLiked: boolean;
}
/** `target` is missing when the reader may no longer see it. */
export interface Bookmark {
  targetID: Id;
  targetType: "post";
  target?: Post;
}

export interface Acknowledgements {
  total: number;
  isAcknowledged: boolean;
}
export interface Post extends Linked, Allowed, Enabled {
  id: Id;
  entityType: "post";
  channelID: Id;
  channel?: Channel;
  contentType: Channel["contentType"];
  contents: Localized<PostContent>;
  layout?: Channel["layout"];
  published?: Iso;
  unpublished?: Iso;
  updated: Iso;
  notificationChannels?: Notify;
  author?: UserRecord;
  authorID?: Id;
  creatorId?: Id;
  externalID?: string;
  campaignId?: Id;
  rights?: Right[];
  source?: {
    type?: string; // "demo", "feed"
    name?: string;
    externalLink?: string;
  };
  likes?: Likes;
  acknowledgements?: Acknowledgements;
  comments?: { total: number; rights?: Right[] }; // total: comments and replies
  sharingURLs?: { default?: string };
  /** All else that is left of a post that was deleted here is its id. */
  deleted?: boolean;
}
export interface Comment extends Linked {
  id: Id;
  entityType: "comment";
  parentID: Id;
  parentType: "post" | "comment";
  rootID: Id; // post
  parent?: Comment | Post;
  author?: UserRecord;
  authorID: Id;
  text: string;
  image?: Images | null;
  created: Iso;
  published: boolean;
  rights?: Right[];
  likes?: Likes; // without them it cannot be liked
  comments?: { total: number; rights?: Right[]; data?: Comment[] };
  status?: "hidden_for_moderation" | "removed" | "removed_by_author" | "approved"; // *
}
export interface PostStats {
  registeredVisits: number;
  registeredVisitors: number;
  shares: number;
}
// *
export interface JourneyPost {
  id: Id;
  title?: Html;
  content: Html;
  receivedAt: Iso;
}
export interface SaveRecord extends Enabled {
  contents?: Localized<Record<string, unknown> | null>;
  published?: boolean | Iso | null;
  unpublished?: boolean | Iso | null;
  notificationChannels?: Notify | string | null;
  sharingURLs?: string | { default: string };
  source?: Post["source"];
  campaignId?: Id | null;
  authorID?: Id;
  channelID?: Id;
  config?: object;
}
export interface Campaign {
  id: Id;
  title: string;
  goal?: string;
}

export interface ProfileFieldValues {
  results: string[];
  after_key?: string; // none on the last page
}
export interface BranchIntegration {
  id: string;
  [field: string]: unknown;
}

// inbox, search, media
export interface InboxPage {
  data: InboxEntry[];
  cursor?: string;
  unseen: number;
  newestId?: Id;
}
// * from text on
export interface InboxEntry {
  id: Id;
  createdAt: Iso;
  updatedAt: Iso;
  readAt?: Iso;
  text: string;
  link: string;
  caption?: string;
  source?: string;
  userId?: Id;
  icon?: string;
}
export type SearchType = "content" | "files" | "installation" | "launchpadApp" | "ms365" | "post" | "user";
export type Choice = { id: string; title: string };
export interface SearchRequest {
  q: string;
  types: SearchType[];
  limit: number;
  cursor?: string;
  include?: { filterSuggestions: boolean; filterDescriptions: boolean };
  sort?: { type: "relevance" | "recent" | "alphabetical"; asc?: boolean }[];
  filters?: {
    author?: Id[];
    hashtag?: string[];
    newsChannel?: Id[];
    updatedAt?: { from?: Iso; to?: Iso };
  };
}
export interface SearchDiscovery {
  types: { id: SearchType; filters?: ("author" | "hashtag" | "newsChannel" | "updatedAt")[] }[];
}
export interface SearchResult {
  entries: SearchResultEntry[];
  total: number;
  cursor?: string;
  request: SearchRequest;
  filterSuggestions?: Record<string, Choice[]>;
  filterDescriptions?: Record<string, Record<string, Choice>>;
}
export interface SearchResultEntry {
  id: Id;
  type: "installation" | "launchpadApp" | "medium" | "ms365" | "post" | "user";
  title: Html;
  link: string;
  content?: Html;
  updatedAt?: Iso;
  breadcrumbs?: { title: string; link: string }[];
  image?: { type: "image"; href: string } | { type: "font"; char: string };
  icon?: { char: string };
  authorId?: string; // "null" = none
  enforceNewWindow?: boolean | 1;
}
export interface MediaInfo extends Image {
  type: "image" | "video" | "raw";
  publicID: string;
  format?: string;
  size?: number;
  duration?: number;
}
export interface MediaRecord {
  publicID: string;
  label: string;
  resourceInfo: MediaInfo;
  transformations?: {
    t_mp4?: { resourceInfo: MediaInfo };
    t_preview?: {
      status: string; // "FINISHED"
      resourceInfo: MediaInfo;
    };
  };
}
export interface VideoThumbnail {
  id: string;
  active: boolean;
  items: {
    quality: "thumbnail" | "Original View";
    url: string;
    dimension: { width: number; height: number };
  }[];
}

// app.json
export interface AppConfig {
  appSlug: string;
  appTitle: Localized<string>;
  branchSlug?: string;
  branchSnapshot: BranchRecord; // flags before a session
  distConfig: {
    type: string; // "web"
    storeLinks: string[];
  };
  activeDirectory?: boolean;
  options?: Record<string, unknown>; // white-label options
  system: {
    baseURL: string;
    type: "test" | "live";
    region: string;
    systemSlug: "live" | "liveDE" | "testDE" | "dev" | "local";
    webURLs: Record<
      "default" | "production" | "yub" | "appForQuillmereControl" | "plugin-form" | "vorne" | "zorv",
      string
    >;
  };
  publicArea?: { apiToken: string; restrictedPlatforms?: string[] };
  ssoConfig?: Record<string, Partial<SSOConfig>>; // basicAuth; the rest *: getSSOConfigs and getForcedSSO answer from here
  settings?: Settings;
}
export interface MicroFrontendEntry {
  frontend: string; // script URL#entry function
  backend: string;
  integrity?: string; // hash of the script, as browsers check it
}
// * addresses; they override those of the build
export interface Settings {
  mediaHosts?: string[];
  videoEmbedURL?: string;
  videoPlayoutURL?: string;
  videoImageHosts?: string[];
  googleMapsURL?: string;
  appleMapsURL?: string;
  slackURL?: string;
  linkedinURL?: string;
  integrationLoginReturnURL?: string;
  sharePointOrigin?: string;
  sessionRecordingID?: string;
  formerBackendURLs?: string[];
  microFrontends?: { chat?: MicroFrontendEntry };
  simpleCode?: { identifierPrefix: string; secretPrefix: string; mailDomain: string };
}
