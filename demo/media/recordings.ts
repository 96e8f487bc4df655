/** The short films of the demo, which lie beside this module as finished files. */
import { readFileSync } from "node:fs";
import { join } from "node:path";

interface Recording {
  seconds: number;
  /** The picture that stands for the film until it plays. */
  scene: string;
}

const recordings: Record<string, Recording> = {
  "opening-graz": { seconds: 9.5, scene: "store-7" },
  "lifting-right": { seconds: 9.5, scene: "warehouse-6" },
  "garden-year": { seconds: 9.5, scene: "vegetables-5" },
};

export const recordingLength = (name: string): number => recordings[name]?.seconds ?? 0;

export const recordingScene = (name: string): string | undefined => recordings[name]?.scene;

export function readRecording(file: string): Uint8Array<ArrayBuffer> | undefined {
  if (!recordings[file.replace(/\.\w+$/, "")]) return undefined;
  return new Uint8Array(readFileSync(join(import.meta.dirname, "films", file)));
}
