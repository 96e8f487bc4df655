/**
 * The directory of the app's pages: rooms open each other's pages by name. The room that ties the others together
 * enters itself here, and loads a page's code when it is asked for.
 */
import type { HypermediaLink } from "../api/HypermediaLinkStore";
import type { Id, SessionInfo } from "../api/records";
import type { ServerException } from "../api/ServerException";
import { authMgr } from "../session/authMgr";
import type { NavigationData, Page } from "./Page";

/** The two sign-in pages, as the start and the interruptions of a session use them. */
export interface SignInPage extends Page {
  /** Present while the page is open as a dialog. */
  dialog?: unknown;
  show(options?: SignInOptions): unknown;
  /** The page would consist of one single sign-on only, which can start without it. */
  canSubmitWithoutShow(): boolean;
  submitWithoutShow(event?: Event): void;
  /** Does what the start address asks for by its `action`. */
  handleURLAction(parameters: Record<string, string>): unknown;
  showGroupChooser(session: SessionInfo): unknown;
  /** The server-driven page only: goes on with the session that a tab of the native shell has brought. */
  afterSSO?(sessionID: string): unknown;
  /** The classic page only. */
  initCompleteProfileView?(link: HypermediaLink): void;
  showView?(name: string): void;
}

export interface SignInOptions extends NavigationData {
  asDialog?: boolean;
  asPage?: boolean;
  forcedView?: string;
  preventHide?: boolean;
}

export interface ErrorPage extends Page {
  show(failure?: Partial<ServerException>): unknown;
}

export interface GroupChooser extends Page {
  show(options?: NavigationData & { filter?: Record<string, string> }): unknown;
}

export interface ProfilePage extends Page {
  /** While the chat rules over the toolbar of phones: a profile above the chat shows it, and hides it again. */
  enableToolbarManaging(): void;
  disableToolbarManaging(): void;
}

export interface ChatOptions {
  basePath: string;
  defaultConversation?: { id: Id; kind: string };
}

type Load<P extends Page = Page> = () => Promise<P>;

export interface PageDirectory {
  // before and beside the session
  download: Load;
  legal: Load;
  error: Load<ErrorPage>;
  lock: Load;
  serverDrivenSignIn: Load<SignInPage>;
  classicSignIn: Load<SignInPage>;
  accessSignIn: Load;
  welcome: Load;

  // content
  /** Hosts the newer pages of news, content and web-component plugins, each by its address. */
  contentHost(url: string, data: NavigationData): Promise<Page>;
  menuFolder: Load;
  feed: Load;
  post: Load;
  userList: Load;
  statistics: Load;
  archive: Load;
  journeyPost: Load;
  staticPage: Load;
  plugin: Load;
  chat(options: ChatOptions): Promise<Page>;
  chatDeactivated: Load;
  editor: Load;

  // people and search
  profile: Load<ProfilePage>;
  network: Load;
  employeeDirectory: Load;
  directorySearch: Load;
  searchResults(address: string): Promise<Page>;
  mobileSearch(query?: string): Promise<Page>;

  // the user's own
  notifications: Load;
  launchpad: Load;
  bookmarks: Load;
  achievements: Load;
  groupChooser: Load<GroupChooser>;
  settings: Load;
  password: Load;
  integration: Load;
  notificationSettings: Load;
  language: Load;
  account: Load;
  feedback: Load;
  recommend: Load;
}

let directory: PageDirectory | undefined;

export function providePages(pages: PageDirectory): void {
  directory = pages;
}

export function pages(): PageDirectory {
  if (!directory) throw new Error("The app's pages are not known yet.");
  return directory;
}

/** The sign-in page in use: the server's own views where it has delivered them. */
export function signInPage(): Promise<SignInPage> {
  return authMgr.hasOnboardingConfig() ? pages().serverDrivenSignIn() : pages().classicSignIn();
}
