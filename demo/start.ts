/** Starts the demo platform with the built app, or with the sources and live reload. */
import { existsSync } from "node:fs";
import { join } from "node:path";
import { parseArgs } from "node:util";
import { scenarios } from "./content/scenarios";
import { createSeed } from "./content/seed";
import { createAppFiles, filePath, fromState } from "./server/appFiles";
import { createHandleCall } from "./server/handleCall";
import { listenerFor, type NodeListener, openPorts } from "./server/listen";
import { createOtherHosts } from "./server/neighbours/otherHosts";
import { Platform } from "./server/platform/Platform";
import { isApiPath, pathOf } from "./server/platform/addresses";
import { shellRoutes } from "./shell/routes";
import type { Origins } from "./state";

export interface StartOptions {
  /** The first of three ports; 0 = three free ones. */
  port?: number;
  scenario?: string;
  /** Serves the sources with live reload instead of the built app. */
  dev?: boolean;
}

export interface Demo {
  origins: Origins;
  close: () => Promise<void>;
}

const root = join(import.meta.dirname, "..");

export async function startDemo({ port = 4600, scenario, dev = false }: StartOptions = {}): Promise<Demo> {
  const { origins, servers, answerWith, close } = await openPorts(port);
  try {
    const platform = new Platform(origins, createSeed, scenario);
    const otherHosts = createOtherHosts(platform, renderMedia);
    const appFiles = createAppFiles(platform, join(root, "dist"));
    const shell = shellRoutes();
    const handleCall = createHandleCall(platform, {
      a: (request) => (isShellPath(pathOf(request.url)) ? shell.fetch(request) : appFiles(request)),
      b: (request) => otherHosts.fetch(request),
    });
    const answerApp = listenerFor("a", handleCall);
    const vite = dev ? await startVite(servers.a) : undefined;
    const answer = vite ? withSources(platform, answerApp, vite.middlewares) : answerApp;
    answerWith({
      a: (request, response) => {
        // The company's intranet frames the app, no stranger does.
        response.setHeader("Content-Security-Policy", `frame-ancestors 'self' ${origins.b}`);
        answer(request, response);
      },
      b: listenerFor("b", handleCall),
      c: listenerFor("c", handleCall),
    });
    return {
      origins,
      close: async () => {
        platform.rules.delete();
        await vite?.close();
        await close();
      },
    };
  } catch (error) {
    await close();
    throw error;
  }
}

const isShellPath = (path: string) => path.startsWith("/shell/");

/** The code that draws is only loaded for the first picture: a start has to be fast. */
async function renderMedia(path: string) {
  return (await import("./media/render")).renderMedia(path);
}

async function startVite(server: import("node:http").Server) {
  const { createServer } = await import("vite");
  return createServer({
    root,
    server: { middlewareMode: true, hmr: { server } },
    appType: "spa",
    // Servers that run side by side, as in browser tests, must not prepare packages in one place.
    cacheDir: `node_modules/.vite/demo${process.env.TEST_PARALLEL_INDEX ?? ""}`,
    // All pages are looked through at the start: a package found only later would reload the page.
    optimizeDeps: { entries: ["index.html", "src/**/*.{ts,tsx}", "!**/*.test.*"] },
  });
}

/** The platform answers what is its own, the sources' server all the rest. */
function withSources(
  platform: Platform,
  answerPlatform: NodeListener,
  answerSources: (...call: [...Parameters<NodeListener>, () => void]) => void,
): NodeListener {
  return (request, response) => {
    const url = `http://localhost${request.url}`;
    const path = pathOf(url);
    const isOurs =
      isApiPath(path) || isShellPath(path) || path.startsWith("/demo/") || fromState(platform, filePath(url));
    // In the sources, files of the app that are not built lie elsewhere.
    const [, file] = /^\/src\/(.+)/.exec(path) ?? [];
    if (file && existsSync(join(root, "public", file))) request.url = `/${file}`;
    if (isOurs) answerPlatform(request, response);
    else answerSources(request, response, () => answerPlatform(request, response));
  };
}

async function startFromCommandLine() {
  const { values } = parseArgs({ options: { scenario: { type: "string" }, dev: { type: "boolean" } } });
  const { origins } = await startDemo({ port: Number(process.env.PORT || 4600), ...values });
  console.log(`
  Tarvolina is ready: ${origins.a}

  Sign in as employee@demo.example, editor@demo.example or admin@demo.example
  with the password demo. On a phone's screen: ${origins.a}/shell/ios

  Other states: npm start -- --scenario NAME
${Object.entries(scenarios)
  .map(([name, { shows }]) => `  ${name.padEnd(10)} ${shows}`)
  .join("\n")}
`);
}

// As a command, by itself or from `npm start`; tests import `startDemo`.
if (/\bstart\.(ts|mjs)$/.test(process.argv[1] ?? "")) {
  startFromCommandLine().catch((error: Error) => {
    console.error(error.message);
    process.exitCode = 1;
  });
}
