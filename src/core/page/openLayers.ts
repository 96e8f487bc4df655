/** Closes what lies above the page without being a dialog, such as a sheet. The newest is the last. */
const openLayers = new Set<() => unknown>();

/** Each enters itself while it is open; the answer ends that. */
export function enterLayer(close: () => unknown): () => void {
  openLayers.add(close);
  return () => void openLayers.delete(close);
}

/** Answers false when there is none. */
export function closeTopLayer(): boolean {
  const close = [...openLayers].at(-1);
  close?.();
  return close !== undefined;
}

export function closeAllLayers(): void {
  for (const close of [...openLayers].toReversed()) close();
}
