/**
 * Makes the built start page start fast: the entry script and the first styles stand in the page itself, and the
 * code of every start is asked for at once instead of one file after the other.
 */
import { resolve } from "node:path";
import { build, type HtmlTagDescriptor, type Plugin, type Rolldown } from "vite";

const entryModule = "src/app/start/entry.ts";
const chainModule = "src/app/start/startupChain.ts";

/** Code that finds the configuration and asks for the session. */
const firstModules = [
  "src/core/config/App.ts",
  "src/core/razo.ts",
  "src/core/sizeof.ts",
  "src/core/i18n/loadMessages.ts",
  "src/core/session/startAddress.ts",
  "src/core/session/authMgr.ts",
  "src/core/api/askedAhead.ts",
  "src/core/page/createPostControl.ts",
  "src/content/comments/form/commentEditor.ts",
  "src/content/config/configFormDirectory.ts",
];

/** Not what only few pages or a click need. */
const sharedModules = /src[\\/](core|ui-kit|navigation)[\\/](?!api|dialog|form-kit|inbox|launchpad|media)/;

/** What the widgets of a page have in common. */
const widgetModules =
  /src[\\/](content[\\/](config|widgets)[\\/][^\\/]+|content[\\/]widgets[\\/](manager|overlay-menu)[\\/].+|ui-kit[\\/]form-kit[\\/](ConfigI18nProvider|icons).+)$/;

/** Each begins a file that holds all it imports: what asks for the session, and what draws the first page. */
const servicesModule = "src/app/start/services.ts";
const shellModule = "src/app/start/shell.ts";

/** What the menu beside the first page is built from, which comes while that page loads. */
const menuModules = [
  "src/navigation/drawer/SwipeDrawer.ts",
  "src/navigation/menu/MenuItemUtil.ts",
  "src/navigation/menu/menuEntries.ts",
  "src/navigation/menu/unreadBadge.ts",
  "src/ui-kit/dom/menuItemIcon.ts",
  "src/ui-kit/dom/onceLaidOut.ts",
  "src/ui-kit/focus/inputFocus.ts",
  "src/ui-kit/people/renderActor.ts",
  "src/ui-kit/search-field/SearchInput.tsx",
];

const isOneOf = (modules: string[]) => {
  const ids = new Set(modules.map((module) => resolve(module)));
  return (id: string) => ids.has(id);
};

interface PageFacts {
  version: string;
  commitHash: string;
}

/** The chunks that hold the modules, and all that these import. */
function chunksOf(modules: string[], bundle: Rolldown.OutputBundle): Rolldown.OutputChunk[] {
  const found = new Set<Rolldown.OutputChunk>();
  const add = (chunk: Rolldown.OutputAsset | Rolldown.OutputChunk | undefined) => {
    if (chunk?.type !== "chunk" || found.has(chunk)) return;
    found.add(chunk);
    chunk.imports.forEach((fileName) => add(bundle[fileName]));
  };
  for (const module of modules) {
    const id = resolve(module);
    const chunk = Object.values(bundle).find((file) => file.type === "chunk" && file.moduleIds.includes(id));
    if (!chunk) throw new Error(`The start needs ${module}, which is not in the build`);
    add(chunk);
  }
  return [...found];
}

/** The entry script with everything it imports, as one text. */
async function bundleEntry(chainAddress: string): Promise<string> {
  const result = await build({
    configFile: false,
    publicDir: false,
    logLevel: "error",
    define: { __STARTUP_CHAIN__: JSON.stringify(chainAddress) },
    build: {
      write: false,
      target: "es2022",
      modulePreload: false,
      rolldownOptions: { input: entryModule, output: { format: "iife" } },
    },
  });
  const [{ output }] = [result].flat() as Rolldown.RolldownOutput[] as [Rolldown.RolldownOutput];
  return output[0].code.trim().replaceAll("</", "<\\/");
}

/** Moves the page's style files into it. The tenant's styles come after them, and win. */
function inlineStyles(html: string, base: string, bundle: Rolldown.OutputBundle): string {
  let styles = "";
  const rest = html.replace(
    new RegExp(`\\s*<link rel="stylesheet"[^>]* href="${base}([^"]+)">`, "g"),
    (_tag, name: string) => {
      const file = bundle[name];
      if (file?.type !== "asset") throw new Error(`The start page names ${name}, which is not in the build`);
      styles += String(file.source).trim();
      delete bundle[name];
      return "";
    },
  );
  return rest.replace('<style id="theme-styles">', (tag) => `<style>${styles}</style>\n    ${tag}`);
}

const link = (rel: string, href: string, injectTo: "head" | "body"): HtmlTagDescriptor => ({
  tag: "link",
  attrs: { rel, crossorigin: true, href },
  injectTo,
});

export function startPage({ version, commitHash }: PageFacts): Plugin {
  let base = "/";
  let isBuild = false;
  return {
    name: "start-page",
    config: () => ({
      define: { __STARTUP_CHAIN__: JSON.stringify(`/${chainModule}`) },
      build: {
        rolldownOptions: {
          // Such imports keep services from importing each other in a circle.
          checks: { ineffectiveDynamicImport: false },
          // Emotion brings them for what nobody uses.
          treeshake: {
            moduleSideEffects: [{ test: /hoist-non-react-statics|react-is/, sideEffects: false }],
          },
          output: {
            // One byte a character: browsers read such code faster.
            charset: "ascii",
            codeSplitting: {
              groups: [
                { name: "first", test: isOneOf(firstModules), priority: 4 },
                { name: "react-dom", test: /node_modules[\\/]react-dom[\\/]/, priority: 3 },
                { name: "services", test: isOneOf([servicesModule]), priority: 2 },
                { name: "shell", test: isOneOf([shellModule]), priority: 1 },
                { name: "menu", test: isOneOf(menuModules), priority: 0.5 },
                // What several pages share comes in one file instead of many small ones.
                { name: "shared", test: sharedModules, minShareCount: 2 },
                { name: "widgets", test: widgetModules, minShareCount: 2 },
              ],
            },
          },
        },
      },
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
      async handler(source, { bundle }) {
        const html = source.replace("%VERSION%", version).replace("%COMMIT_HASH%", commitHash);
        if (!bundle)
          return html.replace("<!--entry-->", `<script type="module" src="/${entryModule}"></script>`);
        // The shell's code would only delay what asks for the session: that asks for it.
        const chunks = chunksOf([chainModule, ...firstModules, servicesModule], bundle);
        const styled = [...chunks, ...chunksOf([shellModule], bundle)];
        const styles = new Set(styled.flatMap((chunk) => [...(chunk.viteMetadata?.importedCss ?? [])]));
        const entry = await bundleEntry(base + chunks[0]?.fileName);
        return {
          html: inlineStyles(html, base, bundle).replace("<!--entry-->", () => `<script>${entry}</script>`),
          tags: [
            ...chunks.map(({ fileName }) => link("modulepreload", base + fileName, "head")),
            // After the spinner, which need not wait for them.
            ...[...styles].map((fileName) => link("stylesheet", base + fileName, "body")),
          ],
        };
      },
    },
  };
}
