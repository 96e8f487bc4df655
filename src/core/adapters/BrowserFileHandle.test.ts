/*
 * Checks how picked files and forms become the options of a fetch call. The same handle is sent
 * raw or as a multipart field depending on its upload method, and a form switches its files to
 * multipart when they are appended. The real Blob, Headers and FormData are used, so the results
 * are read back as a browser would see them.
 */
import { expect, test } from "vitest";
import { BrowserFileHandle } from "./BrowserFileHandle";
import { UploadMethod } from "./FileHandle";
import { RuntimeFormData } from "./RuntimeFormData";

const picture = () => new BrowserFileHandle(new Blob(["abc"], { type: "image/png" }), "a.png");

test("a file travels as the body, with its type", () => {
  const headers = new Headers({ "X-Id": "1" });
  const sent = BrowserFileHandle.addToRequest({ method: "POST", headers, body: picture() });
  expect(sent.method).toBe("POST");
  expect(sent.body).toBeInstanceOf(Blob);
  expect(new Headers(sent.headers).get("Content-Type")).toBe("image/png");
  // The type is added to a copy, so the caller can reuse its Headers for another request.
  expect(headers.has("Content-Type")).toBe(false);

  // A Blob made without a type falls back to the generic binary one.
  const unnamed = BrowserFileHandle.addToRequest({ body: new BrowserFileHandle(new Blob(["?"])) });
  expect(new Headers(unnamed.headers).get("Content-Type")).toBe("application/octet-stream");
});

test("a file travels in a form of its own", () => {
  const file = picture();
  file.setUploadMethod(UploadMethod.multiPart("avatar"));
  const { body, headers } = BrowserFileHandle.addToRequest({ body: file });
  expect(((body as FormData).get("avatar") as File).name).toBe("a.png");
  // No headers are given, since fetch itself must write the multipart type with its boundary.
  expect(headers).toBeUndefined();
});

test("a form carries texts and files, each value of a name once", () => {
  const form = new RuntimeFormData();
  const file = picture();
  form.append("image", file);
  form.append("tag", "a");
  form.append("tag", "a");
  form.append("tag", "b");
  // Appending changed the handle from raw to multipart with the default field name, although its
  // entry in the form is called "image".
  expect(file.uploadMethod).toEqual({ fieldName: "file" });
  const body = BrowserFileHandle.addToRequest({ body: form }).body as FormData;
  // The second "a" disappears because the values of a name form a set.
  expect(body.getAll("tag")).toEqual(["a", "b"]);
  expect((body.get("image") as File).name).toBe("a.png");

  form.set("tag", "c");
  expect(form.getAll("tag")).toEqual(["c"]);
  expect(form.get("missing")).toBeNull();
  expect(form.getAll("missing")).toEqual([]);
});
