/*
 * Pins down the edge cases of the small helpers for timing, address parameters, hashes, records
 * and data addresses. Fake timers let the debounce test step through its pauses without waiting.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { dataURItoBlob } from "./dataURItoBlob";
import { debounce } from "./debounce";
import { removeNoneValues } from "./objects";
import { strToHash } from "./strToHash";
import { parseURLParams } from "./urlParams";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("a burst of calls runs once, and tells of each call that another one replaced", () => {
  const run = vi.fn();
  const onReplaced = vi.fn();
  const save = debounce(run, 500, onReplaced);
  // The calls fall at 0, 50 and 100 ms, and the clock stops at 150. Another 450 ms reach 600,
  // exactly 500 after the last call.
  for (const value of [1, 2, 3]) {
    save(value);
    vi.advanceTimersByTime(50);
  }
  expect(run).not.toHaveBeenCalled();
  vi.advanceTimersByTime(450);
  expect(run.mock.calls).toEqual([[3]]);
  save(4);
  // Only 1 and 2 were replaced: 3 had already run when 4 came.
  expect(onReplaced).toHaveBeenCalledTimes(2);
});

// Values stay encoded, and only the first "=" separates name from value.
test.each([
  ["a=1&b=x%20y&c", { a: "1", b: "x%20y", c: "" }],
  ["link=/a?b=c", { link: "/a?b=c" }],
  ["", {}],
])("parameters of %j", (query, parameters) => {
  expect(parseURLParams(query)).toEqual(parameters);
});

test("hashes wrap to 32 bits", () => {
  // "ab" gives 97 * 31 + 98 = 3105.
  expect(["", "ab", "polygenelubricants"].map(strToHash)).toEqual([0, 3105, -(2 ** 31)]);
});

test("only missing values are removed", () => {
  expect(removeNoneValues({ a: 0, b: false, c: "", d: null, e: undefined })).toEqual({
    a: 0,
    b: false,
    c: "",
  });
});

test("a data address gives its content, a broken one nothing", async () => {
  // `btoa` takes one byte per character here, hence 5 bytes; UTF-8 would need 7.
  const blob = dataURItoBlob(`data:text/plain;base64,${btoa("Grüße")}`);
  expect([blob?.type, blob?.size]).toEqual(["text/plain", 5]);
  expect(await dataURItoBlob("data:,a%20b")?.text()).toBe("a b");
  expect(dataURItoBlob("data:;base64,%%%")).toBeUndefined();
  expect(dataURItoBlob("data:text/plain")).toBeUndefined();
  expect(dataURItoBlob("https://zavik.example")).toBeUndefined();
});
