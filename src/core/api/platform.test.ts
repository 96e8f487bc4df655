// @vitest-environment node
/** Every operation once against the demo platform, so that the two sides of the contract stay in step. */
import { afterAll, beforeAll, describe, expect, test, vi } from "vitest";
import { BrowserFileHandle } from "../adapters/BrowserFileHandle";
import { setApiRequestBuilder } from "../adapters/requestBuilder";
import { InstallationsClient } from "../installations/InstallationsClient";
import { PluginInstallationsClient } from "../installations/PluginInstallationsClient";
import { IntegrationsClient } from "../integrations/IntegrationsClient";
import { JourneyClient } from "../journeys/JourneyClient";
import { MenuClient } from "../menu/MenuClient";
import { UsersClient } from "../people/UsersClient";
import { PostsClient } from "../posts/PostsClient";
import { yq } from "../yq";
import { api } from "./api";
import { AppHeaderValues } from "./AppHeaderValues";
import { CampaignsClient } from "./CampaignsClient";
import { HypermediaLinkStore } from "./HypermediaLinkStore";
import { MediaClient } from "./MediaClient";
import { MovingimageClient } from "./MovingimageClient";
import { NotificationsInboxClient } from "./NotificationsInboxClient";
import type { Comment, Post, SessionInfo } from "./records";
import { hasMoreResults } from "./resultPage";
import { SearchClient } from "./SearchClient";
import { SessionRequestBuilder } from "./SessionRequestBuilder";

/**
 * Stays undefined when starting the demo fails, which is why `afterAll` closes it with `?.`.
 */
let demo: import("../../../demo/start").Demo;
/**
 * Replaced by the result of the sign-in. Until then both fields are undefined, so the sign-in
 * itself has no session id or token to offer.
 */
let session: SessionInfo = {};
let usesSessionHeader = false;
/** Ids of the demo content by name. */
let ids: Record<"newsPage" | "companyChannel" | "employee" | "editor", string>;
/**
 * First post of the company channel, shared by the reading, search and sign-out tests. The test
 * that edits and deletes writes a post of its own, so this one keeps its title and id.
 */
let post: Post;

/**
 * Talks to the demo's own endpoints under `/demo/` with plain `fetch`, past the request builder
 * and the clients under test. Without a `body`, `JSON.stringify(undefined)` yields undefined, so a
 * GET goes out with none. The answer has to be JSON, and `T` is the caller's word for its shape.
 */
const control = async <T>(method: string, path: string, body?: object): Promise<T> => {
  const headers = { "Content-Type": "application/json" };
  const response = await fetch(`${demo.origins.a}/demo/${path}`, {
    method,
    headers,
    body: JSON.stringify(body),
  });
  return (await response.json()) as T;
};

// The order matters: the demo has to run before `control` can reach it, the builder needs its
// origin, and the sign-in needs the builder. The post comes last because it is read with the new
// session.
beforeAll(async () => {
  yq._test = true;
  // A static import would be evaluated before `yq._test` is set.
  const { startDemo } = await import("../../../demo/start");
  demo = await startDemo({ port: 0 });
  ({ ids } = await control<{ ids: typeof ids }>("POST", "reset"));
  // Set once for the whole run. What changes between tests reaches this builder through the
  // getters, not through a new builder.
  setApiRequestBuilder(
    new SessionRequestBuilder({
      baseUrl: demo.origins.a,
      requestId: "1",
      withCredentials: true,
      quillmereApp: AppHeaderValues.quillmereApp,
      xQuillmereAppVersion: AppHeaderValues.xQuillmereAppVersion,
      xQuillmereFeatures: AppHeaderValues.xQuillmereFeatures,
      get sessionHeader() {
        return usesSessionHeader;
      },
      // `session` is reassigned by the sign-in, so a plain property would keep the undefined of
      // this moment.
      get sessionId() {
        return session.sessionID;
      },
      get csrfToken() {
        return session.csrfToken;
      },
    }),
  );
  session = await api.signin("admin@demo.example", "demo", "en_US");
  // The assertions rely on the reset demo having at least one post in this channel.
  post = (await api.getChannelArticles(ids.companyChannel, { limit: 1 })).data![0]!;
}, 60_000);

afterAll(() => demo?.close());

/**
 * Zero bytes under a name with an umlaut and a space, which has to survive the way through a
 * header: `mediaMeta` would write it as `%C3%A4%20b.x`. The upload test expects the readable name
 * back as the label.
 */
const file = (type: string, size = 1) =>
  new BrowserFileHandle(new Blob([new Uint8Array(size)], { type }), "ä b.x");

/**
 * The clients are built while the module loads, before `beforeAll` has set the request builder, so
 * their constructors have to manage without it.
 */
const posts = new PostsClient();
const menu = new MenuClient();
const users = new UsersClient();
const installations = new InstallationsClient();
const plugin = new PluginInstallationsClient("news");
const search = new SearchClient();
const media = new MediaClient();
const videos = new MovingimageClient();

describe("reading", () => {
  // Each call is wrapped in a function because the table is built before `beforeAll` runs, when
  // `ids`, `post` and `session` are not filled yet. The first element becomes the test's name.
  test.each<[string, () => PromiseLike<unknown>]>([
    ["session", () => api.discover()],
    ["menu item", () => api.getMenuItem(ids.newsPage)],
    ["children", () => api.getMenuItemChildren(ids.newsPage)],
    ["channels of a news page", () => api.getMenuItemNewsfeed(ids.newsPage, "dashboard", { postLimit: 0 })],
    ["installation", () => api.getInstallation(ids.companyChannel)],
    ["its place in the menu", () => api.getInstallationMenuItems(ids.companyChannel)],
    ["its members", () => api.getInstallationUsers(ids.companyChannel, { enabled: true })],
    ["its members by name", () => api.search.installationUsers(ids.companyChannel, { query: "a" })],
    ["its administrators", () => api.getChannelAdmins(ids.companyChannel, { query: "a", limit: 100 })],
    ["post", () => api.getArticle(post.id)],
    ["likes", () => api.getPostLikes(post.id, { limit: 20 })],
    ["acknowledgements", () => api.getPostAcknowledges(post.id, { limit: 20 })],
    ["bookmarks", () => api.getBookmarks({ limit: 10, offset: 0 })],
    ["colleague", () => api.getUser(ids.employee)],
    ["colleagues", () => api.getUsers({ query: "a", filter: 'quillmere.status eq "activated"' })],
    ["achievements", () => api.getAchievements()],
    ["groups", () => api.getManagedGroups({ query: "", limit: 10 })],
    ["spaces", () => api.search.spaces({ query: "a" })],
    ["media token", () => api.getSecureMediaToken()],
    ["plugin", () => api.getPluginType("news")],
    ["plugins", () => api.getManagablePluginTypes()],
    ["ranking", () => api.getRanking("posts")],
    ["time series", () => api.getTimeseries("visits")],
    ["video description", () => api.call("iframely", { url: "https://video.example/1", nowrap: "on" })],
    ["root of the menu", () => menu.getRootMenuItem()],
    ["news pages", () => menu.getNewsPages("n", { limit: 10, offset: 0 })],
    ["posts of a news page", () => posts.getNewsPagePosts(ids.newsPage, "posts", { limit: 2 })],
    ["posts of its channels", () => posts.getNewsPagePosts(ids.newsPage, "dashboard", { postLimit: 1 })],
    ["statistics", () => posts.getStats(post.id)],
    ["managed channels", () => installations.getManagedNewsChannels("", { limit: 10 })],
    ["accessors", () => installations.getAccessorCount(ids.companyChannel)],
    ["installations of a plugin", () => plugin.findInstallations({ query: "n" }, { limit: 10 })],
    ["administrated ones", () => plugin.getInstallations("", { limit: 10, offset: 0 })],
    ["departments", () => users.getProfileFieldValues("department", { limit: 60, after: "" })],
    ["tags", () => users.getPartialCsvTags()],
    ["inbox", () => NotificationsInboxClient.inbox({ orderBy: "created", limit: 1 })],
    ["kinds of search", () => search.discover()],
    ["campaigns", () => new CampaignsClient().getCampaigns({ limit: 10 }, "title")],
    ["accounts", () => new IntegrationsClient().getIntegrations()],
    ["kinds of videos", () => media.getSupportedVideoMimeTypes()],
    ["video platform", () => videos.getClientConfig()],
    ["video token", () => videos.getToken("v1")],
    ["preview pictures", () => videos.listThumbnails("v1")],
  ])("%s", async (_, read) => {
    // Asks only that the call resolves with something; an empty list object passes too, while
    // undefined, null, 0 or "" fails.
    expect(await read()).toBeTruthy();
  });
});

test("a list goes on by its link", async () => {
  // A page of one post leaves a next page as long as the channel holds two.
  const first = await api.getChannelArticles(ids.companyChannel, { limit: 1 });
  expect(hasMoreResults(first)).toBe(true);
  const second = await HypermediaLinkStore.performActionPromise<typeof first>(first, "next");
  expect(second.data?.[0]?.id).not.toBe(first.data?.[0]?.id);
});

test("the session also travels in a header", async () => {
  usesSessionHeader = true;
  // The user from the sign-in serves as the yardstick: the same id means that the server still
  // recognises the session.
  expect((await api.discover()).user?.id).toBe(session.user?.id);
  // The builder is shared, so the flag would otherwise hold for the tests after this one.
  usesSessionHeader = false;
});

test("a post, its comments and likes, from the first word to the deletion", async () => {
  const written = await api.createArticle(ids.companyChannel, {
    contents: { en_US: { title: "Hello", content: "<p>Hello</p>" } },
    published: true,
  });
  await api.updateArticle(written.id, { commentingEnabled: true });
  // The exact totals work because the post is new and nobody else has liked it: one like makes 1,
  // taking it back makes 0.
  expect(await posts.setPostLiked(written.id, true)).toEqual({ total: 1, isLiked: true });
  expect(await posts.setPostLiked(written.id, false)).toEqual({ total: 0, isLiked: false });

  const comment = await api.createComment(written.id, { text: "First" });
  // The body comes first and the parent's id second, the other way round from `api.createComment`.
  // A reply is a comment too, so the calls below take its id like any other comment's.
  const reply = await posts.createCommentReply({ text: "Second", image: null }, comment.id);
  expect(await api.likeComment(reply.id)).toEqual({ total: 1, isLiked: true });
  expect(await api.unlikeComment(reply.id)).toEqual({ total: 0, isLiked: false });
  expect((await api.updateComment(reply.id, { text: "Third", image: null })).text).toBe("Third");
  // `toMatchObject` also compares the length of arrays, so there has to be exactly one reply,
  // already with its edited text.
  expect((await posts.getCommentReplies(comment.id, { limit: 5 })).data).toMatchObject([{ text: "Third" }]);
  const answered = await posts.getComment(comment.id);
  // The action is looked up by name on the record itself, so the comment is fetched first and no
  // id is passed.
  const removed = await HypermediaLinkStore.performActionPromise<Comment>(answered, "removebyauthor");
  // A removed comment is answered as a record with a new status, unlike the deleted post below,
  // which ends in a 404.
  expect(removed.status).toBe("removed_by_author");

  await api.deleteArticle(written.id);
  await expect(posts.getPost(written.id)).rejects.toMatchObject({ status: 404 });
});

test("people, groups and one's own account", async () => {
  // Needs at least one public group in the demo. Membership is then read from the employee's
  // `groupIDs`, not from the group, so both changes are seen from the other side.
  const [group] = (await api.getGroups({ limit: 1, public: true })).data!;
  await api.addGroupUsers(group!.id, ids.employee);
  expect((await api.getUser(ids.employee)).groupIDs).toContain(group!.id);
  await api.removeGroupUsers(group!.id, ids.employee);
  expect((await api.getUser(ids.employee)).groupIDs).not.toContain(group!.id);

  await api.updateUserConfig({ chatOptOut: true });
  // Asks the server again, since `session` still holds the user as of the sign-in.
  expect((await api.discover()).user?.config?.chatOptOut).toBe(true);
  expect((await api.updateUser("me", { profile: { lastName: "Green" } })).lastName).toBe("Green");
  // Old and new password are the same, so the demo account keeps the one that `beforeAll` signs in
  // with.
  await api.updateCredentials({ oldPassword: "demo", password: "demo" });
  await api.recommend(["friend@demo.example"]);
});

test("search finds the post, and the inbox can be read", async () => {
  // The title is taken in the language that the sign-in asked for.
  const { title } = post.contents.en_US!;
  // One group of types is asked for, and the first element of the answer is taken as its result.
  const [found] = await search.searchMulti(title!, [{ types: ["post"], limit: 5 }]);
  expect(found?.entries.map(({ id }) => id)).toContain(post.id);

  // Plants an entry for the signed-in user, so that there is something to mark whatever the inbox
  // held before.
  await control("POST", "state/inbox", { recipientID: session.user?.id, text: "Hello" });
  const { data } = await NotificationsInboxClient.inbox({ orderBy: "created" });
  const [entry] = data;
  await NotificationsInboxClient.markAsSeen(entry!.id);
  await NotificationsInboxClient.markAsRead(entry!.id);
  // Read anew, because `data` shows the entry as it was before the two marks.
  const inbox = await NotificationsInboxClient.inbox({ orderBy: "created" });
  expect(inbox.unseen).toBe(0);
  expect(inbox.data.find(({ id }) => id === entry!.id)?.readAt).toBeTruthy();
});

test("files arrive whole, by form, as they are and in parts", async () => {
  const form = new FormData();
  form.append("file", new File(["x"], "a.pdf", { type: "application/pdf" }));
  expect((await api.uploadMedia(form, null, { type: "raw" })).resourceInfo.type).toBe("raw");
  expect((await media.upload(file("application/pdf"))).label).toBe("ä b.x");
  // Three million bytes where the other files have one, so that there is something to divide into
  // parts.
  expect((await videos.upload(file("video/mp4", 3_000_000))).publicID).toMatch(/^movingimage:/);
});

test("campaigns and journeys", async () => {
  const campaigns = new CampaignsClient();
  const { id } = await campaigns.createCampaign({ title: "Summer" });
  expect((await campaigns.updateCampaign({ id, title: "Autumn" })).title).toBe("Autumn");
  await campaigns.deleteCampaign(id);

  // The journey comes from the demo's state through `control`; the test needs at least one there.
  const [journey] = await control<{ id: string }[]>("GET", "state/journeys");
  const journeys = new JourneyClient();
  // The preview answers with the id of the journey, not of a post. The language is written with a
  // hyphen here, unlike the `en_US` of the sign-in.
  expect((await journeys.getJourneyPostPreview(journey!.id, "de-DE")).id).toBe(journey!.id);
  await journeys.trackPostVisit(journey!.id);
});

// Has to stay last, since it ends the session that the tests above share.
test("after signing out the session is worth nothing", async () => {
  vi.stubGlobal("document", { documentElement: { classList: { contains: () => false } } });
  await api.logout("settings: normal logout");
  // The post still exists, so the 401 comes from the missing session; a deleted post gave 404
  // above.
  await expect(posts.getPost(post.id)).rejects.toMatchObject({ status: 401 });
  // A refused sign-in is recognised by the exception's `type`, not by a status as in the line
  // before.
  await expect(api.signin("admin@demo.example", "wrong")).rejects.toMatchObject({
    type: "LoginFailedException",
  });
});
