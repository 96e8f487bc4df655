import { readFileSync } from "node:fs";

const file = new URL("../package.json", import.meta.url);
const { version: packageVersion } = JSON.parse(readFileSync(file, "utf8")) as { version: string };

/** As the server and the stores know it: "4.9.3" is "4.9.003". */
export const version = packageVersion.replace(/\d+$/, (patch) => patch.padStart(3, "0"));
