/** Asking the browser again for code that is there takes it several turns, and each lets other work go first. */
export function once<Code>(load: () => Promise<Code>): () => Promise<Code> {
  let code: Code | undefined;
  return async () => (code ??= await load());
}
