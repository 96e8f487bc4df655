/** Lines run in the direction of their letters by themselves; bullets, numbers and the bar of a quote follow them. */

const rightToLeft = /[\p{Script=Arabic}\p{Script=Hebrew}]/u;

/** Where an entry in the text's own direction begins with a foreign word, the language of the text decides. */
export function directLists(root: Element): void {
  for (const list of root.querySelectorAll<HTMLElement>(":is(ul, ol, blockquote):not([dir])")) {
    const letters = list.textContent.replace(/\P{L}+/gu, "");
    if (rightToLeft.test(letters.charAt(0))) list.dir = "rtl";
    else if (letters && !rightToLeft.test(letters)) list.dir = "ltr";
  }
}
