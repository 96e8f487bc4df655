/** A text without its line breaks, which are the tags <0/>, <1/> and so on: as screen readers get it. */
export const inOneLine = (text: string): string => text.replace(/(?:<\d\/>)+/g, " ");
