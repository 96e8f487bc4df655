/*
 * Checks which text a failure leads to and how long a notice stays. The tests raise notices
 * through the two error handlers or `Growl` itself and then read them back from the document with
 * `shown`. Fake timers stand in for waiting, and the texts are set before each test, so that
 * expectations do not depend on a real catalogue.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { HttpError } from "../../core/api/HttpError";
import { i18n } from "../../core/i18n/i18n";
import { yq } from "../../core/yq";
import { defaultOnError } from "../errors/defaultOnError";
import { defaultOnUploadError } from "../errors/uploadFailures";
import { Growl } from "./Growl";

/**
 * The gaps matter as much as the entries: "NewException" has no text here, so it must end at the
 * general one.
 */
const texts: Record<string, string> = {
  "error.unknown-error": "Something went wrong",
  "error.NotFoundException": "Not found",
  "error.AccessDeniedException": "Not allowed",
  "error.UserAlreadyExistsException": "{0} is taken",
  "error.InvalidParameterException": "Invalid value",
  "error.InvalidParameterException.title": "Invalid title",
  "error.req-abort-bad-connection": "Offline",
  "error.req-abort-bad-connection.resume": "Offline, go on",
  "error.FileUpload.possibly-too-big": "Bigger than {0}?",
};

/**
 * Lists all notices on the page, so comparing with a list of one also proves that there is no
 * second.
 */
const shown = () => [...document.querySelectorAll(".growl")].map((notice) => notice.textContent);

// The clock is replaced before a test creates its notice, so that the notice's timers run on the
// fake one.
beforeEach(() => {
  vi.useFakeTimers();
  yq._test = true;
  for (const [key, text] of Object.entries(texts)) i18n.set(key, text);
});

// Notices are left in the document by the tests, and the next test would count them too.
afterEach(() => {
  document.body.replaceChildren();
  vi.useRealTimers();
});

/**
 * Status and address are the same each time; only the body differs, so the text must come from
 * there.
 */
const httpError = (body: string) => new HttpError("GET", "/api/posts/1", 404, body);

// The rows go from specific to general. For a wrong parameter "title" there is a key ending in
// ".title"; for "x" there is none, so the text of the type is used. The `input` of a record fills
// the {0}, and its markup must come out as plain characters.
test.each([
  ["a known failure", { type: "NotFoundException" }, "Not found"],
  ["a failure of the REST clients", httpError('{"type":"NotFoundException"}'), "Not found"],
  ["an answer that says nothing", httpError("<html>"), "Something went wrong"],
  ["a type without a text", { type: "NewException" }, "Something went wrong"],
  ["an empty record", {}, "Something went wrong"],
  [
    "a field that has a text of its own",
    { type: "InvalidParameterException", extended: { parameterName: "title" } },
    "Invalid title",
  ],
  [
    "any other field",
    { type: "InvalidParameterException", extended: { parameterName: "x" } },
    "Invalid value",
  ],
  ["a failure after a resume", { type: "req-abort-bad-connection", afterAppResume: true }, "Offline, go on"],
  [
    "markup in a record, as text",
    { type: "UserAlreadyExistsException", input: "<img src=x>" },
    "<img src=x> is taken",
  ],
])("defaultOnError tells of %s", (_case, error, text) => {
  defaultOnError(error);
  expect(shown()).toEqual([text]);
});

test.each([{ type: "req-abort-by-user" }, new DOMException("", "AbortError")])(
  "a cancelled call goes without a notice",
  (error) => {
    // Both handlers run before the check, so a notice from either one fails the test.
    defaultOnError(error);
    defaultOnUploadError(error);
    expect(shown()).toEqual([]);
  },
);

// Here a failure without a clear cause is put down to the size of the file: "NewException" asks
// about 25.0 MB, where `defaultOnError` would say that something went wrong. A limit of 2 * 1024
// ** 3 bytes reads as 2.0 GB, and 25.0 MB is named when no limit is given. An identifier, a lost
// connection or a refusal keeps its own text.
test.each([
  [{ type: "NotFoundException" }, 2 * 1024 ** 3, "Bigger than 2.0 GB?"],
  [{ type: "NotFoundException" }, undefined, "Bigger than 25.0 MB?"],
  [{ type: "NotFoundException", identifier: 40003 }, undefined, "Not found"],
  [{ type: "req-abort-bad-connection" }, undefined, "Offline"],
  [{ type: "AccessDeniedException" }, undefined, "Not allowed"],
  [{ type: "InternalServerException" }, undefined, "Something went wrong"],
  [{ type: "NewException" }, undefined, "Bigger than 25.0 MB?"],
  [httpError("<html>"), undefined, "Bigger than 25.0 MB?"],
])("a failed upload (%j, limit %s)", (error, limit, text) => {
  defaultOnUploadError(error, limit);
  expect(shown()).toEqual([text]);
});

// The span has to survive while the handler attribute goes; whether the image itself stays is left
// open.
test("a message may hold simple markup, but no script", () => {
  const notice = new Growl('<span>Saved</span><img src="x" onerror="alert(1)">');
  expect(notice.querySelector("span")?.textContent).toBe("Saved");
  expect(notice.querySelector("[onerror]")).toBeNull();
});

test("a sticky notice stays until the next one takes its place", () => {
  // The click comes at once and must have no effect, because `hideOnClick` is false.
  new Growl("Saving ...", { sticky: true, hideOnClick: false }).click();
  vi.advanceTimersByTime(60_000);
  expect(shown()).toEqual(["Saving ..."]);
  new Growl("Saved", { type: "success", duration: 1000 });
  expect(shown()).toEqual(["Saved"]);
  // The second notice is not sticky: 1500 ms is past its duration of 1000 ms, and the replaced one
  // must not come back.
  vi.advanceTimersByTime(1500);
  expect(shown()).toEqual([]);
});
