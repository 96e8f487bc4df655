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
  install("chromium", "fonts-liberation", "fonts-noto-color-emoji");
  const installed = findChromium();
  if (!installed) throw new Error("Chromium could not be installed. Set CHROMIUM to the path of one.");
  return installed;
}

/** The web server whose settings are tested. */
export function ensureNginx() {
  // Where Debian keeps servers, which not everybody's PATH holds.
  process.env.PATH += ":/usr/sbin";
  if (!pathOf("nginx")) install("nginx-light");
}

/** Packages of the system. */
function install(...packages) {
  console.log(`Installing ${packages.join(", ")}`);
  const isRoot = process.getuid?.() === 0;
  const apt = (...words) => (isRoot ? run("apt-get", words) : run("sudo", ["apt-get", ...words]));
  apt("update");
  apt("install", "-y", "--no-install-recommends", ...packages);
}

function pathOf(name) {
  const { status, stdout } = spawnSync("sh", ["-c", `command -v ${name}`], { encoding: "utf8" });
  return status === 0 ? stdout.trim() : undefined;
}

function findChromium() {
  const names = ["chromium", "chromium-browser", "google-chrome"];
  return process.env.CHROMIUM || names.map(pathOf).find(Boolean);
}

/** Runs a command in the foreground and ends the process when it fails. */
export function run(command, args, env = {}) {
  const { status, error } = spawnSync(command, args, { stdio: "inherit", env: { ...process.env, ...env } });
  if (error) throw error;
  if (status !== 0) process.exit(status ?? 1);
}
