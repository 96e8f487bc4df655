/** Writes `dependencies.json`: the packages whose code the app carries, each with the text of its licence. */
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import type { Plugin } from "vite";

interface Dependency {
  name: string;
  licenseText: string;
}

const packageFolder = /^(.*\/node_modules\/(?:@[^/]+\/)?[^/]+)\//;

function readDependency(folder: string): Dependency {
  const { name, license } = JSON.parse(readFileSync(join(folder, "package.json"), "utf8")) as {
    name: string;
    license?: string;
  };
  // The first file whose name begins with "license" or "licence", in any case. Without one, the
  // licence named in package.json stands in, and an empty text if that is missing too.
  const file = readdirSync(folder).find((entry) => /^licen[cs]e/i.test(entry));
  return { name, licenseText: file ? readFileSync(join(folder, file), "utf8") : (license ?? "") };
}

export function licenses(): Plugin {
  return {
    name: "licenses",
    generateBundle(_options, bundle) {
      const folders = new Set<string>();
      for (const chunk of Object.values(bundle)) {
        if (chunk.type !== "chunk") continue;
        for (const id of chunk.moduleIds) {
          const folder = packageFolder.exec(id.replaceAll("\\", "/"))?.[1];
          // Ids that begin with a NUL character belong to virtual modules, which have no folder to
          // read. Two copies of a package in different folders stay two entries.
          if (folder && !folder.startsWith("\0")) folders.add(folder);
        }
      }
      const dependencies = [...folders].map(readDependency).sort((a, b) => a.name.localeCompare(b.name));
      this.emitFile({ type: "asset", fileName: "dependencies.json", source: JSON.stringify(dependencies) });
    },
  };
}
