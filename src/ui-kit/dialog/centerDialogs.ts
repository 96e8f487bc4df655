/** Puts dialogs into the middle of the screen where there is room above and below; long ones start at the top. */
import { yq } from "../../core/yq";

interface PlacedDialog {
  widget: HTMLElement;
}

export function centerDialogs(dialogs = Object.values(yq._dialogs) as PlacedDialog[]): void {
  for (const { widget } of dialogs) {
    const inner = widget.querySelector<HTMLElement>(".dialog-inner");
    if (!inner) continue;
    const available = widget.offsetHeight;
    const needed = inner.offsetHeight;
    const fits = available > 0 && needed > 0 && needed + 100 < available;
    widget.classList.toggle("centered", fits);
    inner.style.marginTop = fits ? `${(available - needed) / 2}px` : "";
  }
}
