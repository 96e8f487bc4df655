// Measures the built app on the demo platform; see bench/.
import { ensureChromium, ensurePackages, run } from "./ensure.mjs";

ensurePackages();
process.env.CHROMIUM = ensureChromium();
run("npx", ["vite", "build", "--logLevel", "warn"]);
(await import("tsx/esm/api")).register();
await import("../bench/bench.ts");
