/** Shortens plain text at the end of a word, for shares and mail subjects. */
import { decodeHTML, encodeHTML } from "../../../ui-kit/html/sanitize";
import { limitStringLength } from "../../../ui-kit/text/limitStringLength";

export const cutText = (text: string, length: number): string =>
  text.length > length ? decodeHTML(limitStringLength(encodeHTML(text), length)) : text;
