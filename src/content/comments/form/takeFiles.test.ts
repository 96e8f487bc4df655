/*
 * Runs the paste handler of takeFiles on a clipboard that holds one file, each time with other
 * markup beside it. A file that is taken reaches the callback once and stops the browser's own
 * paste once; one that is refused does neither.
 */
import "../../../ui-kit/html/testDocument";
import type { ClipboardEvent } from "react";
import { expect, test, vi } from "vitest";
import { takeFiles } from "./takeFiles";

test.each([
  ["a picture of the screen", "", true],
  ["a picture of a web page", `<meta charset="utf-8"><img src="/team.png" alt="Our team">`, true],
  [
    "a picture in an office document",
    `<style>p { margin: 0 }</style><p class=MsoNormal><img src="file:///C:/a.png"><o:p>&nbsp;</o:p></p>`,
    true,
  ],
  ["cells with a picture of them", `<table><tr><td>Ana Costa</td><td>Sales</td></tr></table>`, false],
])("beside the markup of %s, %j, the file is taken: %s", (_copied, html, isTaken) => {
  const onFile = vi.fn();
  const preventDefault = vi.fn();
  // The same markup is answered for whatever type is asked. A plain array will do for the files,
  // as only its first item is read.
  const clipboardData = { files: [new File(["x"], "image.png")], getData: () => html };
  takeFiles(onFile).onPaste?.({ clipboardData, preventDefault } as unknown as ClipboardEvent<HTMLElement>);
  expect([onFile.mock.calls.length, preventDefault.mock.calls.length]).toEqual(isTaken ? [1, 1] : [0, 0]);
});
