/** Help beside the label of a row, from the texts of the form's catalogue. */
import { ConfigText, useConfigText } from "./ConfigI18nProvider";
import { inOneLine } from "./inOneLine";
import type { TooltipProps } from "./Tooltip";

interface HintOptions {
  /** What screen readers say; by default the text in one line. */
  label?: string;
  isBold?: boolean;
  /** The pointer may move into it. */
  interactive?: boolean;
}

/** Texts have a tag <0/>, <1/>, ... for each line break. */
const lineBreaks = ["0", "1", "2", "3"].map((key) => <br key={key} />);

export function useHint() {
  const text = useConfigText();
  return (id: string, { label = inOneLine(id), isBold, interactive }: HintOptions = {}): TooltipProps => {
    const content = <ConfigText id={id} elements={lineBreaks} />;
    return { content: isBold ? <b>{content}</b> : content, ariaLabel: text(label), interactive };
  };
}
