/**
 * Where the code of each page lies. A page is loaded when its route is first opened; what is not built yet shows
 * its title over an empty page.
 */
import type { HypermediaLink } from "../api/HypermediaLinkStore";
import type { Id, SessionInfo } from "../api/records";
import type { ServerException } from "../api/ServerException";
import type { NavigationData, Page } from "../page/Page";
import { authMgr } from "../session/authMgr";
import { showFailedStart } from "../start/failedStart";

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

export interface ChatOptions {
  basePath: string;
  defaultConversation?: { id: Id; kind: string };
}

const placeholder =
  <P extends Page = Page>(id: string) =>
  async (): Promise<P> => {
    const { PlaceholderPage } = await import("../../navigation/placeholder/PlaceholderPage");
    return new PlaceholderPage(id) as Page as P;
  };

export const pageLoaders = {
  // before and beside the session
  download: placeholder("download"),
  legal: placeholder("legal"),
  error: async (): Promise<ErrorPage> => ({ id: "error", show: showFailedStart }),
  lock: async (): Promise<Page> => (await import("../../container/lock/LockPage")).lockPage,
  serverDrivenSignIn: placeholder<SignInPage>("signin"),
  classicSignIn: async (): Promise<SignInPage> =>
    (await import("../../signin/classic/ClassicSignInPage")).classicSignInPage,
  welcome: placeholder("welcome"),

  // content
  /** Hosts the newer pages of news, content and web-component plugins, each by its address. */
  contentHost: async (url: string, data: NavigationData): Promise<Page> =>
    (await import("../../news/page-host/ContentPageHost")).ContentPageHost.open(url, data),
  menuFolder: async (): Promise<Page> =>
    new (await import("../../navigation/menu-folder/MenuFolderPage")).MenuFolderPage(),
  feed: placeholder("feed"),
  post: placeholder("post"),
  userList: placeholder("userList"),
  statistics: placeholder("statistics"),
  archive: placeholder("archive"),
  journeyPost: placeholder("journeyPost"),
  staticPage: placeholder("staticPage"),
  plugin: placeholder("plugin"),
  chat: (_options: ChatOptions) => placeholder("chat")(),
  chatDeactivated: placeholder("chat"),
  editor: placeholder("editor"),

  // people and search
  profile: placeholder("profile"),
  network: placeholder("network"),
  employeeDirectory: placeholder("network"),
  directorySearch: placeholder("network"),
  searchResults: (_address: string) => placeholder("search")(),
  mobileSearch: placeholder("search-page-mobile"),

  // the user's own
  notifications: async (): Promise<Page> =>
    (await import("../../navigation/inbox/NotificationsPage")).notificationsPage,
  launchpad: async (): Promise<Page> =>
    (await import("../../navigation/launchpad/LaunchpadPage")).launchpadPage,
  bookmarks: placeholder("bookmarks"),
  achievements: placeholder("achievements"),
  groupChooser: async (): Promise<GroupChooser> =>
    (await import("../../signin/groups/GroupManager")).groupManager,
  settings: placeholder("settings"),
  password: placeholder("password"),
  integration: placeholder("integration"),
  notificationSettings: placeholder("notificationSettings"),
  language: placeholder("language"),
  account: placeholder("account"),
  feedback: placeholder("feedback"),
  recommend: placeholder("recommend"),
};

/** The sign-in page in use: the server's own views where it has delivered them. */
export function loadSignInPage(): Promise<SignInPage> {
  return authMgr.hasOnboardingConfig() ? pageLoaders.serverDrivenSignIn() : pageLoaders.classicSignIn();
}
