/** A platform with a handful of records, for the tests of the server: calls go straight to it, without a port. */
import type { SessionInfo } from "../../src/core/api/records";
import type { DemoState, Origins, StoredPost, StoredUser } from "../state";
import { createHandleCall } from "./handleCall";
import type { Port } from "./platform/CallLog";
import { Platform } from "./platform/Platform";

/**
 * `a` serves the app in these tests, `b` is the second port, and `c` plays the foreign site to
 * which no sign-in may return.
 */
const origins: Origins = { a: "http://app.test", b: "http://media.test", c: "http://stranger.test" };
/**
 * Writes the number in hexadecimal and fills it up to 24 digits: 20 becomes 22 zeros followed by
 * `14`. Records refer to each other by calling this with the same number.
 */
export const idOf = (number: number) => number.toString(16).padStart(24, "0");
const opened = "2026-01-01T08:00:00.000Z";

/**
 * `more` comes last and replaces whole fields, so a given `profile` or `emails` is not merged with
 * the default. No password is set, which is why "demo" signs in every seeded user.
 */
const user = (number: number, name: string, more: Partial<StoredUser> = {}): StoredUser => ({
  id: idOf(number),
  entityType: "user",
  firstName: name,
  lastName: "Berg",
  status: "activated",
  created: opened,
  groupIDs: [],
  profile: {},
  config: { locale: "en_US" },
  emails: { primary: `${name.toLowerCase()}@demo.example` },
  ...more,
});

/**
 * The day is the number less 29: post 30 is published on 1 February and post 34 on the 5th, so
 * higher numbers are newer. Numbers must stay between 30 and 57 to give a real day of that month.
 * Passing `published: undefined` overrides the date, as the draft does.
 */
const post = (number: number, title: string, more: Partial<StoredPost> = {}): StoredPost => ({
  id: idOf(number),
  entityType: "post",
  channelID: idOf(20),
  contentType: "articles",
  contents: { en_US: { title, content: "<p>Text</p>" } },
  published: `2026-02-${String(number - 29).padStart(2, "0")}T08:00:00.000Z`,
  updated: opened,
  authorID: idOf(2),
  ...more,
});

/**
 * Handed to `Platform` as a function and building new objects on every call, so that one test's
 * changes cannot reach the next.
 */
function createSeed(): DemoState {
  // Spread into the two news installations; the page installation goes without these settings.
  const open = {
    likingAllowed: true,
    likingEnabledDefault: true,
    commentingAllowed: true,
    commentingEnabledDefault: true,
  };
  const installation = { entityType: "installation", published: opened, updated: opened } as const;
  const localization = (title: string) => ({ localization: { en_US: { title } } });
  const system = { baseURL: origins.a, type: "test", region: "eu", systemSlug: "local" } as const;
  // The cast is needed because only the default address is given.
  const webURLs = { default: origins.a } as DemoState["app"]["system"]["webURLs"];
  // The records hang together by their IDs. Node 41 lies in folder 40 and opens installation 20,
  // which is public; node 42 and installation 21 belong to the group Choir, which no user has
  // joined at first; installation 22 has a post but no menu node. Changing a number means changing
  // every reference to it.
  return {
    app: {
      appSlug: "test",
      appTitle: {},
      distConfig: { type: "web", storeLinks: [] },
      system: { ...system, webURLs },
      publicArea: { apiToken: "public" },
      ssoConfig: { company: { id: "company", type: "OpenID" } },
    },
    branch: {
      id: idOf(99),
      name: "Test",
      slug: "test",
      config: {
        availableLocales: ["en_US", "de_DE"],
        defaultLocale: "en_US",
        flags: [],
        profileFields: [{ slug: "phoneNumber", type: "string" }],
        legal: { items: [] },
      },
    },
    options: {},
    files: [],
    users: [
      user(1, "Emma"),
      user(2, "Edgar"),
      user(3, "Ada", { role: { type: "admin" }, department: "IT", profile: { phoneNumber: '"1\\2"' } }),
    ],
    groups: [
      { id: idOf(10), lastName: "Choir", open: true },
      { id: idOf(11), lastName: "Board" },
    ],
    menu: [
      {
        id: idOf(40),
        nodeType: "folder",
        restrictedPluginID: "news",
        config: localization("News"),
        public: true,
      },
      { id: idOf(41), nodeType: "installation", installationID: idOf(20), parentID: idOf(40), public: true },
      { id: idOf(42), nodeType: "installation", installationID: idOf(21), groupIDs: [idOf(10)] },
    ],
    quicklinks: [],
    installations: [
      {
        ...installation,
        ...open,
        id: idOf(20),
        pluginID: "news",
        contentType: "articles",
        config: localization("Company"),
        visibleInPublicArea: true,
        adminIDs: [idOf(2)],
      },
      {
        ...installation,
        id: idOf(21),
        pluginID: "page",
        config: localization("Songs"),
        groupIDs: [idOf(10)],
      },
      {
        ...installation,
        ...open,
        id: idOf(22),
        pluginID: "news",
        contentType: "updates",
        config: localization("Board"),
      },
    ],
    plugins: [],
    apps: [],
    posts: [
      ...["One", "Two", "Three", "Four", "Five"].map((title, index) => post(30 + index, title)),
      post(36, "Inside", { channelID: idOf(22) }),
      post(37, "Draft", { published: undefined }),
    ],
    comments: [],
    journeys: [],
    campaigns: [],
    inbox: [],
    accounts: [],
    media: [],
    messages: [],
    mails: [],
    rules: [],
    ids: { employee: idOf(1), editor: idOf(2), admin: idOf(3) },
  };
}

export interface TestCall {
  /**
   * Any record with a `sessionID` will do, even an error record; the CSRF token is optional.
   */
  session?: SessionInfo;
  /** Sent as it is when it is a text, bytes or a form, else as JSON. */
  body?: unknown;
  headers?: Record<string, string>;
  port?: Port;
  /** Without the headers that the app sends with every call. */
  bare?: boolean;
}

/**
 * Sent with every call that is not `bare`. Single ones can be replaced through `headers`.
 */
const appHeaders = {
  Accept: "application/json",
  "Content-Type": "application/json",
  "Quillmere-App": "test",
  "X-Quillmere-App-Version": "1.0.000",
  "X-Quillmere-Features": "new-icons",
  "X-Request-Id": "1",
};

export interface TestPlatform {
  platform: Platform;
  /** The status, the headers and the parsed answer of one call, made as the app makes it. */
  call: <T = Record<string, unknown>>(
    line: string,
    options?: TestCall,
  ) => Promise<{ status: number; headers: Headers; data: T }>;
  signIn: (name: "emma" | "edgar" | "ada") => Promise<SessionInfo>;
}

export function createTestPlatform(): TestPlatform {
  const platform = new Platform(origins, createSeed);
  // Answers with an empty 404 on both ports, so the tests depend on no files.
  const nothing = () => new Response("", { status: 404 });
  const handleCall = createHandleCall(platform, { a: nothing, b: nothing });

  const call: TestPlatform["call"] = async (line, { session, body, headers, port = "a", bare } = {}) => {
    // The line is split at spaces, so the address must not contain one.
    const [method = "GET", address = "/"] = line.split(" ");
    // Only the first two parts are kept: an unencoded second question mark would cut off the rest
    // of the query.
    const [path, query] = address.split("?");
    // The ID goes between path and query, as in `/api/menu;yqsessid=ID?x=1`.
    const inPath = session?.sessionID ? `;yqsessid=${session.sessionID}` : "";
    const url = origins[port] + path + inPath + (query === undefined ? "" : `?${query}`);
    // The token goes only with methods other than GET, and only if the session record has one.
    const token = session?.csrfToken && method !== "GET" ? { "X-Csrf-Token": session.csrfToken } : undefined;
    // Later entries win, so the caller's headers replace the app's. This needs the same spelling:
    // `content-type` beside `Content-Type` would be joined into one value by `Headers`.
    const sent = new Headers({ ...(!bare && appHeaders), ...token, ...headers });
    // Everything else is written as JSON. A missing body stays undefined, which matters for GET,
    // as `Request` throws if a GET has a body.
    const isReady = typeof body === "string" || body instanceof Uint8Array || body instanceof FormData;
    if (body instanceof FormData) sent.delete("Content-Type"); // the request names it, with its boundary
    const request = new Request(url, {
      method,
      headers: sent,
      body: isReady ? (body as BodyInit) : JSON.stringify(body),
    });
    const response = await handleCall(request, port);
    // Answers of another type, and empty ones such as a 204, are returned as text, since parsing
    // them as JSON would throw.
    const isJson = response.headers.get("Content-Type")?.includes("application/json");
    const data = await (isJson ? response.json() : response.text());
    // The cast lets the caller choose `T`; nothing checks that the answer has that shape.
    return { status: response.status, headers: response.headers, data: data as never };
  };

  return {
    platform,
    call,
    // Goes through the real sign-in route, so the result has the ID and token that later calls
    // need. It relies on the seeded addresses being made from the first names.
    signIn: async (name) => {
      const body = { identifier: `${name}@demo.example`, secret: "demo" };
      return (await call<SessionInfo>("POST /api/sessions", { body })).data;
    },
  };
}
