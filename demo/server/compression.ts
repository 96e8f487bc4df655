/** Compression as web servers do it: the best that the caller accepts, for texts that gain from it. */
import { mkdir, readFile, rename, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { promisify } from "node:util";
import { brotliCompress, constants, gzip } from "node:zlib";

export type Encoding = "br" | "gzip";

/**
 * Tested against the start of the type, so parameters may follow: "text/html; charset=utf-8"
 * passes, "image/png" does not.
 */
const compressible = /^(text|application\/(json|manifest|wasm)|image\/svg|font\/ttf|application\/vnd)/;

/**
 * In bytes before compression: a body of 999 stays as it is, one of 1000 is compressed.
 */
const smallest = 1000;

/**
 * The order of the list decides, not that of the header: "gzip, deflate, br" gives "br". Undefined
 * means that the body goes out as it is, also when the caller sent no header.
 */
export function encodingFor(accepted: string | null, type: string, size: number): Encoding | undefined {
  if (size < smallest || !compressible.test(type)) return undefined;
  return (["br", "gzip"] as const).find((name) => accepted?.includes(name));
}

/** `quality` from 1, fast, to 11. */
export async function compress(
  encoding: Encoding,
  body: Uint8Array,
  quality: number,
): Promise<Uint8Array<ArrayBuffer>> {
  // The gzip scale ends at 9, so the 10 from `compressOnce` becomes 9 there, while Brotli takes it
  // unchanged.
  const compressed =
    encoding === "br"
      ? await promisify(brotliCompress)(body, { params: { [constants.BROTLI_PARAM_QUALITY]: quality } })
      : await promisify(gzip)(body, { level: Math.min(quality, 9) });
  return new Uint8Array(compressed);
}

const cache = join(import.meta.dirname, "../../node_modules/.cache/demo-platform");

/** Compressed as well as possible, once for all runs: `name` has to change with the content. */
export async function compressOnce(
  encoding: Encoding,
  body: Uint8Array,
  name: string,
): Promise<Uint8Array<ArrayBuffer>> {
  const file = join(cache, `${name}.${encoding}`);
  // A file that can't be read for whatever reason counts as missing and is made again.
  const stored = await readFile(file).catch(() => undefined);
  if (stored) return new Uint8Array(stored);
  const compressed = await compress(encoding, body, 10);
  await mkdir(cache, { recursive: true });
  // Written under a name of this process first and then renamed, so that another process never
  // reads a half-written file under the final name.
  await writeFile(`${file}.${process.pid}`, compressed);
  await rename(`${file}.${process.pid}`, file);
  return compressed;
}

/** An answer made for one call, compressed quickly. */
export async function compressAnswer(response: Response, accepted: string | null): Promise<Response> {
  const type = response.headers.get("Content-Type") ?? "";
  // Infinity passes the size test, so type and header alone decide here, before the body is read.
  // Whatever fails is handed on without being buffered.
  if (!response.body || !encodingFor(accepted, type, Infinity)) return response;
  const body = new Uint8Array(await response.arrayBuffer());
  const encoding = encodingFor(accepted, type, body.length);
  const { status, headers } = response;
  // The body of `response` has been read by now, so a new response has to carry the bytes.
  if (!encoding) return new Response(body, { status, headers });
  headers.set("Content-Encoding", encoding);
  // Appended and not set, to keep a Vary that is already there.
  headers.append("Vary", "Accept-Encoding");
  return new Response(await compress(encoding, body, 4), { status, headers });
}
