/*
 * Runs pickAddress against a faked contact picker and checks, for each kind of answer, the address
 * returned and the number of growls left in the page.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { containerBridge, provideContainerBridge } from "../../core/adapters/containerBridge";
import { yq } from "../../core/yq";
import { pickAddress } from "./pickAddress";

const home = { value: "lena@home.example", type: "home" };
/**
 * Capitalised, and second in the list, so that neither an exact comparison nor taking the first
 * entry would pass.
 */
const work = { value: "lena@zavik.example", type: "Work" };

beforeEach(() => {
  yq._test = true;
  // Growls are counted in the whole document, so those of the previous case must go.
  document.body.replaceChildren();
});

const answer = (contact: unknown) => () => Promise.resolve(contact);
/**
 * Throws at the call instead of rejecting.
 */
const fail = (error: unknown) => () => {
  throw error;
};

test.each([
  ["the address at work", answer({ emails: [home, work] }), work.value, 0],
  ["the only address", answer({ emails: [home] }), home.value, 0],
  ["no address", answer({ emails: null }), undefined, 1],
  ["nobody", answer(undefined), undefined, 1],
  ["nobody, as the user has cancelled", fail({ type: "EXPECTED_FAILURE" }), undefined, 0],
  ["nobody, as there is no address book", fail(new Error("contacts is not defined")), undefined, 1],
])("picks %s", async (_who, pickContact, expected, notices) => {
  provideContainerBridge({ ...containerBridge(), pickContact: vi.fn(pickContact) });
  expect(await pickAddress()).toBe(expected);
  expect(document.querySelectorAll(".growl")).toHaveLength(notices);
});
