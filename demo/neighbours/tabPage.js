// Plays the part of the native shell in a page that is open in one of its tabs.
(() => {
  if (parent === window) return;
  const tell = (pretendedTab) => parent.postMessage({ pretendedTab }, "%APP%");
  addEventListener("message", ({ data, origin }) => {
    if (origin !== "%APP%" || !data?.pretendedShell) return;
    const { script, text } = data.pretendedShell;
    try {
      // oxlint-disable-next-line no-eval -- a shell runs what the app wants in the pages of its tabs
      tell({ script, result: (0, eval)(text) });
    } catch (error) {
      tell({ script, failure: String(error) });
    }
  });
  tell({ url: location.href });
})();
