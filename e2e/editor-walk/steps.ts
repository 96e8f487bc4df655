/** Somebody at work in a page: steps drawn by chance, after each of which the editor has to keep its promises. */
import { type CDPSession, type Page, expect } from "@playwright/test";
import { findLetter, findWidget, readEditor, type Shown } from "./letters";
import { picture } from "./sampleText";

/**
 * Where a step happens, and which of its kinds: by chance, as numbers between 0 and 1, until the step is taken. Then both
 * have names, by which it leads to the same place in another sample. Places and widgets are named by their letters, with
 * "|" for the caret.
 */
export interface Step {
  does: keyof typeof actions;
  at: number | string;
  pick: number | string;
  /** Where something is moved. */
  to?: string;
  /** Goes on at the caret instead of clicking somewhere. */
  stays: boolean;
}

export const describe = ({ does, at, pick, to, stays }: Step): string =>
  [does, stays ? "~" : at, pick, to].filter(Boolean).join(":");

export function parseSteps(text: string): Step[] {
  const read = (part = "") => (/^0(?:\.\d+)?$/.test(part) ? Number(part) : part);
  return text.split(/ (?=\w+:)/).map((step) => {
    const [does, at, pick, to] = step.split(":");
    const stays = at === "~";
    return { does: does as Step["does"], at: stays ? 0.5 : read(at), pick: read(pick), to, stays };
  });
}

/** One of the kinds, by its name or by chance. */
function choose(step: Step, kinds: string[]): string {
  if (typeof step.pick === "number") step.pick = kinds[Math.floor(step.pick * kinds.length)]!;
  if (!kinds.includes(step.pick)) throw new Error(`"${step.does}" knows no "${step.pick}"`);
  return step.pick;
}

/** As few letters as tell the place from all others. */
function namePlace(letters: string, index: number, reach = 3): string {
  const [before, behind] = [
    letters.slice(Math.max(0, index - reach), index),
    letters.slice(index, index + reach),
  ];
  const isUnique = letters.indexOf(before + behind) === letters.lastIndexOf(before + behind);
  return isUnique ? `${before}|${behind}` : namePlace(letters, index, reach + 1);
}

export function drawSteps(seed: number, count = 20): Step[] {
  const random = randomNumbers(seed);
  const deck = Object.entries(weights).flatMap(([does, weight]) =>
    Array<Step["does"]>(weight).fill(does as never),
  );
  return Array.from({ length: count }, () => ({
    does: deck[Math.floor(random() * deck.length)]!,
    at: random(),
    pick: random(),
    stays: random() < 0.4,
  }));
}

function randomNumbers(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

/** Keys, each pressed up to six times, and clicks. */
const selections = [
  "Shift+ArrowRight",
  "Shift+End",
  "Double click",
  "Shift+Home",
  "Shift+ArrowDown",
  "Shift+ArrowUp",
  "Triple click",
].flatMap((way) => [1, 2, 3, 4, 5, 6].map((times) => `${way} ${times}`));

const alphabet = "αβγδεζηθικλμνξοπρστυφχψω";

export class Walk {
  shown: Shown = {
    letters: "",
    parts: [],
    hasFocus: false,
    caretPart: 0,
    isInTable: false,
    isInList: false,
    faults: [],
  };
  /** How many letters stand before the caret; nothing when nobody knows. */
  caret?: number;
  /** As it was stored when it was opened. */
  first = "";
  #typed = 0;

  constructor(
    readonly page: Page,
    readonly keyboard: CDPSession,
  ) {}

  /** What has not been typed before. */
  newLetters(count: number): string {
    return Array.from({ length: count }, () => alphabet[(this.#typed++ * 7) % alphabet.length]).join("");
  }

  /** Answers how many letters stand before it. */
  find(step: Step, places: number[]): number {
    const { letters } = this.shown;
    if (typeof step.at === "number")
      step.at = namePlace(letters, places[Math.floor(step.at * places.length)]!);
    const [before = "", behind = ""] = step.at.split("|");
    const index = letters.indexOf(before + behind);
    if (index < 0 || letters.lastIndexOf(before + behind) !== index)
      throw new Error(`"${step.at}" is not one place in ${letters}`);
    return index + before.length;
  }

  async goTo(step: Step): Promise<number> {
    if (!step.stays || this.caret === undefined) return this.click(step);
    this.shown = await readEditor(this.page);
    return this.caret;
  }

  async click(step: Step): Promise<number> {
    const { letters, parts } = this.shown;
    const open = parts.flatMap((part, index) => (part >= 0 && /[α-ω]/.test(letters[index]!) ? index : []));
    const caret = this.find(step, open);
    step.stays = false;
    await this.#clickLetter(caret);
    this.shown = await readEditor(this.page);
    return (this.caret = caret);
  }

  async #clickLetter(index: number, clickCount = 1): Promise<void> {
    const { page } = this;
    const { x, y } = await findLetter(page, index);
    const covers = await page.evaluate(([x, y]) => document.elementFromPoint(x, y)?.localName, [
      x,
      y,
    ] as const);
    // The tools of a table lie over the lines above it, until the caret stands elsewhere.
    if (covers !== "iframe") {
      const last = await findLetter(page, this.shown.letters.length - 1);
      await page.mouse.click(last.x, last.y);
      return this.#clickLetter(index, clickCount);
    }
    await page.mouse.click(x, y, { clickCount });
  }

  /** As a Greek keyboard does it. */
  async type(text: string): Promise<void> {
    for (const key of text) {
      await this.keyboard.send("Input.dispatchKeyEvent", {
        type: "keyDown",
        key,
        text: key,
        unmodifiedText: key,
        code: "KeyA",
        windowsVirtualKeyCode: 65,
      });
      await this.keyboard.send("Input.dispatchKeyEvent", {
        type: "keyUp",
        key,
        code: "KeyA",
        windowsVirtualKeyCode: 65,
      });
    }
  }

  async press(key: string, times = 1): Promise<void> {
    for (let count = 0; count < times; count++) await this.page.keyboard.press(key);
  }

  control(name: string) {
    return this.page.locator(".editor-form").getByRole("button", { name, exact: true }).first();
  }

  /** The letters that should stand there now. */
  insert(letters: string): string {
    const { caret = 0 } = this;
    this.caret = caret + letters.length;
    return this.shown.letters.slice(0, caret) + letters + this.shown.letters.slice(caret);
  }

  /** Headings and labels of widgets have no room for blocks, which come behind the widget. */
  insertBlock(letters: string): string {
    this.caret = this.shown.endOfWidget ?? this.caret;
    return this.insert(letters);
  }

  /** Selects some letters in one of the ways that people know; answers those before and behind them. */
  async select(step: Step): Promise<[before: string, behind: string]> {
    const caret = await this.click(step);
    // Beyond its cell, whole cells would be selected.
    const { isInTable } = this.shown;
    const [, way = "", times] = /(.*) (\d)/.exec(
      choose(step, isInTable ? selections.slice(0, 18) : selections),
    )!;
    if (way.startsWith("Shift")) await this.press(way, isInTable ? 1 : Number(times));
    else await this.#clickLetter(caret, way === "Double click" ? 2 : 3);
    const { letters, selection } = await readEditor(this.page);
    const [from = letters.length, to = from] = selection ?? [];
    return [letters.slice(0, from), letters.slice(to)];
  }

  async findWidget(step: Step, buttonName?: string) {
    const widget = await findWidget(this.page, step.pick, buttonName);
    step.pick = widget?.name ?? step.pick;
    return widget;
  }

  /** Presses a button of a widget's own menu, which some show only once they are selected. */
  async pressInWidget(step: Step, name: string) {
    const closed = await this.findWidget(step);
    if (!closed) return undefined;
    await this.page.mouse.click(closed.x, closed.y);
    const widget = await this.findWidget(step, name);
    if (!widget?.button) return undefined;
    await this.page.mouse.click(widget.button.x, widget.button.y);
    return widget;
  }

  async paste(html: string): Promise<void> {
    await this.page.evaluate(async (html) => {
      const item = new ClipboardItem({ "text/html": new Blob([html], { type: "text/html" }) });
      await navigator.clipboard.write([item]);
    }, html);
    await this.press("ControlOrMeta+v");
  }
}

/** Answers how many steps there were. Each has to change something. */
async function goThroughHistory(walk: Walk, control: "Undo" | "Redo", count: number): Promise<number> {
  const button = walk.control(control);
  for (let step = 0; step < count; step++) {
    if ((await button.getAttribute("aria-disabled")) === "true") return step;
    const before = await readStored(walk.page);
    await button.click();
    await settle(walk.page);
    if ((await readStored(walk.page)) === before)
      throw new Error(`${control} changes nothing (step ${step + 1})`);
  }
  return count;
}

export const readStored = (page: Page): Promise<string> =>
  page.evaluate(() => {
    const { hugerte } = window as unknown as { hugerte: typeof import("hugerte").default };
    return hugerte
      .get()[0]!
      .options.get("richTextField")
      .getValue()
      .replace(/\s*\n\s*/g, "");
  });

/** Until widgets have been drawn and files uploaded. */
export async function settle(page: Page): Promise<void> {
  const findBusy = () =>
    page.evaluate(() => {
      const { hugerte } = window as unknown as { hugerte: typeof import("hugerte").default };
      const editor = hugerte.get()[0]!;
      const loading = editor
        .getBody()
        .querySelector("[data-mce-contentblock-loading]:not(.mce-offscreen-selection *)");
      return loading?.localName ?? (editor.options.get("richTextField").isBlocked() ? "the field" : "");
    });
  await expect.poll(findBusy, { message: "what is busy", intervals: [20], timeout: 15_000 }).toBe("");
}

/** Each answers the letters that should be seen then; an array: any of them. */
export const actions = {
  async type(walk: Walk, step: Step) {
    await walk.goTo(step);
    const letters = walk.newLetters(Number(choose(step, "1234".split(""))));
    await walk.type(letters);
    return walk.insert(letters);
  },

  async enter(walk: Walk, step: Step) {
    await walk.goTo(step);
    await walk.press("Enter", Number(choose(step, "2221111111".split(""))));
    return walk.shown.letters;
  },

  /** At the start of a line it joins two, or does nothing. Right behind a widget, it would ask for that. */
  async backspace(walk: Walk, step: Step) {
    const caret = await walk.click(step);
    const { letters, parts, caretPart } = walk.shown;
    await walk.press("Backspace");
    const without = letters.slice(0, caret - 1) + letters.slice(caret);
    const isInPart = caret > 0 && parts[caret - 1] === caretPart;
    walk.caret = undefined;
    return isInPart ? [letters, without] : [letters];
  },

  /** Forwards; at the end of a line, which joins two. Before a widget, it asks for that. */
  async delete(walk: Walk, step: Step) {
    await walk.goTo(step);
    if (choose(step, ["End", "End", "End", "here", "here"]) === "End") await walk.press("End");
    const { letters, parts, caretPart, selection } = await readEditor(walk.page);
    await walk.press("Delete");
    const question = walk.page.getByRole("dialog").nth(1);
    const isAsked = await question.waitFor({ timeout: 500 }).then(
      () => true,
      () => false,
    );
    if (isAsked) {
      await question.getByRole("button", { name: "Keep it" }).click();
      await expect(question).toHaveCount(0);
    }
    walk.caret = undefined;
    if (!selection || (parts[selection[0]] !== caretPart && letters[selection[0]] !== "―")) return letters;
    return [letters, letters.slice(0, selection[0]) + letters.slice(selection[0] + 1)];
  },

  /** As those write whose letters are put together from several keys. */
  async compose(walk: Walk, step: Step) {
    await walk.goTo(step);
    const letters = walk.newLetters(3);
    await walk.keyboard.send("Input.dispatchKeyEvent", {
      type: "rawKeyDown",
      key: "Process",
      windowsVirtualKeyCode: 229,
    });
    for (const end of [1, 2, 3])
      await walk.keyboard.send("Input.imeSetComposition", {
        text: letters.slice(0, end),
        selectionStart: end,
        selectionEnd: end,
      });
    await walk.keyboard.send("Input.insertText", { text: letters });
    return walk.insert(letters);
  },

  async paste(walk: Walk, step: Step) {
    await walk.goTo(step);
    const [one, two] = [walk.newLetters(2), walk.newLetters(2)];
    const kinds: Record<string, [html: string, letters: string]> = {
      lines: [`<p>${one}</p><p>${two}</p>`, one + two],
      list: [`<ul><li>${one}</li><li>${two}</li></ul>`, one + two],
      table: [`<table><tbody><tr><td>${one}</td><td>${two}</td></tr></tbody></table>`, one + two],
      rule: [`<p>${one}</p><hr><p>${two}</p>`, `${one}―${two}`],
      bold: [`<b>${one}</b>`, one],
    };
    const [html, letters] = kinds[choose(step, Object.keys(kinds))]!;
    // The cells of a table take the place of those where they are pasted.
    if (html.startsWith("<table") && walk.shown.isInTable) return walk.shown.letters;
    await walk.paste(html);
    return /<hr|<table/.test(html) ? walk.insertBlock(letters) : walk.insert(letters);
  },

  async rule(walk: Walk, step: Step) {
    await walk.goTo(step);
    await walk.control("Horizontal line").click();
    return walk.insertBlock("―");
  },

  async picture(walk: Walk, step: Step) {
    await walk.goTo(step);
    const chooser = walk.page.waitForEvent("filechooser");
    await walk.control("Insert image").click();
    await (await chooser).setFiles(picture);
    return walk.insertBlock("▣");
  },

  async section(walk: Walk, step: Step) {
    await walk.goTo(step);
    await walk.control(`Section with columns: ${choose(step, ["100", "50 / 50"])}`).click();
    return walk.insertBlock("");
  },

  async widget(walk: Walk, step: Step) {
    await walk.goTo(step);
    const { page } = walk;
    await page.getByRole("button", { name: "Add Widget" }).click();
    const dialog = page.getByRole("dialog").last();
    await dialog.getByRole("button", { name: "Text box", exact: true }).click();
    const ok = page.getByRole("dialog").last().getByRole("button", { name: "OK" });
    await ok.click();
    await expect(ok).toHaveCount(0);
    return walk.insertBlock("");
  },

  async format(walk: Walk, step: Step) {
    await walk.goTo(step);
    const kinds = [
      "Bold",
      "Heading 2",
      "Bullet list",
      "Numbered list",
      "Align center",
      "Increase indent",
      "Blockquote",
      "Decrease indent",
      "Clear formatting",
    ];
    const control = walk.control(choose(step, kinds));
    // Titles have no lines that could be aligned.
    if (await control.isEnabled()) await control.click();
    return walk.shown.letters;
  },

  /** Text that is selected gives way to what is typed. */
  async replace(walk: Walk, step: Step) {
    const [letters, rest] = await walk.select(step);
    const typed = walk.newLetters(1);
    await walk.type(typed);
    walk.caret = letters.length + 1;
    return letters + typed + rest;
  },

  async cut(walk: Walk, step: Step) {
    const [letters, rest] = await walk.select(step);
    await walk.press("ControlOrMeta+x");
    await settle(walk.page);
    walk.caret = letters.length;
    return letters + rest;
  },

  /** Takes some text to another place. */
  async moveText(walk: Walk, step: Step) {
    const target = { ...step, at: step.to ?? (Number(step.at) + Number(step.pick)) % 1 };
    const [before, behind] = await walk.select(step);
    const { letters } = walk.shown;
    const moved = letters.slice(before.length, letters.length - behind.length);
    if (!moved) return letters;
    await walk.press("ControlOrMeta+x");
    await expect(async () => {
      walk.shown = await readEditor(walk.page);
      expect(walk.shown.letters, "what is left").toBe(before + behind);
    }).toPass({ timeout: 3000 });
    await walk.click(target);
    step.to = target.at as string;
    await walk.press("ControlOrMeta+v");
    const { caret } = walk;
    // Several lines may have come with a widget or a table.
    const all = [walk.insert(moved)];
    walk.caret = caret;
    all.push(walk.insertBlock(moved));
    walk.caret = undefined;
    return all;
  },

  /** All that is written in one go, and back again. */
  async replaceAll(walk: Walk, step: Step) {
    await walk.goTo(step);
    const { letters } = walk.shown;
    await walk.press("ControlOrMeta+a");
    const { selection = [0, 0] } = await readEditor(walk.page);
    const typed = walk.newLetters(1);
    await walk.type(typed);
    await settle(walk.page);
    const { letters: replaced } = await readEditor(walk.page);
    expect(replaced, "what is left").toBe(
      letters.slice(0, selection[0]) + typed + letters.slice(selection[1]),
    );
    // The same letter again is no step.
    if (replaced !== letters) await walk.press("ControlOrMeta+z");
    walk.caret = undefined;
    return letters;
  },

  /** To wherever the caret gets: what is typed next has to land there. */
  async move(walk: Walk, step: Step) {
    await walk.goTo(step);
    const keys = ["Home", "End", "ArrowUp", "ArrowDown", "ArrowLeft", "ArrowRight"];
    await walk.press(choose(step, keys), 3);
    walk.caret = undefined;
    return walk.shown.letters;
  },

  /** The next cell, or an inner list. */
  async tab(walk: Walk, step: Step) {
    await walk.goTo(step);
    // Elsewhere it leads out of the text.
    if (!walk.shown.isInTable && !walk.shown.isInList) return walk.shown.letters;
    await walk.press("Tab");
    walk.caret = undefined;
    return walk.shown.letters;
  },

  /** Takes hold of a widget beside its texts, and lets go of it at a letter. */
  async drag(walk: Walk, step: Step) {
    const { page, shown } = walk;
    const widget = await walk.findWidget(step);
    if (!widget) return shown.letters;
    await page.mouse.move(widget.x, widget.y);
    await page.mouse.down();
    await page.mouse.move(widget.x + 15, widget.y + 15);
    const { x, y } = await findLetter(
      page,
      walk.find(
        step,
        Array.from(shown.letters, (_, index) => index),
      ),
    );
    await page.mouse.move(x, y, { steps: 3 });
    await page.mouse.up();
    walk.caret = undefined;
    return undefined;
  },

  async copyWidget(walk: Walk, step: Step) {
    const { page, shown } = walk;
    const widget = await walk.findWidget(step);
    if (!widget) return shown.letters;
    await page.mouse.click(widget.x, widget.y);
    await walk.press("ControlOrMeta+c");
    await walk.click(step);
    await walk.press("ControlOrMeta+v");
    const letters = walk.insertBlock(shown.letters.slice(widget.from, widget.to));
    walk.caret = undefined;
    return letters;
  },

  /** Whoever only looks into the settings changes nothing. */
  async settings(walk: Walk, step: Step) {
    const { page, shown } = walk;
    if (!(await walk.pressInWidget(step, "Settings"))) return shown.letters;
    const ok = page.getByRole("dialog").last().getByRole("button", { name: "OK" });
    await ok.click();
    await expect(ok).toHaveCount(0);
    walk.caret = undefined;
    return shown.letters;
  },

  async card(walk: Walk, step: Step) {
    await walk.pressInWidget(step, "Show on a card");
    walk.caret = undefined;
    return walk.shown.letters;
  },

  async remove(walk: Walk, step: Step) {
    const { page, shown } = walk;
    const widget = await walk.pressInWidget(step, "Delete");
    if (!widget) return shown.letters;
    const question = page.getByRole("dialog").nth(1);
    await question.getByRole("button", { name: "Delete" }).click();
    await expect(question).toHaveCount(0);
    walk.caret = undefined;
    return shown.letters.slice(0, widget.from) + shown.letters.slice(widget.to);
  },

  async language(walk: Walk, step: Step) {
    const { page } = walk;
    await page.getByRole("button", { name: "German" }).click();
    await expect(page.frameLocator(".editor-form iframe").getByText("νξο")).toBeVisible();
    await page.getByRole("button", { name: "English", exact: true }).click();
    await expect(page.frameLocator(".editor-form iframe").getByText("νξο")).toHaveCount(0);
    await walk.click(step);
    // Undo does not lead into another text.
    walk.first = await readStored(page);
    return walk.shown.letters;
  },

  async undo(walk: Walk, step: Step) {
    await goThroughHistory(walk, "Undo", Number(choose(step, "12345".split(""))));
    walk.caret = undefined;
    return undefined;
  },

  /** All the way back, and forward again. */
  async undoAll(walk: Walk) {
    const { letters } = walk.shown;
    const last = await readStored(walk.page);
    const limit = 150;
    const count = await goThroughHistory(walk, "Undo", limit);
    if (count === limit) throw new Error("undo has no end");
    expect(await readStored(walk.page), "undo leads to the first state").toBe(walk.first);
    // What was taken back before can be had again, too.
    await goThroughHistory(walk, "Redo", count);
    expect(await readStored(walk.page), "redo leads to the last state").toBe(last);
    walk.caret = undefined;
    return letters;
  },
};

const weights: Record<keyof typeof actions, number> = {
  type: 10,
  enter: 3,
  backspace: 3,
  paste: 5,
  rule: 2,
  picture: 2,
  section: 2,
  widget: 2,
  format: 4,
  delete: 3,
  compose: 2,
  replace: 3,
  cut: 2,
  moveText: 3,
  replaceAll: 1,
  move: 3,
  tab: 1,
  drag: 3,
  copyWidget: 2,
  settings: 1,
  card: 1,
  remove: 1,
  language: 1,
  undo: 2,
  undoAll: 1,
};
