/*
 * Drives the sign-in page through its DOM. A test hands onboarding views to the session, shows the
 * page, then clicks, types or calls methods of the page, and reads headlines, inputs and requests.
 * The selectors search inside the element of the page's view list, so notices outside of it are
 * looked up in the document. Page, flags, body and local storage are shared globals, which is why
 * the hooks rebuild or empty them around each test. Where requests matter, testServer gets its
 * answers before the page sends anything, and they are used up in order.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { HypermediaLink } from "../../core/api/HypermediaLinkStore";
import type { OnboardingField, OnboardingView } from "../../core/api/records";
import { testServer } from "../../core/api/testServer";
import { FlagMgr } from "../../core/config/FlagMgr";
import { i18n } from "../../core/i18n/i18n";
import { type NavigationManager, provideNavigationMgr } from "../../core/page/navigationMgr";
import type { Page } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { yq } from "../../core/yq";
import { LegalDocuments } from "../../content/legal/LegalDocuments";
import texts from "./messages/en_US.json";
import { ServerDrivenSignInPage } from "./ServerDrivenSignInPage";
import { configuredViews, type SignInView } from "./signInViews";

let page: ServerDrivenSignInPage;

beforeEach(() => {
  yq._test = true;
  for (const [key, text] of Object.entries(texts)) i18n.set(key, text);
  vi.spyOn(LegalDocuments, "getLegalLinks").mockResolvedValue([]);
  const show = async (shownPage: Page) => document.body.append(shownPage.getWidget?.() ?? "");
  // getPage reads the variable when it is called, so it may be provided before the page exists.
  // Appending the widget to the body matters: the page sets the focus only while its widget is
  // connected.
  provideNavigationMgr({ show, getPage: () => page } as unknown as NavigationManager);
  page = new ServerDrivenSignInPage();
});

afterEach(() => {
  // A test with fake timers may end or fail without switching back, and the next one would then
  // wait on a clock that stands still.
  vi.useRealTimers();
  page.dispose();
  FlagMgr.setDeployedFlags([]);
  document.body.replaceChildren();
  localStorage.clear();
});

const href = "https://server.example/api/sessions";
/**
 * Whatever is in more is spread last and wins. Without a display the view is neither embedded nor
 * a button: among others it is drawn as a link, alone it is opened at once.
 */
const form = (
  id: string,
  fields: OnboardingField[] = [],
  more: Partial<SignInView> = {},
): OnboardingView => ({
  id,
  type: "form",
  links: { submit: { href, method: "POST", form: fields } },
  ...more,
});
const identifier: OnboardingField = { id: "identifier", format: "email", required: true };
const secret: OnboardingField = { id: "secret", format: "password", required: true };

/**
 * The session must hold the views before the page is shown, because the page renders what
 * configuredViews() returns at that moment.
 */
async function show(...views: OnboardingView[]): Promise<void> {
  authMgr._applySessionInfo({ app: { onboarding: { views } } });
  await page.show();
}

const all = (selector: string) => [...page.views.element.querySelectorAll<HTMLElement>(selector)];
const textsOf = (selector: string) => all(selector).map(({ textContent }) => textContent);
const inputs = () => all("input[name]").map((input) => (input as HTMLInputElement).name);

test("a list has one headline, and words between its views", async () => {
  await show(
    form("signin", [identifier], { display: "embedded" }),
    form("access"),
    form("accesscode"),
    form("bonding"),
  );
  expect(textsOf(".view-headline")).toEqual(["Sign in"]);
  // Four views go in, but three are drawn, as the last line confirms, so there are two gaps to
  // fill.
  expect(textsOf(".separator")).toEqual(["or", "or"]);
  all("[data-view-link=accesscode]")[0]?.click();
  expect(textsOf(".view-headline")).toEqual(["Register with access code"]);
  all(".back-link")[0]?.click();
  expect(all(".signin-view")).toHaveLength(3);
});

test("the only view stands alone; behind a button its form leads back to it", async () => {
  await show(form("access"), form("signin", [identifier], { display: "button" }));
  expect(textsOf(".view-headline")).toEqual(["Sign in with credentials"]);
  // A view with display "button" that was not opened yet shows its headline and the button, but no
  // form. The click records the way back in previousViews, and that is what lets the same view
  // expand afterwards.
  expect(inputs()).toEqual([]);
  all("[data-view-link=signin]")[0]?.click();
  expect(inputs()).toEqual(["identifier"]);
  page.views.goBack([configuredViews()[1]!]);
  expect(textsOf(".back-link")).toEqual(["Sign in using different method?"]);
});

test("what is known of a field can be seen, but not changed", async () => {
  const slug: OnboardingField = { id: "slug", format: "text", value: "zavik" };
  // As the only view and without a display, the form is open from the start. The slug comes with a
  // value and is therefore locked and hidden; the email has neither a value nor a required mark,
  // hence the "(optional)".
  await show(form("accesscode", [slug, { id: "emails/primary", format: "email" }]));
  const [company, email] = all("input") as HTMLInputElement[];
  expect(company?.disabled).toBe(true);
  expect(company?.closest(".hidden")).not.toBeNull();
  expect(email?.placeholder).toMatch(/\(optional\)$/);
});

// The expected order of fields is the page's own: secret, position, lastName are asked for, and
// lastName, position, secret are drawn. A missing password needs no list at all.
test.each([
  { type: "PasswordRequiredException", asks: [], title: "Set password", fields: ["secret"] },
  {
    type: "InputRequiredException",
    asks: ["secret", "position", "lastName"],
    title: "Complete profile",
    fields: ["lastName", "position", "secret"],
  },
  {
    type: "InputRequiredException",
    asks: ["userName"],
    title: "Complete username",
    fields: ["userName"],
  },
])("$type asks for $fields", async ({ type, asks, title, fields }) => {
  const parameters = Object.fromEntries(asks.map((name) => [name, {}]));
  // With the page already up, _renderViews replaces the list at once. Otherwise it would wait for
  // SHOW_TIME, and the headline could not be read right after the call.
  await show(form("signin"));
  page._renderViewFromException({ type, links: { update: { href, method: "POST", parameters } } });
  expect(textsOf(".view-headline")).toEqual([title]);
  expect(inputs()).toEqual(fields);
  expect(all("input[name][placeholder='']")).toEqual([]);
});

test("empty optional fields are left out, the name is kept, the secret is not", async () => {
  const server = testServer([
    { status: 400, body: { type: "LoginFailedException", identifier: 400 } },
    { body: {} },
  ]);
  const optional: OnboardingField[] = [
    { id: "emails/primary", format: "email" },
    { id: "firstName", format: "text" },
  ];
  await show(form("signin", [identifier, secret, ...optional], { display: "embedded" }));
  const view = page.views.get("signin")!;
  const send = () => all("button.type-submit")[0]?.click();
  view.fields.identifier?.setValue("nina@demo.example");
  send();
  // The first click finds the secret empty, so readValues returns nothing and no request leaves.
  // That the later count is exactly 1 proves it.
  expect(
    all(".highlight, .field-problem")
      .map(({ textContent }) => textContent)
      .join(),
  ).toContain("enter a password");
  view.fields.secret?.setValue("tulips");
  send();
  await vi.waitFor(() => expect(server.requests).toHaveLength(1));
  // Of the two empty optional fields, firstName is missing from the body while emails/primary is
  // sent as null. The locale is no field of the form; submit adds it.
  expect(JSON.parse(server.requests[0]?.body as string)).toEqual({
    identifier: "nina@demo.example",
    secret: "tulips",
    "emails/primary": null,
    locale: expect.any(String),
  });
  // The 400 answer names the identifier, which gives one problem at a field. What was typed stays,
  // so a second click can send it unchanged.
  await vi.waitFor(() => expect(textsOf(".field-problem")).toHaveLength(1));
  expect(view.fields.secret?.getValue()).toBe("tulips");
  send();
  // The second answer has no user, yet the name is stored, because _afterSignin stores it before
  // it asks for the session.
  await vi.waitFor(() => expect(PrefixedStorage.getItem("signin_credentials")).not.toBeNull());
  expect(JSON.stringify(localStorage)).not.toContain("tulips");
});

test("a typed name follows to the forgotten password, and back", async () => {
  // Given as the recovery of another view, the view with the id "email" is found under
  // "recovery_email".
  const recovery = form("email", [{ ...identifier }]);
  await show(form("signin", [identifier, secret], { display: "embedded", recovery }), form("bonding"));
  const typed = () => all("[name=identifier]").map((input) => (input as HTMLInputElement).value);
  page.views.get("signin")?.fields.identifier?.setValue("nina@demo.example");
  all("[data-view-link=recovery_email]")[0]?.click();
  expect(typed()).toEqual(["nina@demo.example"]);
  page.views.get("recovery_email")?.fields.identifier?.setValue("lena@demo.example");
  all(".back-link")[0]?.click();
  expect(typed()).toEqual(["lena@demo.example"]);
  // Disposing forgets what was typed; otherwise the next person at the same page would find the
  // name of the last one.
  page.dispose();
  await page.show();
  expect(typed()).toEqual([""]);
});

test("whoever gets no answer can try again with what was typed", async () => {
  vi.useFakeTimers();
  // The promise never settles, so only the time limit of inTime can end the wait. It has to run
  // out within the 31 seconds that are advanced below.
  vi.spyOn(HypermediaLink.prototype, "performPromise").mockReturnValueOnce(new Promise(() => undefined));
  await show(form("signin", [identifier], { display: "embedded" }));
  const [button] = all("button.type-submit") as HTMLButtonElement[];
  page.views.get("signin")?.fields.identifier?.setValue("nina@demo.example");
  button?.click();
  expect(button?.disabled).toBe(true);
  await vi.advanceTimersByTimeAsync(31_000);
  expect(document.querySelector(".growl.error")).not.toBeNull();
  expect(button?.disabled).toBe(false);
  expect(page.views.get("signin")?.fields.identifier?.getValue()).toBe("nina@demo.example");
});

test("a link fills in the list, too, while another view is open", async () => {
  testServer([{ body: {} }, { body: {} }]);
  await show(form("signin", [identifier, secret], { display: "embedded" }), form("accesscode"));
  all("[data-view-link=accesscode]")[0]?.click();
  vi.useFakeTimers();
  page.handleURLAction({ action: "signin", identifier: "nina", password: "tulips" });
  // Exactly ACTION_TIME passes: the list is brought back and filled in, but the submission, due 10
  // ms later, has not run yet.
  vi.advanceTimersByTime(500);
  expect(page.views.get("signin")?.fields.identifier?.getValue()).toBe("nina");
});

test("a sign-in whose session has no user ends with a notice, after one question", async () => {
  const server = testServer([{ body: {} }, { body: {} }]);
  await show(form("signin", [], { display: "embedded" }));
  all("button.type-submit")[0]?.click();
  await vi.waitFor(() => expect(document.querySelector(".growl.error")).not.toBeNull());
  // One request is the submission, the other the question for the session. Neither answer has a
  // user, so the page gives up instead of asking again.
  expect(server.requests).toHaveLength(2);
});

test("a link fills in a form and sends it; with the session in a cookie it only fills it in", async () => {
  const server = testServer([{ body: {} }, { body: {} }]);
  await show(form("signin", [identifier, secret], { display: "embedded" }));
  vi.useFakeTimers();
  FlagMgr.setDeployedFlags(["session_cookie"]);
  page.handleURLAction({ action: "signin", identifier: "nina%40demo.example", password: "tulips" });
  // 600 ms cover both delays, 500 before filling in and 10 before sending. If the form were to be
  // sent, it would have happened by now.
  vi.advanceTimersByTime(600);
  expect(page.views.get("signin")?.fields.identifier?.getValue()).toBe("nina@demo.example");
  expect(server.requests).toHaveLength(0);
  FlagMgr.setDeployedFlags([]);
  page.handleURLAction({ action: "verify-email" });
  page.handleURLAction({ action: "signin", identifier: "nina%40demo.example", password: "tulips" });
  vi.advanceTimersByTime(600);
  vi.useRealTimers();
  await vi.waitFor(() => expect(server.requests.length).toBeGreaterThan(0));
  page.dispose();
  // The parameters held the password from the link, so they must not outlive the page.
  expect(page.views.params).toEqual({});
});
