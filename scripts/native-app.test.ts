// @vitest-environment node
import { spawnSync } from "node:child_process";
import { mkdtempSync, readFileSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, expect, test } from "vitest";

/**
 * Both tests hand over this folder, but the second run ends at the faults, before anything is
 * written.
 */
const folder = mkdtempSync(join(tmpdir(), "native-app-"));
afterAll(() => rmSync(folder, { recursive: true }));

/**
 * Kept apart from the other values so that the first test can look for each of them in the data
 * and in the script. The lengths fit the required forms: "c#" 32 times makes 64 characters, "Abcd"
 * and seven times "m-5_x" make 39.
 */
const secrets = {
  NATIVE_CERTIFICATE_PASSWORD: "c#".repeat(32),
  NATIVE_PUSH_APPLICATION_ID: "A1".repeat(21),
  NATIVE_PUSH_CLIENT_KEY: "K2".repeat(21),
  NATIVE_MESSAGING_API_KEY: `Abcd${"m-5_x".repeat(7)}`,
};
const environment = {
  ...secrets,
  NATIVE_APP_UUID: "0f".repeat(16),
  NATIVE_CONTAINER_DOMAIN: "container.example",
  NATIVE_PUSH_SERVER: "https://push.example/zavikandravia/",
  NATIVE_MESSAGING_SENDER_ID: "12345678901",
  NATIVE_MESSAGING_APPLICATION_ID: `1:123456789012:android:${"0f".repeat(11)}`,
};

/**
 * The given values replace the whole environment except PATH, so variables set on the machine
 * cannot change the result. Node leaves out those that are undefined, which is how a test takes
 * one away.
 */
function run(given: Record<string, string | undefined>) {
  const env = { PATH: process.env.PATH, ...given };
  return spawnSync("npx", ["tsx", "scripts/native-app.ts", folder], { env, encoding: "utf8" });
}

const read = (name: string) => readFileSync(join(folder, name), "utf8");

// Drawing takes its time on a busy machine.
const drawing = { timeout: 120_000 };

test("the native app gets its configuration, and every picture in the size that it names", drawing, () => {
  expect(run(environment)).toMatchObject({ status: 0, stderr: "" });
  const data = read("app_config.json");
  const script = read("app_config.js");
  for (const secret of Object.values(secrets)) {
    expect(data).toContain(secret);
    expect(script).not.toContain(secret);
  }
  expect(JSON.parse(data)).toMatchObject({ config_hash: expect.stringMatching(/^[\da-f]{40}$/) });
  expect(JSON.parse(read("module_mapping.json"))).toMatchObject({ parse: "qx_parse", tabs: "tabs" });

  // Relies on the space after the colon, which the indented JSON has.
  const pictures = Array.from(data.matchAll(/"([^"]+)": "(img\/[^"]+)"/g), ([, key = "", file = ""]) => {
    const header = readFileSync(join(folder, file));
    // In a PNG file the width stands at byte 16 and the height at byte 20, after 8 bytes of
    // signature and 8 of chunk length and type.
    return { key, file, width: header.readUInt32BE(16), height: header.readUInt32BE(20) };
  });
  // Without this count, a pattern that finds nothing would let the loop below pass unchecked.
  expect(pictures).toHaveLength(31);
  for (const { key, file, width, height } of pictures) {
    // A key of digits is the edge of a square picture. The file name stands on both sides so that
    // a failure shows it.
    if (/^\d+$/.test(key)) expect([file, width, height]).toEqual([file, Number(key), Number(key)]);
  }
});

test("what is missing in the environment or cannot be right is named, and no secret", () => {
  const { status, stderr } = run({
    ...environment,
    NATIVE_APP_UUID: undefined,
    NATIVE_CERTIFICATE_PASSWORD: undefined,
    NATIVE_PUSH_SERVER: "not a url",
    NATIVE_PUSH_CLIENT_KEY: "too short",
  });
  expect(status).toBe(1);
  // The line for what is missing comes first, then the wrong values in the order in which their
  // forms are listed, not the order given here.
  expect(stderr.trim().split("\n")).toEqual([
    expect.stringMatching(/: NATIVE_APP_UUID, NATIVE_CERTIFICATE_PASSWORD$/),
    expect.stringContaining("NATIVE_PUSH_CLIENT_KEY"),
    expect.stringContaining("NATIVE_PUSH_SERVER"),
  ]);
  expect(stderr).not.toContain("too short");
});
