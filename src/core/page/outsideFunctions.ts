/** What scripts from outside find on `yq`. It belongs to a room above those that run such scripts. */
export const outsideFunctions: { load?(): Promise<unknown> } = {};
