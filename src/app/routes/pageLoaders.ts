/** Where the code of each page lies. A page is loaded when its route is first opened. */
import { askAhead } from "../../core/api/askedAhead";
import { outsideFunctions } from "../../core/page/outsideFunctions";
import type { NavigationData, Page } from "../../core/page/Page";
import { type PageDirectory, providePages } from "../../core/page/pages";
import { shellParts } from "../../navigation/shellParts";
import { once } from "./once";

/**
 * Builds a new page on each call. The two directory entries below share this function, not a page
 * object.
 */
const directory = async (): Promise<Page> =>
  new (await import("../../people/directory/EmployeeDirectoryPage")).EmployeeDirectoryPage();

/**
 * Takes the host by way of ./contentRoutes, because loading that module also registers the route
 * table. Imported straight from its own module, the host could be opened before there are any
 * routes.
 */
const contentPageHost = once(async () => (await import("./contentRoutes")).ContentPageHost);

/**
 * There are two kinds of entries. Those with `new` build a fresh page on every call, so nothing
 * kept in the object carries over to the next one. Those that return an export of the module hand
 * out the same object each time, and whoever shows it has to pass everything that differs between
 * two visits. Code that has arrived is not fetched again, as the browser keeps loaded modules.
 */
export const pageLoaders: PageDirectory = {
  // before and beside the session
  download: async () => (await import("../../signin/app-download/DownloadPage")).downloadPage,
  legal: async () => (await import("../../signin/legal/LegalPage")).legalPage,
  // Also shown directly, past the usual opening of pages: `haltedStart` calls show on it with the
  // failure.
  error: async () => (await import("../../people/instead/ServerErrorPage")).serverErrorPage,
  lock: async () => (await import("../../container/lock/LockPage")).lockPage,
  serverDrivenSignIn: async () =>
    (await import("../../signin/server-driven/ServerDrivenSignInPage")).signInPage,
  classicSignIn: async () => (await import("../../signin/classic/ClassicSignInPage")).classicSignInPage,
  /** The page of the web access area. */
  accessSignIn: async () => (await import("../../signin/access/AccessSignInPage")).default,
  // The `welcome` rule shows this one itself, over a page that is already there.
  welcome: async () => (await import("../../signin/welcome/WelcomePage")).welcomePage,

  // content
  /** Hosts the newer pages of news, content and web-component plugins, each by its address. */
  contentHost: async (url: string, data: NavigationData): Promise<Page> =>
    (await contentPageHost()).open(url, data),
  menuFolder: async () => new (await import("../../navigation/menu-folder/MenuFolderPage")).MenuFolderPage(),
  feed: async () => new (await import("../../news/classic/FeedPage")).FeedPage(),
  // One object for all posts, unlike `feed` above, which is built anew.
  post: async () => (await import("../../news/classic/PostPage")).postPage,
  userList: async () => (await import("../../news/people-list/UserListPage")).userListPage,
  statistics: async () => (await import("../../news/statistics/StatisticsPage")).statisticsPage,
  archive: async () => (await import("../../news/classic/ArchivePage")).archivePage,
  journeyPost: async () => new (await import("../../news/journey/JourneyPostPage")).JourneyPostPage(),
  staticPage: async () => new (await import("../../news/pages/static-page/StaticPage")).StaticPage(),
  plugin: async () => {
    // What answers plugins, and has to be there before them.
    import("../../content/plugins/EmbeddedContentResponder").catch(() => undefined);
    // Only this import is awaited. If it fails the loader rejects, whereas a failure of the
    // responder is swallowed above and the plugin page opens all the same.
    return new (await import("../../container/plugin/PluginPage")).PluginPage();
  },
  chat: async (options) => new (await import("../../container/chat/ChatPage")).ChatPage(options),
  chatDeactivated: async () =>
    new (await import("../../people/instead/ChatDeactivatedScreen")).ChatDeactivatedScreen(),
  editor: async () => {
    // Its largest part comes at the same time. Who needs it asks again, and tells when it does not arrive.
    import("../../editor/rich-text/component/startEditor").catch(() => undefined);
    // Not held up by the import above: the page may be returned before the rich text part has
    // arrived.
    return (await import("../../editor/page/EditorPage")).editorPage;
  },

  // people and search
  profile: async () => (await import("../../people/profile/ProfilePage")).profilePage,
  network: async () => new (await import("../../people/colleagues/ColleaguesPage")).ColleaguesPage(),
  employeeDirectory: directory,
  directorySearch: directory,
  // The address goes into the constructor, so another search gets a page object of its own.
  searchResults: async (address) =>
    new (await import("../../search/page/SearchResultsPage")).SearchResultsPage(address),
  mobileSearch: async (query) =>
    new (await import("../../search/phone/MobileSearchPage")).MobileSearchPage(query),

  // the user's own
  notifications: async () => (await import("../../navigation/inbox/NotificationsPage")).notificationsPage,
  launchpad: async () => {
    // Stands before the import so that the request and the code are under way together. After it,
    // the request would wait for the code.
    askAhead({ endpoint: "/api/launchpad/apps" });
    return (await import("../../navigation/launchpad/LaunchpadPage")).launchpadPage;
  },
  bookmarks: async () => (await import("../../news/bookmarks/BookmarksPage")).bookmarksPage,
  achievements: async () => (await import("../../people/achievements/AchievementsPage")).achievementsPage,
  // Has to stay a shared object: the `groups` rule looks at its `widget` to decide whether to show
  // it, and a fresh one would defeat that check.
  groupChooser: async () => (await import("../../signin/groups/GroupManager")).groupManager,
  // Serves as the fallback too, for topics under `/about` and `/settings` that have no page of
  // their own.
  settings: async () => (await import("../../people/settings/SettingsPage")).settingsPage,
  password: async () => (await import("../../signin/password/ChangePasswordPage")).changePasswordPage,
  integration: async () =>
    new (
      await import("../../people/settings/connected-accounts/IntegrationDetailPage")
    ).IntegrationDetailPage(),
  notificationSettings: async () =>
    (await import("../../people/settings/notifications/NotificationSettingsPage")).notificationSettingsPage,
  language: async () =>
    (await import("../../people/settings/language/LanguageSettingsPage")).languageSettingsPage,
  account: async () =>
    (await import("../../people/settings/account/AccountSettingsPage")).accountSettingsPage,
  // Reached by two addresses, `/about/feedback` and `/settings/feedback`.
  feedback: async () => (await import("../../people/settings/FeedbackPage")).feedbackPage,
  recommend: async () => (await import("../../people/recommend/RecommendPage")).recommendPage,
};

// Happens as soon as this module is loaded. From then on, code that does not import this directory
// can get at its entries through `pages()`, as BackendUrlMigrator does for the error page, so this
// module must be loaded before such a call.
providePages(pageLoaders);
shellParts.searchFlyout = async () => (await import("../../search/flyout/SearchFlyout")).SearchFlyout;
// Resolves to the whole module, as does the loader below, while the search flyout above resolves
// to a single export.
shellParts.sharePointBridge = () => import("../../container/sharePoint/SharePointHostBridge");
outsideFunctions.load = () => import("../outside/uiUtil");
