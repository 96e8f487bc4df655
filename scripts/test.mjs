// Everything that must hold before a change lands: format, lint, types, unit tests, build, browser tests.
import { ensureChromium, ensureNginx, ensurePackages, run } from "./ensure.mjs";

const step = (title, command, args, env) => {
  console.log(`\n— ${title}`);
  run(command, args, env);
};

ensurePackages();
const CHROMIUM = ensureChromium();
ensureNginx();
step("Format", "npx", ["oxfmt", "--check", "."]);
step("Lint", "npx", ["oxlint", "--type-aware"]);
step("House rules", "node", ["scripts/check-source.mjs"]);
step("Types", "npx", ["tsc"]);
step("Unit tests", "npx", ["vitest", "run"]);
step("Browser tests", "npx", ["playwright", "test"], { CHROMIUM });
