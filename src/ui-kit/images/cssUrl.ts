/** An address as a value in a style; nothing in it can end the value. */
export const cssUrl = (address: string): string =>
  `url('${address.replace(/['"()\\\s]/g, (char) => `%${char.charCodeAt(0).toString(16).padStart(2, "0")}`)}')`;
