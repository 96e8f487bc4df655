// @vitest-environment node
import { spawnSync } from "node:child_process";
import { mkdtempSync, readFileSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, expect, test } from "vitest";

const folder = mkdtempSync(join(tmpdir(), "native-app-"));
afterAll(() => rmSync(folder, { recursive: true }));

const secrets = [
  "NATIVE_CERTIFICATE_PASSWORD",
  "NATIVE_PUSH_APPLICATION_ID",
  "NATIVE_PUSH_CLIENT_KEY",
  "NATIVE_MESSAGING_API_KEY",
];
const others = [
  "NATIVE_APP_UUID",
  "NATIVE_CONTAINER_DOMAIN",
  "NATIVE_PUSH_SERVER",
  "NATIVE_MESSAGING_SENDER_ID",
  "NATIVE_MESSAGING_APPLICATION_ID",
];

function run(given: string[]) {
  const env = { PATH: process.env.PATH, ...Object.fromEntries(given.map((name) => [name, `${name}-value`])) };
  return spawnSync("npx", ["tsx", "scripts/native-app.ts", folder], { env, encoding: "utf8" });
}

const read = (name: string) => readFileSync(join(folder, name), "utf8");

// Drawing takes its time on a busy machine.
const drawing = { timeout: 120_000 };

test("the native app gets its configuration, and every picture in the size that it names", drawing, () => {
  expect(run([...secrets, ...others])).toMatchObject({ status: 0, stderr: "" });
  const data = read("app_config.json");
  const script = read("app_config.js");
  for (const name of secrets) {
    expect(data).toContain(`${name}-value`);
    expect(script).not.toContain(`${name}-value`);
  }
  expect(JSON.parse(data)).toMatchObject({ config_hash: expect.stringMatching(/^[\da-f]{40}$/) });
  expect(JSON.parse(read("module_mapping.json"))).toMatchObject({ parse: "qx_parse", tabs: "tabs" });

  const pictures = Array.from(data.matchAll(/"([^"]+)": "(img\/[^"]+)"/g), ([, key = "", file = ""]) => {
    const header = readFileSync(join(folder, file));
    return { key, file, width: header.readUInt32BE(16), height: header.readUInt32BE(20) };
  });
  expect(pictures).toHaveLength(31);
  for (const { key, file, width, height } of pictures) {
    if (/^\d+$/.test(key)) expect([file, width, height]).toEqual([file, Number(key), Number(key)]);
  }
});

test("what is missing in the environment is named", () => {
  const { status, stderr } = run([...secrets.slice(1), ...others.slice(1)]);
  expect(status).toBe(1);
  expect(stderr.trim()).toMatch(/: NATIVE_APP_UUID, NATIVE_CERTIFICATE_PASSWORD$/);
});
