/** Older texts leave room beside their lines, for a picture or as letters do. On a phone, none would be left for words. */

const sides = ["margin-left", "margin-right", "padding-left", "padding-right", "text-indent"];

export function limitIndents(root: Element): void {
  for (const { style } of root.querySelectorAll<HTMLElement>(
    ":is([style*=margin], [style*=padding], [style*=indent])",
  ))
    for (const side of sides) {
      const room = style.getPropertyValue(side);
      if (Number.parseFloat(room) > 0) style.setProperty(side, `min(${room}, 25%)`);
    }
}
