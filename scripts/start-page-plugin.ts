/**
 * Makes the built start page start fast: the entry script and the first styles stand in the page itself, and the
 * code of every start is asked for at once instead of one file after the other.
 */
import { resolve } from "node:path";
import type { Plugin, Rolldown } from "vite";

const chainModule = "src/core/start/startupChain.ts";
const chainPlaceholder = "/address-of-the-startup-chain/";

/** What a start reaches by dynamic imports, whatever its first page is. */
const startModules = [
  chainModule,
  "src/core/reporting/ClientErrorHandler.ts",
  "src/core/session/authMgr.ts",
  "src/core/i18n/i18n.ts",
  "src/core/start/namespace.ts",
  "src/core/start/Bootstrap.ts",
];

interface PageFacts {
  version: string;
  commitHash: string;
}

/** The chunks that hold the modules, and all that these import. */
function chunksOf(modules: string[], bundle: Rolldown.OutputBundle): Set<string> {
  const paths = modules.map((module) => resolve(module));
  const found = new Set<string>();
  const add = (fileName: string) => {
    const file = bundle[fileName];
    if (file?.type !== "chunk" || found.has(fileName)) return;
    found.add(fileName);
    file.imports.forEach(add);
  };
  for (const file of Object.values(bundle)) {
    if (file.type === "chunk" && file.moduleIds.some((id) => paths.includes(id))) add(file.fileName);
  }
  return found;
}

/** The text of a file that the page then no longer loads. */
function takeOut(fileName: string, bundle: Rolldown.OutputBundle): string {
  const file = bundle[fileName];
  if (!file) throw new Error(`The start page names ${fileName}, which is not in the build`);
  if (file.type === "chunk" && file.imports.length > 0) {
    throw new Error(`The entry script shares modules with other code: ${file.imports.join(", ")}`);
  }
  delete bundle[fileName];
  const text = file.type === "chunk" ? file.code : String(file.source);
  return text.trim().replaceAll("</", "<\\/");
}

export function startPage({ version, commitHash }: PageFacts): Plugin {
  let base = "/";
  let isBuild = false;
  return {
    name: "start-page",
    config: (_config, { command }) => ({
      define: {
        __STARTUP_CHAIN__: JSON.stringify(command === "build" ? chainPlaceholder : `/${chainModule}`),
      },
      build: { modulePreload: { polyfill: false } },
    }),
    configResolved(config) {
      base = config.base;
      isBuild = config.command === "build";
    },
    buildStart() {
      if (isBuild) this.emitFile({ type: "chunk", id: chainModule, preserveSignature: "strict" });
    },
    transformIndexHtml: {
      order: "post",
      handler(html, { bundle }) {
        const page = html.replace("%VERSION%", version).replace("%COMMIT_HASH%", commitHash);
        if (!bundle) return page;
        const file = `${base}([^"]+)`;
        const [chain] = chunksOf([chainModule], bundle);
        let styles = "";
        const built = page
          .replace(new RegExp(`<script type="module"[^>]* src="${file}"></script>`), (_tag, name: string) => {
            const script = takeOut(name, bundle).replaceAll(chainPlaceholder, base + chain);
            return `<script type="module">${script}</script>`;
          })
          .replace(
            new RegExp(`<link rel="stylesheet"[^>]* href="${file}">\\s*`, "g"),
            (_tag, name: string) => {
              styles += takeOut(name, bundle);
              return "";
            },
          )
          // Later styles win: those of the tenant come after the app's own.
          .replace('<style id="theme-styles">', (tag) => `<style>${styles}</style>\n    ${tag}`);
        return {
          html: built,
          tags: [...chunksOf(startModules, bundle)].map((fileName) => ({
            tag: "link",
            attrs: { rel: "modulepreload", crossorigin: true, href: base + fileName },
            injectTo: "head",
          })),
        };
      },
    },
  };
}
