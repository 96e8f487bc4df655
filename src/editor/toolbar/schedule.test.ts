/*
 * Checks the order of begin and end against a fixed present, and the joining of a day with a time.
 */
import { expect, test } from "vitest";
import { keepInOrder, timeText, withTimeOf } from "./schedule";

/**
 * Without a zone this is local time, as timeText() reads it, so the results hold in any zone.
 */
const at = (time: string) => new Date(`2026-05-04T${time}:00`);
const now = at("09:00");

test.each([
  ["what lies ahead stays", ["10:00", "11:00"], ["10:00", "11:00"]],
  ["nothing comes out in the past", ["08:00", "11:00"], ["09:00", "11:00"]],
  ["nothing ends before it begins", ["10:00", "09:30"], ["10:00", "10:01"]],
])("%s", (_name, [publish = "", unpublish = ""], expected) => {
  const schedule = keepInOrder({ publish: at(publish), unpublish: at(unpublish) }, now);
  expect([schedule.publish, schedule.unpublish].map((moment) => moment && timeText(moment))).toEqual(
    expected,
  );
});

// The end is then measured from now: 08:00 is raised to 09:00 plus one minute.
test("a post can end without having been planned", () => {
  expect(keepInOrder({ unpublish: at("08:00") }, now)).toEqual({ unpublish: at("09:01") });
});

test("another day keeps the time", () => {
  expect(withTimeOf(new Date("2026-06-01T00:00:00"), at("09:05"))).toEqual(new Date("2026-06-01T09:05:00"));
});
