/** A copy of some of a record's fields. */
export function pick<T extends object, K extends keyof T>(record: T, ...fields: K[]): Pick<T, K> {
  return Object.fromEntries(fields.map((field) => [field, record[field]])) as Pick<T, K>;
}
