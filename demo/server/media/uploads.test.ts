// @vitest-environment node
import sharp from "sharp";
import { beforeEach, expect, test } from "vitest";
import type { Images, MediaRecord, SessionInfo, UserRecord } from "../../../src/core/api/records";
import { createOtherHosts } from "../neighbours/otherHosts";
import { createTestPlatform, type TestPlatform } from "../testPlatform";

/**
 * These are variables because beforeEach replaces them. The helpers below read them when they are
 * called, so they work on the platform of the running test.
 */
let { platform, call, signIn }: TestPlatform = createTestPlatform();
let session: SessionInfo;
/**
 * Twice as wide as high, which is where the expected heights below come from.
 */
const picture = await sharp({ create: { width: 1000, height: 500, channels: 3, background: "#246" } })
  .png()
  .toBuffer();

beforeEach(async () => {
  // The outer parentheses make this an assignment to the existing variables; without them the
  // brace would open a block.
  ({ platform, call, signIn } = createTestPlatform());
  session = await signIn("emma");
});

function load(url: string, headers: Record<string, string> = {}) {
  // The other hosts are set up anew for each request but get the current platform, so they serve
  // what the test has just uploaded through the API.
  return createOtherHosts(platform, async () => undefined).fetch(new Request(url, { headers }));
}

const sizeOf = async (url: string) => {
  // The size is read from the bytes that were served, so it checks the actual scaling and not the
  // numbers that a record claims.
  const { width, height, format } = await sharp(await (await load(url)).arrayBuffer()).metadata();
  return [width, height, format];
};

const upload = async <T>(path: string, field: string, content: BlobPart, type: string) => {
  // Refusals come back through the same `data` as records do, which lets the test of refused files
  // compare their `type`.
  const body = new FormData();
  body.set(field, new File([content], "file", { type }));
  return (await call<T>(`POST ${path}`, { session, body })).data;
};

test("an uploaded picture is served in every size that its address asks for", async () => {
  // The name travels URI-encoded in the header and is decoded by the server. The label keeps
  // umlaut and space, while the name in the address gets a hyphen for the space.
  const meta = JSON.stringify({ type: "image", fileName: encodeURIComponent("Löwe 1.png") });
  const headers = { "Content-Type": "image/png", "Quillmere-Media-Meta": meta };
  const { data } = await call<MediaRecord>("POST /api/media", { session, headers, body: picture });
  expect(data).toMatchObject({
    label: "Löwe 1.png",
    resourceInfo: { type: "image", width: 1000, height: 500 },
  });
  const { url } = data.resourceInfo;
  const resized = (transformation: string) => url.replace("/upload/", `/upload/${transformation}/`);
  expect(await sizeOf(url)).toEqual([1000, 500, "png"]);
  // 400 of 1000 pixels in width is a share of 0.4, so the height goes from 500 to 200.
  expect(await sizeOf(resized("c_limit,w_400"))).toEqual([400, 200, "png"]);
  expect(
    await sizeOf(resized("c_crop,w_100,h_100,x_20,y_0/c_fill,w_48,h_48").replace(/png$/, "jpg")),
  ).toEqual([48, 48, "jpeg"]);

  // Both ends of a range count, so 0-7 asks for eight bytes. The total after the slash shows that
  // the original is served at its full length, not encoded again.
  const part = await load(url, { Range: "bytes=0-7" });
  expect([part.status, part.headers.get("Content-Range")]).toEqual([206, `bytes 0-7/${picture.length}`]);
});

test("a new portrait comes in both sizes, in both places", async () => {
  await upload("/api/users/me/avatar", "avatar", picture, "image/png");
  const user = (await call<UserRecord>("GET /api/users/me", { session })).data;
  expect(user.profile.avatar).toEqual(user.avatar);
  expect(await sizeOf(user.avatar!.thumb!.url)).toEqual([200, 200, "png"]);
});

test.each([
  ["/api/media", "EICAR-STANDARD-ANTIVIRUS-TEST-FILE", "text/plain", "MalwareFoundException"],
  ["/api/media", "film", "video/x-unknown", "UploadRefusedException"],
  ["/api/media/images", "<svg/>", "image/svg+xml", "wrong-type"],
  ["/api/media/images", "no picture", "image/png", "wrong-type"],
])("%s refuses %s as %s", async (path, content, type, expected) => {
  expect(await upload(path, "file", content, type)).toMatchObject({ type: expected });
  // Nothing may be left behind by a refusal. The last case gets as far as reading the picture's
  // size, which still happens before anything is stored.
  expect(platform.state.media).toEqual([]);
});

test("a comment picture comes in the renditions that comments show", async () => {
  const images = await upload<Images>("/api/media/images?kind=comment", "file", picture, "image/png");
  // The share is 800 / 1000 = 0.8, which makes 800 by 400. The next line checks that the served
  // picture agrees with these declared numbers.
  expect(images.compact).toMatchObject({ width: 800, height: 400 });
  expect(await sizeOf(images.compact!.url)).toEqual([800, 400, "png"]);
});

test("a film for the video platform arrives in parts", async () => {
  const start = (
    await call<{ uploadId: string; uploadUrl: string }>("POST /api/movingimage/upload", { session })
  ).data;
  const finish = () =>
    call<MediaRecord>(`POST /api/movingimage/upload/${start.uploadId}`, { session, body: {} });
  const send = (part: number) =>
    createOtherHosts(platform, async () => undefined).fetch(
      new Request(start.uploadUrl, {
        method: "POST",
        headers: { "Mi24-Upload-Total-Chunks": "2", "Mi24-Upload-Current-Chunk": String(part) },
        body: `part ${part};`,
      }),
    );
  // A third part of two is out of range and must not count towards the two that are needed.
  expect((await send(3)).status).toBe(400);
  // The second part goes first on purpose: finishing fails with one of two parts, and the joined
  // text at the end proves that the order follows the numbers and not the arrival.
  await send(2);
  expect((await finish()).status).toBe(400);
  await send(1);
  const { publicID, transformations } = (await finish()).data;
  expect(publicID).toMatch(/^movingimage:/);
  // The record's own address now leads to a player page, so the bytes are fetched through `t_mp4`,
  // which keeps the address of the file.
  expect(await (await load(transformations!.t_mp4!.resourceInfo.url)).text()).toBe("part 1;part 2;");
});
