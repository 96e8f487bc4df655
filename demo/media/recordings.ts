/** The short films of the demo, which lie beside this module as finished files. */

const lengths: Record<string, number> = {};

export function recordingLength(name: string): number {
  return lengths[name] ?? 0;
}
