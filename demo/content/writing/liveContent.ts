/** The widgets and blocks that texts can hold, by the names under which texts call them. */
import type { Html } from "../../../src/core/api/records";
import { element, widget } from "./contentMarkup";
import type { WritingContext } from "./manuscript";

/** `parts` is what stands inside, as written HTML. */
type Write = (settings: Record<string, string>, parts: Html[], context: WritingContext) => Html;

/** The only paragraph without its tag. */
const line = (html = "") => html.replace(/^<p>([\s\S]*)<\/p>$/, "$1");

const liveContent: Record<string, Write> = {
  /** A card with text: `title`, `color`. */
  text: ({ title, color = "#ffffff" }, [text]) =>
    widget("StaticContent", { title, onCard: true }, { "background-color": color }, text),

  /** `link`, `background-color`, `text-color`. */
  button: (settings, [label]) => element("button-block", settings, line(label)),
};

export function writeLiveContent(
  name: string,
  settings: Record<string, string>,
  parts: Html[],
  context: WritingContext,
): Html {
  const write = liveContent[name];
  if (!write) throw new Error(`Texts cannot hold "${name}"`);
  return write(settings, parts, context);
}
