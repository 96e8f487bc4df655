/** Keeps drawn pictures on disk, so that only the very first start draws them. */
import { createHash } from "node:crypto";
import { mkdir, readFile, readdir, rename, rm, writeFile } from "node:fs/promises";
import { join } from "node:path";

type Bytes = Uint8Array<ArrayBuffer>;

const cacheFolder = join(import.meta.dirname, "../../.cache/media");

const hashOf = (...parts: (string | Uint8Array)[]): string => {
  const hash = createHash("sha256");
  for (const part of parts) hash.update(part);
  return hash.digest("hex").slice(0, 32);
};

/** A folder for the pictures of today's code: whoever changes a drawing sees the new one. */
let folder: Promise<string> | undefined;

async function prepareFolder(): Promise<string> {
  const files = await readdir(import.meta.dirname, { recursive: true });
  const sources = files.filter((file) => file.endsWith(".ts")).sort();
  const version = hashOf(
    ...(await Promise.all(sources.map((file) => readFile(join(import.meta.dirname, file))))),
  );
  const current = join(cacheFolder, version);
  await mkdir(current, { recursive: true });
  const outdated = (await readdir(cacheFolder)).filter((name) => name !== version);
  await Promise.all(outdated.map((name) => rm(join(cacheFolder, name), { recursive: true, force: true })));
  return current;
}

export async function fromCache(path: string, draw: () => Promise<Bytes>): Promise<Bytes> {
  folder ??= prepareFolder();
  try {
    return new Uint8Array(await readFile(join(await folder, hashOf(path))));
  } catch {
    const picture = await draw();
    await keep(path, picture);
    return picture;
  }
}

/** Several servers may write the same picture at once; each puts a whole file in its place. */
async function keep(path: string, picture: Bytes): Promise<void> {
  try {
    const file = join(await folder!, hashOf(path));
    const unfinished = `${file}.${process.pid}`;
    await writeFile(unfinished, picture);
    await rename(unfinished, file);
  } catch {
    // Without a place to write, every picture is drawn anew.
  }
}
