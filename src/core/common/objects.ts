/** Small operations on plain records and lists. */

export function isDefined<T>(value: T): value is NonNullable<T> {
  return value != null;
}

/** Copies the fields of the sources onto the target and returns it. */
export function extend<T extends object, S extends object>(
  target: T,
  ...sources: (S | null | undefined)[]
): T & S {
  return Object.assign(target, ...sources);
}

/** A new record with the fields of both; the second one wins. */
export function mergeObjects<A extends object, B extends object>(
  first: A | null | undefined,
  second: B | null | undefined,
): A & B {
  return { ...first, ...second } as A & B;
}

/** An independent copy of plain data. Throws for what is not data, functions for example. */
export function copy<T>(value: T): T {
  return structuredClone(value);
}

/** A copy without the fields that are null or missing; 0, false and the empty text stay. */
export function removeNoneValues<T extends object>(record: T): { [K in keyof T]?: NonNullable<T[K]> } {
  return Object.fromEntries(Object.entries(record).filter(([, value]) => value != null)) as {
    [K in keyof T]?: NonNullable<T[K]>;
  };
}

/** The elements that stand in only one of the two lists. */
export function diffArrays<T>(a: readonly T[], b: readonly T[]): T[] {
  return [...a.filter((item) => !b.includes(item)), ...b.filter((item) => !a.includes(item))];
}

/** Keys and values swapped. */
export function invert(record: Record<string, string | number>): Record<string, string> {
  return Object.fromEntries(Object.entries(record).map(([key, value]) => [value, key]));
}
