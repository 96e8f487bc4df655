// House rules that the linter cannot express: which room may know which, and where markup may be written.
import { readFileSync, readdirSync } from "node:fs";
import { join, relative, sep } from "node:path";

/** Each room knows only rooms that stand before it, whether it imports them at once, later, or for a type alone. */
const floors = ["core", "ui-kit", "navigation", "content"];
/** Rooms above all floors. They do not know each other; `app` and what shows the kit tie everything together. */
const top = ["app", "kit-page"];

/** The modules that write, parse or hold markup for everyone else. */
const markupModules = /^src[/\\]ui-kit[/\\]html[/\\]/;
const markupAccess =
  /\.(innerHTML|outerHTML)\s*=[^=]|insertAdjacentHTML|dangerouslySetInnerHTML|document\.write\(/;

/** The one place that sends the window elsewhere, and checks the address first. */
const leavingModule = /^src[/\\]ui-kit[/\\]links[/\\]leaveFor/;
const leaving = /\blocation\.(assign|replace)\(|\blocation(\.href)? = /;

const problems = [];

function sourceFiles(folder) {
  return readdirSync(folder, { withFileTypes: true, recursive: true })
    .filter((entry) => entry.isFile() && /\.tsx?$/.test(entry.name))
    .map((entry) => join(entry.parentPath ?? entry.path, entry.name));
}

function mayKnow(room, other) {
  if (room === other || top.includes(room)) return true;
  const floor = floors.indexOf(other);
  return floor >= 0 && (floor < floors.indexOf(room) || !floors.includes(room));
}

function checkImports(file, text) {
  const room = file.split(sep)[1];
  for (const [, specifier] of text.matchAll(/(?:\bfrom|\bimport\(|\bimport)\s*"(\.[^"]+)"/g)) {
    const other = relative("src", join(file, "..", specifier)).split(sep)[0];
    if (!mayKnow(room, other)) problems.push(`${file}: ${room}/ must not know ${other}/ (${specifier})`);
  }
}

function checkLines(file, text, pattern, rule) {
  text.split("\n").forEach((line, index) => {
    if (pattern.test(line)) problems.push(`${file}:${index + 1}: ${rule}`);
  });
}

for (const file of sourceFiles("src")) {
  if (/\.test\.tsx?$/.test(file)) continue;
  const text = readFileSync(file, "utf8");
  checkImports(file, text);
  if (!markupModules.test(file))
    checkLines(file, text, markupAccess, "markup is written by ui-kit/html only");
  if (!leavingModule.test(file))
    checkLines(file, text, leaving, "another address opens by leaveFor or openLink");
}

if (problems.length > 0) {
  console.error(problems.join("\n"));
  process.exit(1);
}
