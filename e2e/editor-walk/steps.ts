/** Somebody at work in a page: steps drawn by chance, after each of which the editor has to keep its promises. */
import { type CDPSession, type Page, expect } from "@playwright/test";
import { findLetter, findWidget, readEditor, type Shown } from "./letters";
import { picture } from "./sampleText";

/** `at` and `pick` lie between 0 and 1: where the step happens, and which of its kinds. */
export interface Step {
  does: keyof typeof actions;
  at: number;
  pick: number;
  /** Goes on at the caret instead of clicking somewhere. */
  stays: boolean;
}

export const describe = ({ does, at, pick, stays }: Step): string =>
  `${does}:${at.toFixed(3)}${stays ? "~" : ""}:${pick.toFixed(3)}`;

export function parseSteps(text: string): Step[] {
  return text.split(" ").map((step) => {
    const [does, at, pick] = step.split(":");
    return {
      does: does as Step["does"],
      at: Number.parseFloat(at!),
      pick: Number(pick),
      stays: at!.endsWith("~"),
    };
  });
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

/** Keys, and numbers of clicks. */
const selections = ["Shift+ArrowRight", "Shift+End", 2, "Shift+Home", "Shift+ArrowDown", "Shift+ArrowUp", 3];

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

  async goTo(step: Step): Promise<number> {
    const caret = step.stays && this.caret !== undefined ? this.caret : await this.#click(step);
    this.shown = await readEditor(this.page);
    return caret;
  }

  async #click({ at }: Step): Promise<number> {
    const { letters, parts } = this.shown;
    const open = parts.flatMap((part, index) => (part >= 0 && /[α-ω]/.test(letters[index]!) ? index : []));
    const index = open[Math.floor(at * open.length)]!;
    await this.#clickLetter(index);
    return (this.caret = index);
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
    await this.goTo({ ...step, stays: false });
    // Beyond its cell, whole cells would be selected.
    const ways = this.shown.isInTable ? selections.slice(0, 3) : selections;
    const pick = step.pick * ways.length;
    const way = ways[Math.floor(pick)]!;
    if (typeof way === "string")
      await this.press(way, this.shown.isInTable ? 1 : 1 + Math.floor((pick % 1) * 6));
    else await this.#clickLetter(this.caret!, way);
    const { letters, selection } = await readEditor(this.page);
    const [from = letters.length, to = from] = selection ?? [];
    return [letters.slice(0, from), letters.slice(to)];
  }

  /** Presses a button of a widget's own menu, which some show only once they are selected. */
  async pressInWidget(pick: number, name: string) {
    const closed = await findWidget(this.page, pick);
    if (!closed) return undefined;
    await this.page.mouse.click(closed.x, closed.y);
    const widget = await findWidget(this.page, pick, name);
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
    const letters = walk.newLetters(1 + Math.floor(step.pick * 4));
    await walk.type(letters);
    return walk.insert(letters);
  },

  async enter(walk: Walk, step: Step) {
    await walk.goTo(step);
    await walk.press("Enter", step.pick < 0.3 ? 2 : 1);
    return walk.shown.letters;
  },

  /** At the start of a line it joins two, or does nothing. Right behind a widget, it would ask for that. */
  async backspace(walk: Walk, step: Step) {
    const caret = await walk.goTo({ ...step, stays: false });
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
    if (step.pick < 0.6) await walk.press("End");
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
    const kinds = [
      [`<p>${one}</p><p>${two}</p>`, one + two],
      [`<ul><li>${one}</li><li>${two}</li></ul>`, one + two],
      [`<table><tbody><tr><td>${one}</td><td>${two}</td></tr></tbody></table>`, one + two],
      [`<p>${one}</p><hr><p>${two}</p>`, `${one}―${two}`],
      [`<b>${one}</b>`, one],
    ] as const;
    const [html, letters] = kinds[Math.floor(step.pick * kinds.length)]!;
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
    await walk
      .control(step.pick < 0.5 ? "Section with columns: 100" : "Section with columns: 50 / 50")
      .click();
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
    const control = walk.control(kinds[Math.floor(step.pick * kinds.length)]!);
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
    const [before, behind] = await walk.select(step);
    const { letters } = walk.shown;
    const moved = letters.slice(before.length, letters.length - behind.length);
    if (!moved) return letters;
    await walk.press("ControlOrMeta+x");
    await expect(async () => {
      walk.shown = await readEditor(walk.page);
      expect(walk.shown.letters, "what is left").toBe(before + behind);
    }).toPass({ timeout: 3000 });
    await walk.goTo({ ...step, at: (step.at + step.pick) % 1, stays: false });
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
    await walk.press(keys[Math.floor(step.pick * keys.length)]!, 3);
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
    const widget = await findWidget(page, step.pick);
    if (!widget) return shown.letters;
    await page.mouse.move(widget.x, widget.y);
    await page.mouse.down();
    await page.mouse.move(widget.x + 15, widget.y + 15);
    const { x, y } = await findLetter(page, Math.floor(step.at * shown.letters.length));
    await page.mouse.move(x, y, { steps: 3 });
    await page.mouse.up();
    walk.caret = undefined;
    return undefined;
  },

  async copyWidget(walk: Walk, step: Step) {
    const { page, shown } = walk;
    const widget = await findWidget(page, step.pick);
    if (!widget) return shown.letters;
    await page.mouse.click(widget.x, widget.y);
    await walk.press("ControlOrMeta+c");
    await walk.goTo({ ...step, stays: false });
    await walk.press("ControlOrMeta+v");
    const letters = walk.insertBlock(shown.letters.slice(widget.from, widget.to));
    walk.caret = undefined;
    return letters;
  },

  /** Whoever only looks into the settings changes nothing. */
  async settings(walk: Walk, step: Step) {
    const { page, shown } = walk;
    if (!(await walk.pressInWidget(step.pick, "Settings"))) return shown.letters;
    const ok = page.getByRole("dialog").last().getByRole("button", { name: "OK" });
    await ok.click();
    await expect(ok).toHaveCount(0);
    walk.caret = undefined;
    return shown.letters;
  },

  async card(walk: Walk, step: Step) {
    await walk.pressInWidget(step.pick, "Show on a card");
    walk.caret = undefined;
    return walk.shown.letters;
  },

  async remove(walk: Walk, step: Step) {
    const { page, shown } = walk;
    const widget = await walk.pressInWidget(step.pick, "Delete");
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
    await walk.goTo({ ...step, stays: false });
    // Undo does not lead into another text.
    walk.first = await readStored(page);
    return walk.shown.letters;
  },

  async undo(walk: Walk, step: Step) {
    await goThroughHistory(walk, "Undo", 1 + Math.floor(step.pick * 5));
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
