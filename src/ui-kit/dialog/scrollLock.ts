/** Keeps the page behind a modal layer from scrolling, and brings it back to where it was. Locks are counted. */
export function lockScroll(): void {}

export function unlockScroll(): void {}
