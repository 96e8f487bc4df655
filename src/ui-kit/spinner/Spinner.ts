/**
 * The animated loading indicator that lists, buttons and pages put into an element while they load. It needs no
 * other module, as it is the first thing to be seen.
 */
export interface SpinOptions {
  /** Number of strokes. */
  lines?: number;
  /** Length and thickness of a stroke, and the radius of the free space within, in px. */
  length?: number;
  width?: number;
  radius?: number;
  color?: string;
}

const svg = "http://www.w3.org/2000/svg";

export class Spinner {
  /** May be moved to another element while it runs. */
  wrapper: HTMLElement;
  readonly #turning?: Animation;

  constructor({ parent }: { parent: Element }, options: SpinOptions = {}) {
    this.wrapper = document.createElement("div");
    this.wrapper.className = "spinner";
    this.wrapper.setAttribute("aria-hidden", "true");
    const strokes = drawStrokes(options);
    this.wrapper.append(strokes);
    parent.append(this.wrapper);
    // Not a style rule, so that the spinner also turns in documents without the app's styles.
    this.#turning = strokes.animate?.(
      { rotate: ["0turn", "1turn"] },
      { duration: 900, iterations: Infinity, easing: `steps(${strokes.querySelectorAll("path").length})` },
    );
  }

  hide(): void {
    // Without an end, the browser would go on turning it where nobody sees it.
    if (this.#turning) this.#turning.effect = null;
    this.wrapper.remove();
  }
}

/** A ring of strokes, each stronger than the one before, turning by one stroke at a time. */
function drawStrokes({ lines = 12, length = 6, width = 2.5, radius = 7, color }: SpinOptions): SVGElement {
  const outer = radius + length + width / 2;
  const drawing = create("svg", {
    viewBox: `${-outer} ${-outer} ${2 * outer} ${2 * outer}`,
    width: 2 * outer,
  });
  const strokes = create("g", {
    stroke: color ?? "currentColor",
    "stroke-width": width,
    "stroke-linecap": "round",
  });
  for (let index = 0; index < lines; index++) {
    const turn = `rotate(${(360 / lines) * index})`;
    strokes.append(
      create("path", { d: `M0 ${-radius}v${-length}`, transform: turn, opacity: (index + 1) / lines }),
    );
  }
  drawing.append(strokes);
  return drawing;
}

function create(name: string, attributes: Record<string, string | number>): SVGElement {
  const element = document.createElementNS(svg, name);
  for (const [attribute, value] of Object.entries(attributes)) element.setAttribute(attribute, String(value));
  return element;
}
