// House rules that the linter cannot express: which room may know which, and where markup may be written.
import { readFileSync, readdirSync } from "node:fs";
import { join, relative, sep } from "node:path";

/** Each room knows only rooms that stand before it, whether it imports them at once, later, or for a type alone. */
const floors = ["core", "ui-kit", "navigation", "content"];
/** Rooms above all floors. They do not know each other; `app` and what shows the kit tie everything together. */
const top = ["app", "kit-page"];

/** One way for one thing: what only some modules do for everyone else, and what others do instead. */
const ways = [
  {
    pattern: /\.(innerHTML|outerHTML)\s*=[^=]|insertAdjacentHTML|dangerouslySetInnerHTML|document\.write\(/,
    modules: /^src\/ui-kit\/html\//,
    rule: "markup is written by ui-kit/html only",
  },
  {
    pattern: /\blocation\.(assign|replace)\(|\blocation(\.href)? = /,
    modules: /^src\/ui-kit\/links\/leaveFor/,
    rule: "another address opens by leaveFor or openLink, which check it",
  },
  {
    pattern: /decodeHTML\(sanitize\(.*"flat"\)\)/,
    modules: /^src\/ui-kit\/html\//,
    rule: "the text of markup is plainText(markup)",
  },
  {
    pattern: /\b(local|session)Storage\./,
    modules: /^src\/(core\/(storage|config)|navigation\/history)\//,
    rule: "the device's storage is PrefixedStorage, the tab's is ownTabStorage",
  },
  {
    pattern: /createElement\("script"\)/,
    modules:
      /^src\/(core\/common\/loadScript|app\/start\/CustomScriptLoader|content\/blocks\/prepareFrame|content\/widgets\/external\/ExternalScript)/,
    rule: "scripts are loaded by loadScript",
  },
  {
    pattern: /\bDomUtil\.createEl\b/,
    modules: /^$/,
    rule: "elements are built by createElement; DomUtil.createEl is for code from outside",
  },
  {
    pattern: /\bauthMgr\.hasFlag\(/,
    modules: /^src\/core\/session\//,
    rule: "flags are asked of FlagMgr",
  },
  {
    pattern: /\.then\((null|undefined),/,
    modules: /^src\/core\/api\/api\.ts/,
    rule: "a deferred stays failed after then(null, ...); await inTime(...), or catch the failure of a promise",
  },
  {
    pattern: /overlayOpenMode = .*"[\w-]+ [^"]*"/,
    modules: /^$/,
    rule: "one class names how an overlay opens",
  },
  {
    pattern: /^import .*\blazy\b.* from "react"/,
    modules: /^$/,
    rule: "a part that comes later is a lazyPart: React's own lazy keeps a failure",
  },
];

const problems = [];

function files(folder, pattern) {
  return readdirSync(folder, { withFileTypes: true, recursive: true })
    .filter((entry) => entry.isFile() && pattern.test(entry.name))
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

function checkWays(file, text) {
  const path = file.split(sep).join("/");
  const others = ways.filter(({ modules }) => !modules.test(path));
  text.split("\n").forEach((line, index) => {
    for (const { pattern, rule } of others) {
      if (pattern.test(line)) problems.push(`${file}:${index + 1}: ${rule}`);
    }
  });
}

/** Styles for everything: the measures, plain elements, the frame around pages; and for documents of their own. */
const commonStyles = /(base|shell|start|edited-text|kit-page)\.css$/;
/** Tell devices apart, not components. */
const deviceClasses = /^\.(desktop|mobile|compact|wide|touch|mouse|native|android|ios|using-mouse)$/;

/** The selectors of a style sheet, each with the classes, ids, attributes and elements of our own that it names. */
function selectorsOf(file) {
  const text = readFileSync(file, "utf8")
    .replace(/\/\*[^]*?\*\//g, "")
    .replace(/@keyframes[^{]+\{(?:[^{}]|\{[^{}]*\})*\}/g, "");
  const preludes = Array.from(text.matchAll(/(?<=^|[{};])([^{};@]+)\{/g), ([, prelude]) => prelude);
  return preludes
    .flatMap((prelude) => prelude.split(/,(?![^(]*\))/))
    .map((selector) => {
      const names = selector.match(/[.#][a-z][\w-]*|\[data-[\w-]+|(?<![\w.#:["-])[a-z]+-[\w-]+/gi) ?? [];
      return { selector: selector.trim(), names: names.filter((name) => !deviceClasses.test(name)) };
    });
}

/**
 * Styles stay loaded when their page is left. So each selector names something that belongs to its own room: no room
 * below uses the name, and no other feature.
 */
function checkStyles() {
  const sheets = files("src", /\.css$/).filter((file) => !commonStyles.test(file));
  const rules = sheets.flatMap((file) =>
    selectorsOf(file).map((rule) => ({ ...rule, file, room: file.split(sep)[1] })),
  );
  const users = new Map();
  for (const { names, room } of rules) {
    for (const name of names) users.set(name, (users.get(name) ?? new Set()).add(room));
  }
  for (const { selector, names, file, room } of rules) {
    const isOwn = (name) => [...users.get(name)].every((user) => user === room || mayKnow(user, room));
    if (names.some(isOwn)) continue;
    problems.push(
      `${file}: "${selector}" could meet elements of other pages; begin it with a class of your own`,
    );
  }
}

/** Disks of macOS and Windows know no upper and lower case: there, an import would find the other module. */
function checkNames(modules) {
  const known = new Map();
  for (const file of modules) {
    const name = file.replace(/\.tsx?$/, "");
    const other = known.get(name.toLowerCase());
    if (other && other !== name) problems.push(`${file}: only its upper and lower case differ from ${other}`);
    known.set(name.toLowerCase(), name);
  }
}

checkStyles();
const modules = files("src", /\.tsx?$/);
checkNames(modules);
for (const file of modules) {
  if (/\.test\.tsx?$/.test(file)) continue;
  const text = readFileSync(file, "utf8");
  checkImports(file, text);
  checkWays(file, text);
}

if (problems.length > 0) {
  console.error(problems.join("\n"));
  process.exit(1);
}
