/** Lines run in the direction of their letters by themselves; bullets, numbers and the bar of a quote follow them. */

const rightToLeft = /[\p{Script=Arabic}\p{Script=Hebrew}]/u;

/** Where an entry in the text's own direction begins with a foreign word, the language of the text decides. */
function directionOf({ textContent }: Element): string {
  const letters = textContent.replace(/\P{L}+/gu, "");
  if (rightToLeft.test(letters.charAt(0))) return "rtl";
  return letters && !rightToLeft.test(letters) ? "ltr" : "";
}

export function directLists(root: Element): void {
  for (const list of root.querySelectorAll(":is(ul, ol, blockquote):not([dir])")) {
    const direction = directionOf(list);
    if (direction) list.setAttribute("dir", direction);
  }
}

/** For markup that is to be stored again. */
export function leaveDirections(root: Element): void {
  for (const list of root.querySelectorAll(":is(ul, ol, blockquote)[dir]"))
    if (list.getAttribute("dir") === directionOf(list)) list.removeAttribute("dir");
}
