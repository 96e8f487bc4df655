import "./testDocument";
import { expect, test } from "vitest";
import { decodeHTML, sanitize, sanitizeURL } from "./sanitize";
test("x", () => {
  for (const [h, r] of [
    ["<b>A&B</b>", "flat"],
    ["<p onclick=alert(1)>x <img src=x onerror=alert(1)></p><script>alert(1)</script>", "basic"],
    ["<b>x</b><img src=a><a href='#x' target=_blank>l</a>", "formatOnly"],
    ["<a href='java\nscript:alert(1)'>x</a>", "basic"],
    ["<a id=links name=forms>x</a><img id=links>", "basic"],
  ] as const)
    console.log(sanitize(h, r));
  console.log(
    decodeHTML("A&amp;B &lt;b&gt; &auml;"),
    sanitizeURL("java\tscript:x"),
    sanitizeURL("&#106;avascript:x"),
    sanitizeURL("/a?b=1&copy=2"),
  );
  expect(1).toBe(1);
});
