/**
 * Something on the way may answer for a code file with an empty one. Browsers take it for a module that offers nothing;
 * here every `import()` hands its module to `refuseEmptyCode` (`src/core/failures/chunkFailure.ts`).
 */
import type { Plugin } from "vite";

const dynamicImport = /\bimport\((["'`])\.\/([^"'`]+)\1\)/g;

export function lostCode(): Plugin {
  return {
    name: "lost-code",
    apply: "build",
    renderChunk: (code, { fileName }, _options, { chunks }) => {
      const folder = fileName.replace(/[^/]+$/, "");
      return code.replace(dynamicImport, (call, _quote, file: string) =>
        // Some files have nothing to offer.
        chunks[folder + file]?.exports.length ? `${call}.then(globalThis.refuseEmptyCode)` : call,
      );
    },
  };
}
