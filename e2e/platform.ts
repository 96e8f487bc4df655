/** The `test` of all browser tests: every worker has a demo platform of its own, fresh for each test. */
import { type Page, expect, test as base } from "@playwright/test";
import { type Demo, startDemo } from "../demo/start";
import type { LogEntry, LogQuery } from "../demo/server/platform/CallLog";
import type { DemoState, Origins, Rule } from "../demo/state";
import type { Id, SessionInfo } from "../src/core/api/records";

type ListKind = {
  [K in keyof DemoState]-?: NonNullable<DemoState[K]> extends { id: Id }[] ? K : never;
}[keyof DemoState];
type RecordOf<K extends ListKind> = NonNullable<DemoState[K]>[number];

export class DemoPlatform {
  /** Ids by name: "employee", "editor", "admin", "newsPage", "companyChannel", ... */
  ids: Record<string, Id> = {};

  constructor(readonly origins: Origins) {}

  /** The address of the app, for `page.goto`. */
  get url(): string {
    return this.origins.a;
  }

  /** Back to the seed, with the given kinds laid over it. */
  async reset(state?: Partial<Record<keyof DemoState, unknown>>): Promise<void> {
    this.ids = (await this.control<{ ids: Record<string, Id> }>("POST", "/reset", { state })).ids;
  }

  /** Disturbs calls; answers the function that ends the disturbance. */
  async rule(rule: Rule): Promise<() => Promise<void>> {
    const { id } = await this.control<{ id: string }>("POST", "/rules", rule);
    return async () => {
      await this.control("DELETE", `/rules/${id}`);
    };
  }

  /** The calls that match so far. With `count`, as soon as so many have been answered; without them the test fails. */
  async log({ count, ...query }: LogQuery & { count?: number } = {}): Promise<LogEntry[]> {
    const wanted = { ...query, ...(count !== undefined && { count, wait: 5000 }) };
    const given = Object.entries(wanted).filter(([, value]) => value !== undefined);
    const calls = await this.control<LogEntry[]>(
      "GET",
      `/log?${new URLSearchParams(given.map(([name, value]) => [name, String(value)]))}`,
    );
    const answered = calls.filter(({ end }) => end !== undefined).length;
    if (count !== undefined && answered < count) {
      throw new Error(`Only ${answered} of ${count} calls have been answered: ${JSON.stringify(query)}`);
    }
    return calls;
  }

  /** Until the app has started altogether, it may still go home by itself, and does not look after its session. */
  async appStarted(): Promise<void> {
    const events = async () => JSON.stringify(await this.log({ path: "/tracking/event" }));
    await expect.poll(events).toContain("OPEN_APP");
  }

  /** All records of a kind, as the server keeps them. */
  state<K extends keyof DemoState>(kind: K): Promise<NonNullable<DemoState[K]>> {
    return this.control("GET", `/state/${kind}`);
  }

  /** Adds a record as somebody else would; what is missing gets a sensible value. */
  add<K extends ListKind>(kind: K, record: Partial<RecordOf<K>>): Promise<RecordOf<K>> {
    return this.control("POST", `/state/${kind}`, record);
  }

  /** Merges the changes into a record; null removes a field. */
  change<K extends ListKind>(kind: K, id: Id, changes: object): Promise<RecordOf<K>> {
    return this.control("PATCH", `/state/${kind}/${encodeURIComponent(id)}`, changes);
  }

  async remove(kind: ListKind, id: Id): Promise<void> {
    await this.control("DELETE", `/state/${kind}/${encodeURIComponent(id)}`);
  }

  /** Merges changes into app.json, the tenant or the options. */
  configure(kind: "app" | "branch" | "options", changes: object): Promise<void> {
    return this.control("PATCH", `/state/${kind}`, changes);
  }

  /** Switches features of the tenant on, or off with a leading "-". */
  async flags(...changes: string[]): Promise<void> {
    const flags = new Set((await this.state("branch")).config.flags);
    for (const flag of changes) {
      if (flag.startsWith("-")) flags.delete(flag.slice(1));
      else flags.add(flag);
    }
    await this.configure("branch", { config: { flags: [...flags] } });
  }

  /** Opens a session for "employee", "editor", "admin" or any user id, and puts it where the app looks for it, so that the next `page.goto` starts signed in. */
  async signIn(page: Page, account: Id): Promise<SessionInfo> {
    const info = await this.control<SessionInfo>("POST", "/state/sessions", {
      userID: this.ids[account] ?? account,
    });
    const { baseURL } = (await this.state("app")).system;
    const { namelessSessions } = await this.state("options");
    const stored = namelessSessions ? { ...info, sessionID: undefined } : info;
    if ((await this.state("branch")).config.flags.includes("session_cookie")) {
      await page.context().addCookies([{ name: "yqsession", value: info.sessionID ?? "", url: baseURL }]);
    }
    await page.addInitScript(
      ({ origin, key, value }) => {
        // Once a tab: after signing out, a reload must not sign in again.
        if (location.origin !== origin || sessionStorage.getItem("signed-in-by-test") === value) return;
        sessionStorage.setItem("signed-in-by-test", value);
        localStorage.setItem(key, value);
      },
      { origin: this.origins.a, key: `${baseURL}__sessionInfo`, value: JSON.stringify(stored) },
    );
    return info;
  }

  /** Lets a session expire. */
  async expire(sessionID: string): Promise<void> {
    await this.control("DELETE", `/state/sessions/${sessionID}`);
  }

  private async control<T>(method: string, path: string, body?: unknown): Promise<T> {
    const response = await fetch(`${this.origins.a}/demo${path}`, {
      method,
      ...(body !== undefined && {
        body: JSON.stringify(body),
        headers: { "Content-Type": "application/json" },
      }),
    });
    if (!response.ok) throw new Error(`${method} /demo${path}: ${response.status} ${await response.text()}`);
    return (await response.json()) as T;
  }
}

interface WorkerFixtures {
  /** In which state the worker's platform starts; `test.use({ scenario: "public" })` at the top of a file. */
  scenario: string | undefined;
  demo: Demo;
}

export const test = base.extend<{ platform: DemoPlatform }, WorkerFixtures>({
  scenario: [undefined, { option: true, scope: "worker" }],
  demo: [
    async ({ scenario }, provide) => {
      const demo = await startDemo({ port: 0, scenario });
      await provide(demo);
      await demo.close();
    },
    { scope: "worker" },
  ],
  platform: async ({ demo }, provide) => {
    const platform = new DemoPlatform(demo.origins);
    await platform.reset();
    await provide(platform);
  },
  baseURL: async ({ demo }, provide) => provide(demo.origins.a),
});

export { expect };
