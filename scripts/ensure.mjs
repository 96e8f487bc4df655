// Installs what a fresh clone is missing, so that every command works right after cloning.
import { execFileSync, spawnSync } from "node:child_process";
import { existsSync, readFileSync } from "node:fs";

/** Installs the packages when the lock file has changed since the last installation. */
export function ensurePackages() {
  const installed = "node_modules/.package-lock.json";
  const stamp = "node_modules/.installed-lock";
  const lock = readFileSync("package-lock.json", "utf8");
  if (existsSync(installed) && existsSync(stamp) && readFileSync(stamp, "utf8") === lock) return;
  run("npm", ["ci", "--no-audit", "--no-fund"]);
  execFileSync("cp", ["package-lock.json", stamp]);
}

/** The path of a Chromium: `CHROMIUM`, one on the PATH, else the system's package, installed now. */
export function ensureChromium() {
  const found = findChromium();
  if (found) return found;
  console.log("No Chromium found, installing the system's package");
  const isRoot = process.getuid?.() === 0;
  const apt = (...words) => (isRoot ? run("apt-get", words) : run("sudo", ["apt-get", ...words]));
  apt("update");
  apt("install", "-y", "--no-install-recommends", "chromium", "fonts-liberation", "fonts-noto-color-emoji");
  const installed = findChromium();
  if (!installed) throw new Error("Chromium could not be installed. Set CHROMIUM to the path of one.");
  return installed;
}

function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  for (const name of ["chromium", "chromium-browser", "google-chrome"]) {
    const { status, stdout } = spawnSync("sh", ["-c", `command -v ${name}`], { encoding: "utf8" });
    if (status === 0) return stdout.trim();
  }
  return undefined;
}

/** Runs a command in the foreground and ends the process when it fails. */
export function run(command, args, env = {}) {
  const { status, error } = spawnSync(command, args, { stdio: "inherit", env: { ...process.env, ...env } });
  if (error) throw error;
  if (status !== 0) process.exit(status ?? 1);
}
