// Builds the app when its sources are newer than what lies in dist/.
import { existsSync, readdirSync, statSync } from "node:fs";
import { join } from "node:path";
import { run } from "./ensure.mjs";

const sources = ["src", "public", "scripts", "index.html", "vite.config.ts", "package-lock.json"];
const built = "dist/index.html";

export default function ensureBuild() {
  // The existence is checked first, because statSync throws for a missing file. Equal times count
  // as outdated and lead to a build.
  if (existsSync(built) && Math.max(...sources.map(lastChange)) < lastChange(built)) return;
  run("npx", ["vite", "build", "--logLevel", "warn"]);
}

function lastChange(path) {
  if (!statSync(path).isDirectory()) return statSync(path).mtimeMs;
  // The newest entry at any depth decides: if files date from 10, 30 and 20, the folder counts as
  // 30.
  const inside = readdirSync(path, { withFileTypes: true, recursive: true });
  return Math.max(
    ...inside.map((entry) => statSync(join(entry.parentPath ?? entry.path, entry.name)).mtimeMs),
  );
}
