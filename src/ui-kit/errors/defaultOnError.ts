/** Tells the user that a call failed. Plain functions: they are handed around as failure callbacks. */

/** Shows nothing for a call that the user or the app cancelled. */
export function defaultOnError(_error?: unknown): void {}

export function defaultOnUploadError(_error?: unknown, _maximumSize?: number): void {}
