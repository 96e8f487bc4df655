// Measures the built app on the demo platform; see bench/.
import ensureBuild from "./build.mjs";
import { ensureChromium, ensurePackages } from "./ensure.mjs";

ensurePackages();
process.env.CHROMIUM = ensureChromium();
ensureBuild();
(await import("tsx/esm/api")).register();
await import("../bench/bench.ts");
