/*
 * Runs both confirmations, legal terms and usage data, from the failing API call to its
 * repetition, with a scripted server in place of the real one. Importing `errorMgr` for its side
 * effect connects the interruptions with the API. Each test lists the server's answers in the
 * order of the requests, starts calls, presses a button in the real dialog and then checks
 * outcomes and requests. Since a repeated call uses up a further answer, the position in the list
 * decides which call meets which answer.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { api } from "../../core/api/api";
import type { LegalConfig, SessionInfo } from "../../core/api/records";
import { type TestAnswer, testServer } from "../../core/api/testServer";
import { FlagMgr } from "../../core/config/FlagMgr";
import { i18n } from "../../core/i18n/i18n";
import { provideTestTexts } from "../../core/i18n/testTexts";
import { PostsClient } from "../../core/posts/PostsClient";
import { authMgr } from "../../core/session/authMgr";
import { reload } from "../../core/session/reload";
import { yq } from "../../core/yq";
import "./errorMgr";

// A real reload would end the test page. The mock only counts, and the tests can tell that a new
// start was asked for.
vi.mock("../../core/session/reload", () => ({ reload: vi.fn() }));

const branch = { id: "b1", name: "Zavik", slug: "zavik", config: { flags: [] as string[] } };
const user = { id: "u1", entityType: "user", profile: {}, branch };
/**
 * Only the first document is confirmable, so a list of accepted versions must leave out the
 * second.
 */
const legalConfig: LegalConfig = {
  items: [
    {
      id: "d1",
      slug: "terms",
      majorVersion: 2,
      minorVersion: 1,
      confirmable: true,
      localization: { en_US: { title: "Terms" } },
    },
    {
      id: "d2",
      slug: "imprint",
      majorVersion: 1,
      minorVersion: 0,
      localization: { en_US: { title: "Imprint" } },
    },
  ],
  confirmation: { enabled: true, localization: { en_US: { content: "Read the {terms}." } } },
};
/**
 * The session differs from the "S1" that each test starts with, which shows whether the answer was
 * recorded under the session of the exception.
 */
const exception = { sessionID: "S2", csrfToken: "C2", user };
const terms: TestAnswer = {
  status: 403,
  body: { ...exception, type: "LegalNotificationNotConfirmedException", identifier: 40325, legalConfig },
};
const consent: TestAnswer = {
  status: 403,
  body: { ...exception, type: "AnalyticsOptInNotDecidedException", identifier: 40326, legalDocs: [] },
};
const done: TestAnswer = { body: {} };

/** The first dialog brings its code with it. */
const until = (check: () => void) => vi.waitFor(check, 10_000);
/**
 * Handles success and failure alike, so that no rejection stays unhandled. The spy gets "done",
 * the type of the failure, or "failed" where there is no type, and stays uncalled while the call
 * is pending.
 */
const outcomeOf = (call: PromiseLike<unknown>) => {
  const seen = vi.fn();
  call.then(
    () => seen("done"),
    (failure: { type?: string } | undefined) => seen(failure?.type ?? "failed"),
  );
  return seen;
};
/**
 * A dialog that is fading out is still in the document but no longer counts as open.
 */
const dialogs = () => [...document.querySelectorAll(".terms-confirmation:not(.closing)")];
/**
 * Waiting for exactly one dialog also proves that calls failing together do not open several.
 */
const press = async (button: "ok" | "cancel") => {
  await until(() => expect(dialogs()).toHaveLength(1));
  dialogs()[0]?.querySelector<HTMLElement>(`.${button}-button`)?.click();
};
/**
 * Replaces the whole class of the root element, so that no earlier state remains. An empty string
 * stands for a start that is not finished.
 */
const setStarted = (state: string) => (document.documentElement.className = state);

beforeAll(provideTestTexts);
beforeEach(() => {
  yq._test = true;
  document.body.innerHTML = '<div id="wrapper"></div>';
  setStarted("loggedin");
  authMgr._applySessionInfo({ sessionID: "S1", user } as unknown as SessionInfo);
});
// Dialogs, mock calls and stored marks would otherwise carry over. The check for a single reload,
// for one, relies on a fresh count.
afterEach(() => {
  yq._dialogs = {};
  vi.clearAllMocks();
  localStorage.clear();
});

// Seven requests in all: three reads that fail, one recorded answer at index 3, and the three
// reads again. Without the flag for versions, the accepted documents are null.
test("calls that fail together wait for one answer and are repeated in their order", async () => {
  const { requests, targets } = testServer([terms, terms, terms, done, { body: { data: [] } }]);
  const outcomes = ["a", "b", "c"].map((id) => outcomeOf(api.getArticle(id)));
  await press("ok");
  await until(() => expect(outcomes.every((outcome) => outcome.mock.lastCall?.[0] === "done")).toBe(true));
  const reads = ["a", "b", "c"].map((id) => `GET /api/posts/${id}`);
  expect(targets()).toEqual([...reads, "PUT /api/users/me/config", ...reads]);
  expect(requests[3]?.body).toBe('{"acceptedLegalNotification":true,"acceptedDocuments":null}');
  expect(dialogs()).toEqual([]);
});

test("a server that answers nothing has recorded the decision, too", async () => {
  testServer([terms, { status: 204, body: "" }, done]);
  const outcome = outcomeOf(api.getArticle("a"));
  await press("ok");
  await until(() => expect(outcome).toHaveBeenCalledWith("done"));
});

// The first three answers interrupt a, b and c, the fourth records the decision, and the 404 meets
// the repeated a. That b still succeeds shows that the queue waits for a call to settle, not to
// succeed. The call c is aborted while the dialog is open and has not settled by the end.
test("calls of REST clients wait in the same line, and each goes on by itself", async () => {
  const missing: TestAnswer = { status: 404, body: { type: "NotFoundException" } };
  const { targets } = testServer([terms, terms, terms, done, missing, done]);
  const posts = new PostsClient();
  const leaving = new AbortController();
  const outcomes = [posts.getPost("a"), api.getArticle("b")].map(outcomeOf);
  const left = outcomeOf(posts.getPost("c", { signal: leaving.signal }));
  await until(() => expect(dialogs()).toHaveLength(1));
  leaving.abort();
  await press("ok");
  await until(() => expect(outcomes[1]).toHaveBeenCalledWith("done"));
  expect(outcomes[0]).toHaveBeenCalledWith("failed");
  expect(left).not.toHaveBeenCalled();
  expect(targets().slice(3, 6)).toEqual(["PUT /api/users/me/config", "GET /api/posts/a", "GET /api/posts/b"]);
});

// The fourth answer interrupts a once more while b still waits behind it. The repeated call must
// get a question of its own, or it would wait for itself.
test("a repeated call that is interrupted again asks again", async () => {
  testServer([terms, terms, done, terms, done, done, done]);
  const outcomes = ["a", "b"].map((id) => outcomeOf(api.getArticle(id)));
  await press("ok");
  // The first dialog has to be gone, or the second press could hit it again.
  await until(() => expect(dialogs()).toHaveLength(0));
  await press("ok");
  await until(() => expect(outcomes[1]).toHaveBeenCalledWith("done"));
  expect(outcomes[0]).toHaveBeenCalledWith("done");
});

// The second answer meets the request that records the decision. That request is not queued, as it
// would wait for the question that waits for it. Its failure rejects the question and so reaches
// the caller.
test("an answer that cannot be recorded fails the calls", async () => {
  testServer([terms, terms]);
  const outcome = outcomeOf(api.getArticle("a"));
  await press("ok");
  await until(() => expect(outcome).toHaveBeenCalledWith("LegalNotificationNotConfirmedException"));
});

// `toMatchObject` compares the length of arrays, so this also proves that the imprint is not sent.
test("accepting names the versions where the tenant asks for them", async () => {
  FlagMgr.setBranchFlags(["legal_doc_targeting_v2"]);
  const { requests } = testServer([terms]);
  const outcome = outcomeOf(api.getArticle("a"));
  await press("ok");
  await until(() => expect(outcome).toHaveBeenCalledWith("done"));
  expect(JSON.parse(requests[1]?.body as string)).toMatchObject({
    acceptedDocuments: [{ id: "d1", majorVersion: 2, minorVersion: 1 }],
  });
});

// In the app, declining ends the session on the server. While signing in there is only a temporary
// session to drop, so no request is sent. The caller gets the same failure type in both cases.
test.each([
  { place: "in the app", state: "loggedin", button: "Sign Out", signsOut: true },
  { place: "while signing in", state: "loggedout", button: "Decline", signsOut: false },
])("declining $place: $button", async ({ state, button, signsOut }) => {
  // Distinct texts show which of the two keys the button was given.
  i18n.set("legal.confirmation.logout", "Sign Out");
  i18n.set("legal.confirmation.cancel", "Decline");
  setStarted(state);
  const { targets } = testServer([terms]);
  const outcome = outcomeOf(api.signin("erin", "secret"));
  await until(() => expect(dialogs()).toHaveLength(1));
  expect(dialogs()[0]?.querySelector(".cancel-button")?.textContent).toBe(button);
  await press("cancel");
  await until(() => expect(outcome).toHaveBeenCalledWith("req-abort-by-user"));
  expect(targets().includes("DELETE /api/sessions")).toBe(signsOut);
});

// During the start the call is not repeated: the page reloads instead, and the outcome stays open.
test("an interrupted start begins anew, under the session of the answer", async () => {
  setStarted("");
  testServer([terms]);
  const outcome = outcomeOf(api.discover());
  await press("ok");
  await until(() => expect(reload).toHaveBeenCalledOnce());
  expect(authMgr.getSessionID()).toBe("S2");
  expect(outcome).not.toHaveBeenCalled();
});

// Refusing is an answer like any other: it is recorded with `preventTracking` set to true, and the
// call is repeated.
test.each([
  { button: "ok" as const, preventTracking: false },
  { button: "cancel" as const, preventTracking: true },
])("either answer about usage data lets the call go on ($button)", async ({ button, preventTracking }) => {
  const { requests } = testServer([consent]);
  const outcome = outcomeOf(api.getArticle("a"));
  await press(button);
  await until(() => expect(outcome).toHaveBeenCalledWith("done"));
  expect(requests[1]?.body).toBe(JSON.stringify({ preventTracking }));
});
