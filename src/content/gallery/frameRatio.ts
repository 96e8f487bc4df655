interface Measured {
  width: number | null;
  height: number | null;
}

/**
 * The pictures of a slideshow stand in the frame of the first one. Very high or wide frames would leave too little of
 * the others.
 */
export function frameRatio([first]: Measured[]): number {
  const ratio = (first?.width ?? 0) / (first?.height ?? 0);
  return Math.min(Math.max(ratio || 3 / 2, 1), 2);
}
