/** One issue of a news series, in the form of a written text. */
import type { WrittenComment } from "../../writing/manuscript";
import type { WrittenText } from "../../writing/texts";

interface Text {
  title: string;
  /** Paragraphs as in the written texts. */
  blocks: string[];
}

interface Issue {
  key: string;
  channel: string;
  author: string;
  /** Days ago, or a day of a week ("week 2 day 1": Monday, two weeks ago), and the time. */
  age: [days: number | string, time: string];
  picture?: string;
  kicker?: [en: string, de: string];
  en?: Text;
  de?: Text;
  comments?: WrittenComment[];
  settings?: Record<string, string>;
}

export function issue({
  key,
  channel,
  author,
  age,
  picture,
  kicker,
  en,
  de,
  comments,
  settings,
}: Issue): WrittenText {
  return {
    key,
    head: {
      channel,
      author,
      age: age.join(" "),
      ...(picture && { picture }),
      ...(kicker && { "kicker-en": kicker[0], "kicker-de": kicker[1] }),
      ...settings,
    },
    texts: { ...(en && { en }), ...(de && { de }) },
    comments: comments ?? [],
  };
}

/** "marek-novotny: Well done!" as a comment. */
export function remark(line: string, ...replies: string[]): WrittenComment {
  const [author = "", ...text] = line.split(": ");
  return { author, text: text.join(": "), replies: replies.map((reply) => remark(reply)) };
}
