/** Text and markup: what a reader sees of stored HTML, and text made safe to stand in markup. */

const entities: Record<string, string> = { amp: "&", lt: "<", gt: ">", quot: '"', nbsp: " " };

/** They stand within a word or sentence; all others end it. */
const inlineTags = /<\/?(?:a|b|code|em|i|span|strong|u|mention-block|hashtag-block)\b[^>]*>/gi;

export function plainText(html: string): string {
  return html
    .replace(/<(style|script)[\s\S]*?<\/\1>/gi, " ")
    .replace(/<span[^>]* aria-hidden="true"[^>]*>[^<]*<\/span>/gi, "")
    .replace(inlineTags, "")
    .replace(/<[^>]*>/g, " ")
    .replace(/&(?:#(\d+)|(\w+));/g, (entity, code?: string, name = "") =>
      code ? String.fromCodePoint(Number(code)) : (entities[name] ?? entity),
    )
    .replace(/\s+/g, " ")
    .trim();
}

export function escapeHtml(text: string): string {
  return text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);
}
