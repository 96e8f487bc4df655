/*
 * Drives the classic sign-in page through its real forms, with a test server that holds prepared
 * answers in place of the backend. A test lists the answers in the order of the requests it
 * expects, opens a view, submits values and then checks the shown view, the marked fields and what
 * was sent. The page, the flags, the session and the browser's storage are shared state, so they
 * are set up before and cleared after each test. Several tests dispose of the page and open it
 * again to see what outlives it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { HypermediaLink } from "../../core/api/HypermediaLinkStore";
import { type TestAnswer, testServer } from "../../core/api/testServer";
import { App } from "../../core/config/App";
import { FlagMgr } from "../../core/config/FlagMgr";
import { type NavigationManager, provideNavigationMgr } from "../../core/page/navigationMgr";
import type { Page } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { yq } from "../../core/yq";
import { LegalDocuments } from "../../content/legal/LegalDocuments";
import { ClassicSignInPage } from "./ClassicSignInPage";
import type { Values } from "./LoginView";

let page: ClassicSignInPage;

beforeEach(() => {
  yq._test = true;
  vi.spyOn(LegalDocuments, "getLegalLinks").mockResolvedValue([]);
  const show = async (shownPage: Page) => document.body.append(shownPage.getWidget?.() ?? "");
  // `getPage` reads `page` only when called, so it may be provided before the new page is
  // assigned.
  provideNavigationMgr({ show, getPage: () => page } as unknown as NavigationManager);
  page = new ClassicSignInPage();
});

// The flags, the session and the stored entries outlive the page object, so without this one test
// would decide which view the next one opens with.
afterEach(() => {
  page.dispose();
  FlagMgr.setDeployedFlags([]);
  authMgr._applySessionInfo(null);
  document.body.replaceChildren();
  localStorage.clear();
});

/**
 * `more` is spread last and can replace the identifier 400, as the test of the forced password
 * does with 403042.
 */
const refuse = (type: string, more?: object): TestAnswer => ({
  status: 400,
  body: { type, identifier: 400, ...more },
});

/**
 * Without a name the page picks its first view itself, which is what the tests about reopening
 * look at.
 */
async function open(view?: string): Promise<void> {
  await page.show();
  if (view) page.showView(view);
}

const shown = () => page.views[page.curView ?? ""];
const notice = () => document.querySelector(".growl")?.textContent;
/**
 * Names come in the order of the document, not in the order in which the fields were found wrong.
 */
const marked = () =>
  [...document.querySelectorAll<HTMLInputElement>(".highlight input")].map(({ name }) => name);

/** Types into the shown form and sends it, as a press on its button does. */
async function submit(values: Values = {}): Promise<void> {
  for (const [field, value] of Object.entries(values)) shown()?.setValue(field, value);
  await shown()?.submitAction?.();
  // Waits one more frame after the submission has settled before a test looks at the page.
  await new Promise(requestAnimationFrame);
}

/**
 * A request without a body counts as `null`, so positions in the list still match those of the
 * requests.
 */
const bodies = ({ requests }: ReturnType<typeof testServer>) =>
  requests.map(({ body }) => JSON.parse((body as string | undefined) ?? "null") as unknown);

test("a sign-up by e-mail goes on where it was left, with what the company knows already", async () => {
  const pendingUser = { firstName: "Nina", lastName: "Neu", credentials: { email: "nina@demo.example" } };
  // One answer per submission: the address is accepted, code "1" is refused, and code "2" brings
  // the data the company already has.
  const server = testServer([{}, refuse("InvalidVerificationCodeException"), { body: { pendingUser } }]);
  await open("signup_email");
  await submit({ email: "nina@demo.example" });
  expect(page.curView).toBe("signup_email_verify");
  await submit({ code: "1" });
  expect(marked()).toEqual(["code"]);
  expect(shown()?.value("code")).toBe("1");
  await submit({ code: "2" });
  expect(bodies(server).at(-1)).toEqual({ email: "nina@demo.example", code: "2" });

  // `dispose` forgets the views and the current one, so the profile step that opens next cannot
  // come from the page object's own fields.
  page.dispose();
  await open();
  expect(page.curView).toBe("signup_profile");
  const fields = shown()?.inputs.map(({ value, readOnly }) => [value, readOnly]);
  // What the pending user brought along is filled in and locked; only the last field is left to
  // the user.
  expect(fields).toEqual([
    ["Nina", true],
    ["Neu", true],
    ["nina@demo.example", true],
    ["", false],
  ]);
});

test("whoever turns out to have an account goes on to it with the address typed", async () => {
  // The answers belong to the invitation code, the profile with a known address and the sign-in
  // that follows.
  const server = testServer([
    { body: { pendingUser: {} } },
    refuse("MailAddressAlreadyKnownException"),
    { body: { sessionID: "S1", user: { id: "u1", config: {}, profile: {} } } },
  ]);
  await open("signup_code");
  await submit({ handle: "zavik", code: "1" });
  await submit({ firstname: "Lena", lastname: "Hofer", email: "lena@demo.example", password: "x" });
  expect(marked()).toEqual(["email"]);
  // Changing the view clears the notice and carries the typed address over to the other form.
  page.showView("login");
  expect([notice(), shown()?.value("email")]).toEqual([undefined, "lena@demo.example"]);

  // The test waits for the session instead of the submission itself.
  void submit({ password: "demo" });
  await vi.waitFor(() => expect(authMgr.getUserId()).toBe("u1"));
  expect(server.requests).toHaveLength(3);
  // With the session gone too, a leftover sign-up step would show here; the page has to open with
  // the sign-in instead.
  authMgr._applySessionInfo(null);
  page.dispose();
  await open();
  expect(page.curView).toBe("login");
});

test("an answer that comes after the page was closed does not spoil the next one", async () => {
  testServer();
  await open("login_reset");
  // Not awaited yet: the request is under way when the page is disposed of, and its answer arrives
  // only afterwards.
  const answered = submit({ email: "lena@demo.example" });
  page.dispose();
  await answered;
  await open();
  expect(page.curView).toBe("login");
});

test("a mistyped address can be replaced, and the code is checked for the new one", async () => {
  const server = testServer();
  await open("signup_email");
  await submit({ email: "nnia@demo.example" });
  // The tabs are sign-up, then sign-in. After a detour to the sign-in, the first click on sign-up
  // returns to `signup_email_verify`, the last sign-up view; a second click, now made from that
  // view, leads to `signup`.
  const [signUp, logIn] = page.chooser?.querySelectorAll("li") ?? [];
  logIn?.click();
  signUp?.click();
  expect(page.curView).toBe("signup_email_verify");
  signUp?.click();
  expect(page.curView).toBe("signup");
  page.showView("signup_email");
  await submit({ email: "nina@demo.example" });
  await submit({ code: "1" });
  expect(bodies(server).at(-1)).toEqual({ email: "nina@demo.example", code: "1" });
});

// `says` is the key of the expected notice. The missing invitation code marks its field without
// any notice.
test.each([
  {
    view: "login",
    values: { email: "lena", password: "x" },
    says: "error.login.email-input",
    marks: ["email"],
  },
  {
    view: "login",
    values: { email: "lena@demo.example" },
    says: "error.login.password-input",
    marks: ["password"],
  },
  { view: "signup_code", values: { handle: "zavik" }, says: undefined, marks: ["code"] },
])("$view with a wrong $marks sends nothing", async ({ view, values, says, marks }) => {
  const server = testServer();
  await open(view);
  await submit(values);
  expect([notice(), marked(), server.requests.length]).toEqual([says, marks, 0]);
});

// Here the request does go out, and the type of the refusal decides which fields are marked. The
// values must survive and the button must work again, so that the user can correct and resend.
test.each([
  {
    view: "login",
    values: { email: "a@b.example", password: "x" },
    type: "LoginFailedException",
    marks: "email password",
  },
  { view: "signup_email", values: { email: "a@b.example" }, type: "UnknownDomainException", marks: "email" },
  {
    view: "signup_code",
    values: { handle: "Zavix", code: "1" },
    type: "BranchDoesNotExistException",
    marks: "handle",
  },
])("after a $type everything typed is still there", async ({ view, values, type, marks }) => {
  testServer([refuse(type)]);
  await open(view);
  await submit(values);
  expect(marked().join(" ")).toBe(marks);
  for (const [field, value] of Object.entries(values)) expect(shown()?.value(field)).toBe(value);
  expect(shown()?.primaryButton?.disabled).toBe(false);
});

test("after a reset the sign-in opens with the address filled in", async () => {
  testServer();
  await open("login_reset");
  await submit({ email: "lena@demo.example" });
  expect(shown()?.form?.textContent).toContain("login.reset.done.title");
  page.dispose();
  await open();
  expect([page.curView, shown()?.value("email")]).toEqual(["login", "lena@demo.example"]);
});

test("an access code that is new becomes an account without mails", async () => {
  // The flag and the options have to be in place before `open()`, because the page settles its
  // views when it is first filled.
  FlagMgr.setDeployedFlags(["preview_simple_code_login"]);
  const simpleCode = { identifierPrefix: "code-", secretPrefix: "s-", mailDomain: "codes.example" };
  vi.spyOn(App, "appConfig", "get").mockReturnValue({
    ...App.appConfig,
    branchSlug: "zavik",
    settings: { simpleCode },
  });
  const session = { sessionID: "S1", user: { id: "u1", config: {}, profile: {} } };
  // The refused sign-in shows that the code has no account yet; the code is then verified and the
  // account created, which brings the session.
  const server = testServer([refuse("LoginFailedException"), {}, { body: session }]);
  await open();
  void submit({ code: "77" });
  await vi.waitFor(() => expect(authMgr.getUserId()).toBe("u1"));

  // The account is derived from the code: "code-" + "zavik" + "+77" before the mail domain, and
  // "s-" + "77" as password.
  const account = { email: "code-zavik+77@codes.example", password: "s-77" };
  expect(server.targets().map((target) => target.split("/api/")[1])).toEqual([
    "sessions",
    "verifications",
    "users",
    "users/me/config;yqsessid=S1",
  ]);
  // `toMatchObject` lets the bodies hold more than is listed, but their number and order must fit.
  expect(bodies(server)).toMatchObject([
    { identifier: account.email, secret: account.password },
    { handle: "zavik", code: "77" },
    account,
    { notifications: { email: false } },
  ]);
});

test("whoever has to set a password can, also where the page has no such form", async () => {
  const user = { id: "u1", profile: {}, hasPassword: false };
  // The refusal carries a session of its own, "S2", which the new password is then sent with.
  const due = refuse("PasswordRequiredException", { identifier: 403042, sessionID: "S2", user });
  const server = testServer([due, refuse("InvalidParameterException")]);
  await open("login");
  await submit({ email: "lena@demo.example", password: "demo" });
  // `login` has no such form at first; the page adds the view when the submission asks for a
  // password.
  expect(page.curView).toBe("change_password");
  expect(shown()?.form?.textContent).toContain("recover.password.hint.forced");
  await submit({ password: "new" });
  expect([server.targets().at(-1), authMgr.getSessionID()]).toEqual(["PUT /api/users/me", "S2"]);
});

test("completing the profile: what is optional may be empty, but not wrong", async () => {
  const parameters = {
    secret: { required: true },
    "emails/primary": {},
    userName: {},
    firstName: { value: "Lena", required: true },
  };
  const href = "https://server.example/api/users/me";
  const server = testServer([refuse("InvalidParameterException")]);
  // Comes before `open`, since the stored link makes this the view that the page starts with.
  page.initCompleteProfileView(new HypermediaLink("r", "update", { href, method: "POST", parameters }));
  await open("complete_profile");
  expect(shown()?.inputs.map(({ name, disabled }) => [name, disabled])).toEqual([
    ["firstName", true],
    ["userName", false],
    ["emails/primary", false],
    ["secret", false],
  ]);
  // Only the required password is missed; the empty user name and address pass.
  await submit();
  expect(marked()).toEqual(["secret"]);
  await submit({ secret: "new", "emails/primary": "lena" });
  expect(marked()).toEqual(["emails/primary", "secret"]);
  expect(server.requests).toHaveLength(0);
  await submit({ "emails/primary": "" });
  // Empty optional fields are left out of the body, while the locked first name is sent along.
  expect(bodies(server)).toEqual([{ firstName: "Lena", secret: "new" }]);
});

// An address that lacks what its action needs leaves the page on `signup`. With an e-mail address
// or an invitation code alone the form is only filled in; it is sent once the code and the
// address, or the code and the company, are both there.
test.each([
  { address: { action: "verify-email", email: "a%2Bb%40c.de" }, view: "signup_email_verify", sends: false },
  {
    address: { action: "verify-email", email: "a%40c.de", code: "1" },
    view: "signup_email_verify",
    sends: true,
  },
  { address: { action: "verify-email", code: "1" }, view: "signup", sends: false },
  { address: { action: "use-invitation", code: "1" }, view: "signup_code", sends: false },
  { address: { action: "use-invitation", code: "1", company: "zavik" }, view: "signup_code", sends: true },
  { address: { action: "recovery" }, view: "signup", sends: false },
])("the address $address opens $view", async ({ address, view, sends }) => {
  const server = testServer([refuse("InvalidVerificationCodeException")]);
  await open();
  page.handleURLAction(address);
  // The page applies the address after a timer of 10 milliseconds, so the check has to wait longer
  // than that.
  await new Promise((resolve) => {
    setTimeout(resolve, 40);
  });
  expect([page.curView, server.requests.length > 0]).toEqual([view, sends]);
  // The parameters arrive percent-encoded, and the field must hold the decoded form, with `%2B` as
  // a plus and `%40` as an at sign.
  if ("email" in address && view !== "signup") expect(shown()?.value("email")).toMatch(/^a(\+b)?@c\.de$/);
});
