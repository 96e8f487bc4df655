/** Reads a nested property by its dotted path ("user.branch.name"); nothing where the path breaks off. */
export function undefsafe(value: unknown, path: string): unknown {
  return path
    .split(".")
    .reduce((inner, name) => (inner as Record<string, unknown> | null | undefined)?.[name], value);
}
