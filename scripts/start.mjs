// Shows the app on the demo platform: installs what is missing, builds when the sources are newer, and starts.
import { existsSync, readdirSync, statSync } from "node:fs";
import { join } from "node:path";
import { ensurePackages, run } from "./ensure.mjs";

const options = process.argv.slice(2);

function lastChange(path) {
  if (!statSync(path).isDirectory()) return statSync(path).mtimeMs;
  const inside = readdirSync(path, { withFileTypes: true, recursive: true });
  return Math.max(
    ...inside.map((entry) => statSync(join(entry.parentPath ?? entry.path, entry.name)).mtimeMs),
  );
}

function isBuilt() {
  const sources = ["src", "public", "scripts", "index.html", "vite.config.ts", "package-lock.json"];
  return (
    existsSync("dist/index.html") && Math.max(...sources.map(lastChange)) < lastChange("dist/index.html")
  );
}

ensurePackages();
if (!options.includes("--dev") && !isBuilt()) run("npx", ["vite", "build", "--logLevel", "warn"]);
// In this process, so that whoever ends it ends the server.
(await import("tsx/esm/api")).register();
await import("../demo/start.ts");
