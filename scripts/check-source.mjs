// House rules that the linter cannot express: which room may import which, and where markup may be written.
import { readFileSync, readdirSync } from "node:fs";
import { join, relative, sep } from "node:path";

/** Each room statically imports only rooms of a lower rank (and itself). */
const rank = { core: 0, "ui-kit": 1, navigation: 2 };
const featureRank = 3;

/** The modules that write, parse or hold markup for everyone else. */
const markupModules = /^src[/\\]ui-kit[/\\]html[/\\]/;
const markupAccess =
  /\.(innerHTML|outerHTML)\s*=[^=]|insertAdjacentHTML|dangerouslySetInnerHTML|document\.write\(/;

const problems = [];

function sourceFiles(folder) {
  return readdirSync(folder, { withFileTypes: true, recursive: true })
    .filter((entry) => entry.isFile() && /\.tsx?$/.test(entry.name))
    .map((entry) => join(entry.parentPath ?? entry.path, entry.name));
}

function checkImports(file, text) {
  const room = file.split(sep)[1];
  for (const [, specifier] of text.matchAll(/^(?:import|export)\s[^;]*?from\s+"(\.[^"]+)"/gm)) {
    const target = relative("src", join(file, "..", specifier)).split(sep)[0];
    if (target !== room && (rank[target] ?? featureRank) > (rank[room] ?? featureRank)) {
      problems.push(`${file}: ${room}/ may reach ${target}/ only by a dynamic import (${specifier})`);
    }
  }
}

function checkMarkup(file, text) {
  if (markupModules.test(file) || /\.test\.tsx?$/.test(file)) return;
  text.split("\n").forEach((line, index) => {
    if (markupAccess.test(line)) problems.push(`${file}:${index + 1}: markup is written by ui-kit/html only`);
  });
}

for (const file of sourceFiles("src")) {
  const text = readFileSync(file, "utf8");
  checkImports(file, text);
  checkMarkup(file, text);
}

if (problems.length > 0) {
  console.error(problems.join("\n"));
  process.exit(1);
}
