/** Becoming known: discovery of the session, sign-in by password or code, sign-up, recovery and sign-out. */
import type { ErrorRecord, SessionInfo } from "../../../src/core/api/records";
import type { StoredUser } from "../../state";
import { menuNodes } from "../menu/menuNodes";
import { isActive } from "../people/isActive";
import { branchRecord } from "../people/userRecord";
import { pathOf, mediaCookie, sessionCookie, sessionIdOf } from "../platform/addresses";
import type { Platform } from "../platform/Platform";
import { pick } from "../platform/pick";
import { Refusal, invalid, missing } from "../platform/Refusal";
import type { Session } from "../platform/Sessions";
import { type Api, type Call, bodyOf, emptyJson, isForm } from "../transport/Call";
import { interruption } from "../transport/interruptions";
import { returnAddress } from "../transport/returnAddress";
import { sessionInfo } from "./sessionInfo";

/** The one that stands in every mail and on every invitation. */
const code = "123456";

/**
 * Every field may be absent, whether it came as JSON or as a form, so each step has to check the
 * ones it depends on.
 */
type Values = Partial<Record<string, string>>;

export function addSignIn(api: Api, platform: Platform): void {
  api.get("/auth/discover", (c) => {
    const { session, user } = c.var.reader;
    // Only a known user gets this cookie, and only with the flag set. It holds the platform's
    // media token, not the ID of the session.
    if (user && platform.hasFlag("secure_media_cookie")) {
      c.header("Set-Cookie", `${mediaCookie}=${platform.mediaToken}; Path=/; HttpOnly; SameSite=Lax`);
    }
    // Having no session is a normal answer here, not a refusal. With one, `enter` may still throw
    // if something is due first.
    return c.json(session && user ? enter(c, platform, session) : signedOutInfo(c, platform));
  });

  api.get("/api/branch/legal", (c) => c.json(platform.state.branch.config.legal ?? { items: [] }));

  /** A sign-in step: called by script, or posted by the browser, which gets a cookie and is sent back. */
  const step = (path: string, run: (c: Call, values: Values) => object) => {
    api.post(path, async (c) => {
      // A script gets the result of `run` as JSON, and a refusal simply leaves this handler as an
      // exception. Only the form branch below turns refusals into a redirect.
      if (!isForm(c)) return c.json(run(c, await bodyOf<Values>(c)));
      const form = Object.fromEntries(await c.req.formData()) as Values;
      // Status 303 makes the browser fetch the address with GET rather than post the form again.
      return c.redirect(
        returnWithCookie(c, platform, form.returnURL, () => run(c, form)),
        303,
      );
    });
  };

  step("/api/sessions", (c, { identifier, secret }) => {
    const user = identifier ? findAccount(platform, identifier) : undefined;
    // An unknown name and a wrong secret get the same refusal. Accounts without a stored password
    // accept "demo".
    if (!user || secret !== (user.password ?? "demo")) throw new Refusal("LoginFailedException");
    return enter(c, platform, platform.sessions.open(user.id));
  });

  step("/api/sessions/accesscode", (c, values) => enterByAccessCode(c, platform, values));
  step("/api/sessions/form", (c, values) => enterByAccessCode(c, platform, values));

  step("/api/sessions/bonding", (c, values) => {
    // The field may be spelled with a slash or a dot; the slash wins if both are there.
    const email = values["emails/primary"] ?? values["emails.primary"];
    if (!email) throw missing("emails/primary");
    checkNewAddress(platform, email);
    // The step is called twice: without a secret it mails the code and answers with an empty
    // object, and with the mailed code as the secret it creates the user.
    if (!values.secret) {
      mailCode(platform, email);
      return {};
    }
    if (!wasMailed(platform, email, values.secret)) throw new Refusal("InvalidVerificationCodeException");
    // The user starts as pending and the session carries the demand 403010, which `enter` looks up
    // through `demandOn` before it tells anything about the session.
    const user = createUser(platform, { email, locale: values.locale }, "pending");
    return enter(c, platform, platform.sessions.open(user.id, { demand: 403010 }));
  });

  step("/api/recoveries", (c, { identifier, recoveryCode }) => {
    if (!identifier) throw missing("identifier");
    const user = findAccount(platform, identifier);
    // With a code this is the second half of the recovery: the session opens under the demand
    // 403042, so `enter` interrupts it until a new password is set.
    if (recoveryCode) {
      if (!user || recoveryCode !== code) throw new Refusal("InvalidVerificationCodeException");
      return enter(c, platform, platform.sessions.open(user.id, { demand: 403042 }));
    }
    // The same answer for unknown addresses: nobody learns here who has an account.
    if (user?.emails?.primary) mailCode(platform, user.emails.primary);
    return identifier.includes("@") || user ? { identifier: "emails/primary" } : {};
  });

  api.post("/api/sessions/migrations", async (c) => {
    const { baseURL } = await bodyOf<{ baseURL: string }>(c);
    // `migrate` runs only if the given address is listed among the former ones; a missing address
    // or missing settings end in the refusal below.
    const isFormer = baseURL && platform.state.app.settings?.formerBackendURLs?.includes(baseURL);
    // The ID is read straight from the request, because a session that has not been migrated yet
    // does not count as signed in.
    const migrated =
      isFormer && platform.sessions.migrate(sessionIdOf(c.req.url, c.req.raw.headers), baseURL);
    if (!migrated) throw new Refusal("NotAuthenticatedException");
    return c.json({});
  });

  api.delete("/api/sessions", (c) => {
    const { session } = c.var.reader;
    // Signing out without a session is no error: the cookie is cleared and the answer is 204 all
    // the same.
    if (session) platform.sessions.end(session.id);
    // The path has to match the one in `setCookie`, or the browser would keep the old cookie
    // beside this one.
    c.header("Set-Cookie", `${sessionCookie}=; Path=/; Max-Age=0`);
    return c.body(null, 204);
  });

  api.post("/api/password-resets", async (c) => {
    const { identifier } = await bodyOf<{ identifier: string }>(c);
    if (!identifier) throw missing("identifier");
    const user = findAccount(platform, identifier);
    // An account without a primary address keeps its password, as the new one could not be sent.
    // The answer does not show which case applied.
    if (user?.emails?.primary) {
      user.password = "demo";
      platform.sendMail(user.emails.primary, "Your new password", "Your new password is demo");
    }
    return emptyJson(c);
  });

  api.post("/api/verifications", async (c) => c.json(verify(platform, await bodyOf<Values>(c))));

  api.post("/api/users", async (c) => {
    const values = await bodyOf<Values>(c);
    for (const name of ["email", "password"]) if (!values[name]) throw missing(name);
    const { email = "", password, firstName, lastName, locale } = values;
    // Comes before the proof is used up, so a refusal for a known address leaves `verified`
    // untouched.
    if (findAccount(platform, email)) throw new Refusal("MailAddressAlreadyKnownException");
    // `delete` tells whether the entry was there, so one call both checks the proof and spends it:
    // it is good for one sign-up. The address is tried first; otherwise the entry that `verify`
    // adds for a handle is taken, which belongs to no particular address.
    if (!platform.verified.delete(email.toLowerCase()) && !platform.verified.delete(code)) {
      throw new Refusal("InvalidVerificationCodeException");
    }
    const user = createUser(platform, { email, firstName, lastName, locale }, "activated");
    // `createUser` sets `hasPassword` to false, so both fields are written afterwards, into the
    // record that is already stored.
    Object.assign(user, { password, hasPassword: true });
    return c.json(enter(c, platform, platform.sessions.open(user.id)));
  });
}

/** What the owner of a session is told, unless something has to be done first. */
function enter(c: Call, platform: Platform, session: Session): SessionInfo {
  const { reader } = c.var;
  // Under this option `shownID` leaves the ID out of the answer, so the cookie has to carry it.
  if (platform.state.options.namelessSessions) setCookie(c, session.id);
  // Every origin other than `b` counts as port `a`.
  const port = reader.origin === platform.origins.b ? "b" : "a";
  const query = new URL(c.req.url).searchParams;
  const due = platform.demandOn(session, { port, method: c.req.method, path: pathOf(c.req.url), query });
  // The session is already open and stays open: the exception only replaces the answer, and the
  // caller can go on to meet the demand with the same session.
  if (due) throw interruption(reader, session, due);
  return sessionInfo(platform, session);
}

function signedOutInfo(c: Call, platform: Platform): SessionInfo {
  const { onboarding } = platform.state.options;
  const info: SessionInfo = {};
  if (onboarding) {
    const absolute = (_: string, value: unknown) =>
      typeof value === "string" && /^\/(api|auth)\//.test(value) ? c.var.reader.origin + value : value;
    // Writing and parsing again also yields a copy, so the addresses put in for this reader never
    // reach the stored options.
    info.app = { onboarding: JSON.parse(JSON.stringify(onboarding, absolute)) };
  }
  if (c.var.reader.isVisitor) {
    const data = menuNodes(c.var.reader, undefined);
    const branch = branchRecord(platform);
    info.token = {
      config: { flags: branch.config.flags },
      branch,
      ...(data.length > 0 && { menuNodes: { data } }),
    };
  }
  return info;
}

/** Runs a step for a form post: its session goes into a cookie, its failure into the address. */
function returnWithCookie(
  c: Call,
  platform: Platform,
  returnURL: string | undefined,
  run: () => object,
): string {
  const back = (parameters: Record<string, string>) =>
    returnAddress(platform, returnURL, "returnURL", parameters);
  back({}); // refuses a foreign address before anything happens
  let answer: Partial<SessionInfo & ErrorRecord>;
  try {
    // The `try` works because steps run synchronously; the rejection of an asynchronous step would
    // get past it.
    answer = run();
  } catch (error) {
    // Only refusals travel back in the address. Other errors are faults of the program and go on
    // up.
    if (!(error instanceof Refusal)) throw error;
    answer = error.record;
  }
  // No user means either a refusal, which has a `type` and is sent along as JSON, or a first half
  // such as the mailing of a code, which returns without any parameter.
  if (!answer.user) return back(answer.type ? { error: JSON.stringify(answer) } : {});
  // The ID is missing for nameless sessions, whose cookie `enter` has already set.
  if (answer.sessionID) setCookie(c, answer.sessionID);
  return back({ sso: "true" });
}

function setCookie(c: Call, sessionID: string): void {
  c.header("Set-Cookie", `${sessionCookie}=${sessionID}; Path=/; HttpOnly; SameSite=Lax`);
}

function findAccount(platform: Platform, identifier: string): StoredUser | undefined {
  const name = identifier.trim().toLowerCase();
  const isNamed = (text: string | undefined) => text?.toLowerCase() === name;
  return platform.state.users.find(
    (user) => isActive(user) && (isNamed(user.emails?.primary) || isNamed(user.userName)),
  );
}

function enterByAccessCode(c: Call, platform: Platform, values: Values): SessionInfo {
  const slug = values.companySlug ?? values.slug;
  // Only the typed slug is lowercased, so the stored one must be in lower case to match. A missing
  // slug is refused as well.
  if (slug?.toLowerCase() !== platform.state.branch.slug) throw new Refusal("BranchDoesNotExistException");
  if (values.secret !== code) throw new Refusal("InvalidVerificationCodeException");
  // The browser may repeat the step as a form post: the person invited by the code stays the same.
  const invited =
    platform.state.users.find(
      ({ externalID, status }) => externalID === `code:${code}` && status === "pending",
    ) ?? createUser(platform, { locale: values.locale }, "pending");
  // The mark is what the search above finds next time. Once the invited user is no longer pending,
  // the next use of the code creates another one.
  invited.externalID = `code:${code}`;
  return enter(c, platform, platform.sessions.open(invited.id, { demand: 403010 }));
}

function createUser(
  platform: Platform,
  values: { email?: string; firstName?: string; lastName?: string; locale?: string },
  status: StoredUser["status"],
): StoredUser {
  const { branch, app } = platform.state;
  const { email, firstName, lastName, locale = branch.config.defaultLocale } = values;
  // Simple-code users are told by the domain after the last `@`, compared with regard to case.
  // Without a configured `mailDomain` nobody is one.
  const isSimpleCode =
    email !== undefined && email.split("@").at(-1) === app.settings?.simpleCode?.mailDomain;
  const user: StoredUser = {
    id: platform.newId(),
    entityType: "user",
    firstName,
    lastName,
    status,
    created: platform.now(),
    groupIDs: [],
    role: { type: "user" },
    profile: {},
    config: { locale, ...pick(branch.config, "signupGroupsActive", "tutorialActive") },
    emails: { primary: email, ...(isSimpleCode && { placeholder: true }) },
    signInKind: isSimpleCode ? "simpleCode" : "password",
    hasPassword: false,
  };
  // The stored object itself is returned, so what callers set on it later, such as `password` or
  // `externalID`, is part of the state.
  platform.state.users.push(user);
  return user;
}

function verify(platform: Platform, { email, handle, code: typed }: Values): object {
  // With a handle no address is proved. The code itself is put into `verified` as a marker, which
  // `/api/users` accepts in place of an address.
  if (handle !== undefined) {
    if (handle.toLowerCase() !== platform.state.branch.slug) throw new Refusal("BranchDoesNotExistException");
    if (typed !== code) throw new Refusal("InvalidVerificationCodeException");
    platform.verified.add(code);
    return { pendingUser: { credentials: {} } };
  }
  if (!email) throw missing("email");
  checkNewAddress(platform, email);
  // Only a missing code asks for a mail; an empty one counts as typed and is checked.
  if (typed === undefined) {
    mailCode(platform, email);
    return {};
  }
  if (!wasMailed(platform, email, typed)) throw new Refusal("InvalidVerificationCodeException");
  // Stored in lower case because `/api/users` looks it up that way.
  platform.verified.add(email.toLowerCase());
  const [firstName, lastName] = email
    .split("@")[0]!
    .split(".")
    .map((name) => name.charAt(0).toUpperCase() + name.slice(1));
  return { pendingUser: { firstName, lastName, credentials: { email } } };
}

/** The tenant takes in people with addresses of its own domains. */
function checkNewAddress(platform: Platform, email: string): void {
  const domain = email.split("@")[1]?.toLowerCase();
  if (!domain) throw invalid("email");
  // The domains are not configured but gathered from all stored users, so one user with an address
  // there is enough to admit a domain.
  const domains = platform.state.users.map((user) => user.emails?.primary?.split("@")[1]?.toLowerCase());
  if (!domains.includes(domain)) throw new Refusal("UnknownDomainException");
  if (findAccount(platform, email)) throw new Refusal("UserAlreadyExistsException");
}

/**
 * The code is passed once in the text and once by itself, so that `wasMailed` can compare it
 * without reading the text.
 */
function mailCode(platform: Platform, email: string): void {
  platform.sendMail(email, "Your code", `Your code is ${code}`, code);
}

/**
 * A code counts only for the address it was mailed to, and for as long as that mail is in the
 * list.
 */
function wasMailed(platform: Platform, email: string, typed: string): boolean {
  const to = email.toLowerCase();
  return platform.state.mails.some((mail) => mail.to.toLowerCase() === to && mail.code === typed);
}
