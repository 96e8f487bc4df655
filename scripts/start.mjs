// Shows the app on the demo platform: installs what is missing, builds when the sources are newer, and starts.
import ensureBuild from "./build.mjs";
import { ensurePackages } from "./ensure.mjs";

ensurePackages();
if (!process.argv.includes("--dev")) ensureBuild();
// In this process, so that whoever ends it ends the server.
(await import("tsx/esm/api")).register();
await import("../demo/start.ts");
