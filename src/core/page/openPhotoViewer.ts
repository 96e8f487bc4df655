/** The photo viewer that is open in this window; there is at most one. A viewer enters and removes itself. */
export const openPhotoViewer: { current?: { close(): unknown } } = {};
