/**
 * Writes what the native app is built from into a folder: `npm run native FOLDER`. The data and the module
 * mapping are for the native side alone, script and pictures go with the app's files.
 */
import { createHash } from "node:crypto";
import { chmodSync, mkdirSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import {
  configurationScript,
  containerConfiguration,
  moduleMapping,
  ownApp,
} from "../src/container/configuration";
import { environmentFaults, fromEnvironment } from "./native-app-environment";
import { nativePictures } from "./nativePictures";
import { version } from "./version";

const [folder] = process.argv.slice(2);
/**
 * A missing folder and the faults of the environment are gathered first, so that one run names
 * them all.
 */
const faults = [...(folder ? [] : ["Name the folder to write to."]), ...environmentFaults()];
if (!folder || faults.length > 0) {
  console.error(faults.join("\n"));
  process.exit(1);
}

/**
 * The hash stays empty here, because it is computed from the configuration that it later becomes
 * part of.
 */
const settings = {
  ...ownApp,
  version,
  containerDomain: fromEnvironment("NATIVE_CONTAINER_DOMAIN"),
  uuid: fromEnvironment("NATIVE_APP_UUID"),
  configHash: "",
  certificatePassword: fromEnvironment("NATIVE_CERTIFICATE_PASSWORD"),
  push: {
    applicationId: fromEnvironment("NATIVE_PUSH_APPLICATION_ID"),
    clientKey: fromEnvironment("NATIVE_PUSH_CLIENT_KEY"),
    server: fromEnvironment("NATIVE_PUSH_SERVER"),
    senderId: fromEnvironment("NATIVE_MESSAGING_SENDER_ID"),
    messagingApiKey: fromEnvironment("NATIVE_MESSAGING_API_KEY"),
    messagingApplicationId: fromEnvironment("NATIVE_MESSAGING_APPLICATION_ID"),
  },
};

/**
 * The hash is taken over this text, so another indentation would change it as well.
 */
const toJson = (value: unknown) => `${JSON.stringify(value, null, 2)}\n`;
/**
 * Covers the whole configuration with an empty hash, secrets included. Whoever computes it again
 * has to empty the field first; the second call below then builds the same configuration with the
 * hash filled in.
 */
const configHash = createHash("sha1")
  .update(toJson(containerConfiguration(settings)))
  .digest("hex");
const configuration = containerConfiguration({ ...settings, configHash });

/**
 * Names may contain folders, as in "img/icon.png", which are created when needed. A file that
 * exists is overwritten. The path is returned for setting the file's permissions.
 */
function write(name: string, content: string | Buffer): string {
  const file = join(folder!, name);
  mkdirSync(join(file, ".."), { recursive: true });
  writeFileSync(file, content);
  return file;
}

// Holds the secrets.
chmodSync(write("app_config.json", toJson(configuration)), 0o600);
write("app_config.js", configurationScript(configuration));
write("module_mapping.json", toJson(moduleMapping(configuration)));
// All pictures are drawn before the first is written. If drawing fails, the three files above are
// already there, but no picture of this run.
for (const [name, picture] of await nativePictures(configuration)) write(name, picture);
console.log(`The native app's configuration and pictures are in ${folder}`);
