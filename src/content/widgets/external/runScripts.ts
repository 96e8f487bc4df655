/** The addresses of the scripts from outside that have run in this tab, as they are stored. */
export const runScripts = new Set<string | undefined>();
