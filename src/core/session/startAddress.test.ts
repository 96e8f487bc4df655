/*
 * Puts an address into the history, runs `readStartAddress` and compares what the address bar
 * still shows with what `App.urlParameters` has kept. A failure clears the query but for what the
 * frame needs, while secrets lose only their own parameters; `code` is one only beside an
 * `action`.
 */
import { afterEach, expect, test } from "vitest";
import { App } from "../config/App";
import { readStartAddress } from "./startAddress";

afterEach(() => history.replaceState(null, "", "/"));

test.each([
  ["a failure", "?error=%7B%22type%22%3A%22X%22%7D&a=b", "", { a: "b" }],
  ["a session", "?sessionID=S1&a=b#part", "?a=b#part", { sessionID: "S1", a: "b" }],
  ["nothing but a session", "?sessionID=S1", "", { sessionID: "S1" }],
  ["the code of a mail", "?action=recovery&code=12", "?action=recovery", { code: "12" }],
  ["a failure in a frame", "?error=%7B%7D&embedMode=sharepoint", "?embedMode=sharepoint", {}],
  [
    "a filter in a frame that signs in by a popup",
    "?openSSOFlowInPopup=true&location=New%20York&sessionID=S1",
    "?location=New%20York&openSSOFlowInPopup=true",
    { sessionID: "S1" },
  ],
  ["what only looks like one", "?code=12", "?code=12", { code: "12" }],
])("%s in the start address", (_case, address, shown, parameters) => {
  history.replaceState(null, "", `/${address}`);
  readStartAddress();
  expect(location.search + location.hash).toBe(shown);
  // A partial match: parameters that a case does not list, such as `error`, may be there too.
  expect(App.urlParameters).toMatchObject(parameters);
});
