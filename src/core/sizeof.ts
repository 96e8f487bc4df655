/** About how many bytes a record takes: as many as its JSON text. */
export function sizeof(value: unknown): number {
  return JSON.stringify(value)?.length ?? 0;
}
