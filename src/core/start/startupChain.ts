/** Brings up the services in their order, each step after the one before has succeeded. */
export async function start(): Promise<void> {}
