// @vitest-environment node
import { mkdirSync, mkdtempSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test } from "vitest";
import { createAppFiles } from "./appFiles";
import { createTestPlatform } from "./testPlatform";

/**
 * The app folder lies one level inside the temporary folder, which leaves room for a file next to
 * it that must not be served.
 */
const folder = join(mkdtempSync(join(tmpdir(), "app-")), "dist");
mkdirSync(join(folder, "js"), { recursive: true });
writeFileSync(join(folder, "index.html"), "<title>App</title>");
// The name ends in a dash and eight characters, which marks it as hashed; the 1600 repetitive
// characters give compression something to work on.
writeFileSync(join(folder, "js", "StartUp-a1B2c3D4.js"), "start();".repeat(200));
writeFileSync(join(folder, "..", "secret.txt"), "secret");

const { platform } = createTestPlatform();
const files = createAppFiles(platform, folder);
const read = (path: string, headers: Record<string, string> = {}) =>
  files(new Request(`http://app.test${path}`, { headers }));

// Some rows look alike but take different ways. "/search/a.b" seems to have an extension, so only
// its Accept header brings the start page. In "/..%2fsecret.txt" decodeURI leaves the encoded
// slash alone, so it is just an unknown file name with an extension. "/%E0%A4%A" can't be decoded
// and is used as it stands.
test.each([
  ["/", {}, 200, "text/html"],
  ["/content/news/1/i", {}, 200, "text/html"],
  ["/search/a.b", { Accept: "text/html" }, 200, "text/html"],
  ["/js/StartUp-a1B2c3D4.js", {}, 200, "text/javascript"],
  ["/src/js/StartUp-a1B2c3D4.js", {}, 200, "text/javascript"],
  ["/js/Gone-a1B2c3D4.js", {}, 404, "text/plain"],
  ["/src/app.json", {}, 200, "application/json"],
  ["/..%2fsecret.txt", {}, 404, "text/plain"],
  ["/%E0%A4%A", { Accept: "text/html" }, 200, "text/html"],
])("%s answers %j with %i %s", async (path, headers, status, type) => {
  const response = await read(path, headers);
  // Only the part before the semicolon is compared, so the charset doesn't matter here.
  expect([response.status, response.headers.get("Content-Type")?.split(";")[0]]).toEqual([status, type]);
});

test("code is compressed and kept for ever, the start page is asked for again", async () => {
  const script = await read("/js/StartUp-a1B2c3D4.js", { "Accept-Encoding": "gzip, br" });
  expect(script.headers.get("Content-Encoding")).toBe("br");
  expect(script.headers.get("Cache-Control")).toContain("immutable");
  const page = await read("/");
  expect(page.headers.get("Cache-Control")).toBe("no-cache");
  // Sending the page's own ETag back shows that an unchanged page costs only an empty answer.
  expect((await read("/", { "If-None-Match": page.headers.get("ETag")! })).status).toBe(304);
});

test("the tenant's files win over those of the build, and its flags reach the configuration", async () => {
  // This changes the platform that all tests here share, so tests added below will see the extra
  // file and flag.
  platform.state.files.push({ id: "/css/tenant.css", text: "b{}" });
  platform.state.branch.config.flags.push("launchpad");
  expect(await (await read("/css/tenant.css")).text()).toBe("b{}");
  expect((await (await read("/app.json")).json()).branchSnapshot.config.flags).toContain("launchpad");
});
