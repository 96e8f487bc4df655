/**
 * What has to hold after every step: what can be edited stays editable; the caret stands where one clicked, or behind
 * what one inserted; undo leads back to the first state and redo to the last; what is stored is what is seen.
 */
import { type Browser, type Page, expect } from "@playwright/test";
import type { DemoPlatform } from "../platform";
import { helpers, readEditor, readReader } from "./letters";
import { sampleText } from "./sampleText";
import { actions, describe, readStored, settle, type Step, Walk } from "./steps";

class BrokenPromise extends Error {
  /** Faults of one kind are likely to be the same. */
  readonly kind: string;

  constructor(
    readonly steps: Step[],
    { message }: Error,
  ) {
    super(`"${steps.map(describe).join(" ")}": ${message}`);
    this.kind = steps.at(-1)?.does + message.split("\n", 1)[0]!.replace(/\d+/g, "");
  }
}

/** The editor's desk: one tab for each walk, one that reads, and one whose editor opens what the first would store. */
export class Desk {
  private constructor(
    private readonly openEditor: () => Promise<Page>,
    private readonly publish: (html: string) => Promise<string>,
    private readonly reader: Page,
    private readonly second: Page,
  ) {}

  static async open(browser: Browser, platform: DemoPlatform): Promise<Desk> {
    const { aboutPage = "", companyChannel = "" } = platform.ids;
    const node = (await platform.state("menu")).find(({ id }) => id === aboutPage);
    const contents = {
      en_US: { title: "Walk", content: sampleText },
      de_DE: { title: "Weg", content: "<p>νξο</p>" },
    };
    await platform.change("installations", node?.installationID ?? "", { contents });
    // Each has storage of its own, as an editor offers what was written and not saved.
    const openPage = async () => {
      const permissions = ["clipboard-read", "clipboard-write"];
      const tab = await browser.newPage({ baseURL: platform.url, permissions });
      await tab.addInitScript(helpers);
      await platform.signIn(tab, "editor");
      await tab.goto(`/content/page/${aboutPage}`);
      return tab;
    };
    const openEditor = async () => {
      const tab = await openPage();
      await tab.getByRole("button", { name: /^Edit/ }).click();
      await expect(tab.getByRole("button", { name: "Save", exact: true })).toBeEnabled({ timeout: 30_000 });
      await settle(tab);
      return tab;
    };
    const publish = async (content: string) => {
      const contents = { en_US: { title: "Walk", content } };
      const { id } = await platform.add("posts", { channelID: companyChannel, contents });
      return `/content/news/post/${id}`;
    };
    return new Desk(openEditor, publish, await openPage(), await openEditor());
  }

  /** Fails with the steps up to the one that broke a promise. */
  async walk(steps: Step[], comparesStored = true): Promise<void> {
    const page = await this.openEditor();
    const walk = new Walk(page, await page.context().newCDPSession(page));
    try {
      await this.#check(walk);
      walk.first = await readStored(page);
      // Nobody has clicked into the text yet.
      walk.caret = undefined;
      let stored = "";
      for (const [index, step] of steps.entries()) {
        try {
          await this.#check(walk, await actions[step.does](walk, step));
          const now = await readStored(page);
          // Letters can wait for the next step of another kind.
          const isTyping = step.does === "type" && index < steps.length - 1;
          if (comparesStored && !isTyping && now !== stored) {
            await this.#compareStored(walk, now);
            stored = now;
          }
        } catch (error) {
          throw new BrokenPromise(steps.slice(0, index + 1), error as Error);
        }
      }
    } finally {
      await page.close();
    }
  }

  /** Leaves out all steps that the fault does not need. */
  async shrink(fault: unknown): Promise<unknown> {
    if (!(fault instanceof BrokenPromise)) return fault;
    const comparesStored = fault.kind.includes(storedPromise);
    let shortest = fault;
    for (let index = fault.steps.length - 2; index >= 0; index--) {
      const found = await this.walk(shortest.steps.toSpliced(index, 1), comparesStored).catch(
        (error: unknown) => error,
      );
      if (found instanceof BrokenPromise && found.kind === fault.kind) shortest = found;
    }
    return shortest;
  }

  async #check(walk: Walk, expected?: string | string[]): Promise<void> {
    const { page } = walk;
    await settle(page);
    const wanted = typeof expected === "string" ? [expected] : expected;
    let caret: number | undefined;
    // What is drawn anew brings the caret along a moment later.
    await expect(async () => {
      walk.shown = await readEditor(page);
      expect(walk.shown.faults).toEqual([]);
      if (wanted && !wanted.includes(walk.shown.letters))
        expect(walk.shown.letters, "what the editor shows").toBe(wanted[0]);
      const [from, to] = walk.shown.selection ?? [];
      caret = walk.shown.hasFocus && from === to ? from : undefined;
      if (walk.caret !== undefined) expect(walk.shown.hasFocus, "typing goes into the text").toBe(true);
      if (walk.caret !== undefined && caret !== undefined)
        expect(caret, "letters before the caret").toBe(walk.caret);
    }).toPass({ timeout: 3000, intervals: [20, 100, 300] });
    walk.caret = caret;
    // The editor itself is one.
    const question = page.getByRole("dialog").nth(1);
    if (await question.isVisible()) throw new Error(`somebody is asked: ${await question.innerText()}`);
  }

  async #compareStored({ page, shown }: Walk, stored: string): Promise<void> {
    const { reader, second } = this;
    const readAnew = async () => {
      const path = await this.publish(stored);
      await reader.evaluate(`NavigationMgr.goTo("${path}")`);
      await expect
        .poll(() => readReader(reader), {
          message: `${storedPromise} to readers`,
          intervals: [50],
          timeout: 15_000,
        })
        .toBe(shown.letters);
    };
    const openAnew = async () => {
      const markup = await readMarkup(page);
      expect(await reopen(second, stored), `${storedPromise} in the editor`).toBe(markup);
    };
    await Promise.all([readAnew(), openAnew()]);
  }
}

const storedPromise = "the stored text is the same";

/** As the component writes it, before untouched parts get their stored letters back. */
const readMarkup = (page: Page): Promise<string> =>
  page.evaluate(() => {
    const { hugerte } = window as unknown as { hugerte: typeof import("hugerte").default };
    const html = hugerte.get()[0]!.getContent();
    return html.replace(/ data-stored="\d+"/g, "").replace(/\s*\n\s*/g, "");
  });

async function reopen(page: Page, html: string): Promise<string> {
  await page.evaluate((html) => {
    const { hugerte } = window as unknown as { hugerte: typeof import("hugerte").default };
    hugerte.get()[0]!.options.get("richTextField").setValue(html);
  }, html);
  await settle(page);
  return readMarkup(page);
}
