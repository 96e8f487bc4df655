/** Writes a short piece of music: the jingle of the staff podcast, plucked by code. */

const rate = 16_000;
const beat = 0.3;

/** Semitones above A3 on each beat; null is a rest. */
const melody = [
  0,
  7,
  12,
  16,
  14,
  12,
  7,
  null,
  5,
  9,
  12,
  17,
  16,
  12,
  9,
  null,
  7,
  11,
  14,
  19,
  17,
  14,
  12,
  11,
  12,
  null,
  7,
  null,
  0,
];
const bass = [-12, -7, -5, -12];

/** Samples, each of two bytes, after a header of 44. */
const length = Math.ceil((melody.length * beat + 1.5) * rate);
export const jingleSize = 44 + length * 2;

export function writeJingle(): Uint8Array<ArrayBuffer> {
  const samples = new Float32Array(length);
  melody.forEach((note, index) => {
    if (note !== null) pluck(samples, index * beat, note, 0.34);
    if (index % 8 === 0) pluck(samples, index * beat, bass[index / 8] ?? -12, 0.4);
  });
  const file = new DataView(new ArrayBuffer(jingleSize));
  writeHeader(file);
  samples.forEach((sample, index) => {
    file.setInt16(44 + index * 2, Math.max(-1, Math.min(1, sample)) * 32_000, true);
  });
  return new Uint8Array(file.buffer);
}

/** A string: a tone with three overtones that fade, the higher the faster. */
function pluck(samples: Float32Array, start: number, semitones: number, volume: number) {
  const frequency = 220 * 2 ** (semitones / 12);
  const first = Math.floor(start * rate);
  for (let index = first; index < samples.length; index++) {
    const time = (index - first) / rate;
    if (time > 2) break;
    let value = 0;
    for (let overtone = 1; overtone <= 4; overtone++) {
      value +=
        (Math.sin(2 * Math.PI * frequency * overtone * time) * Math.exp(-time * (2.4 + overtone * 1.3))) /
        overtone ** 1.5;
    }
    samples[index] = (samples[index] ?? 0) + value * volume * Math.min(1, time * 400);
  }
}

function writeHeader(file: DataView) {
  const text = (offset: number, word: string) => {
    for (let index = 0; index < word.length; index++) file.setUint8(offset + index, word.charCodeAt(index));
  };
  text(0, "RIFF");
  file.setUint32(4, 36 + length * 2, true);
  text(8, "WAVEfmt ");
  file.setUint32(16, 16, true);
  file.setUint16(20, 1, true);
  file.setUint16(22, 1, true);
  file.setUint32(24, rate, true);
  file.setUint32(28, rate * 2, true);
  file.setUint16(32, 2, true);
  file.setUint16(34, 16, true);
  text(36, "data");
  file.setUint32(40, length * 2, true);
}
