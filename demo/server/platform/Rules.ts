/** Disturbances that tests and scenarios lay over the calls: delays, failures, cut-offs, demands on the user. */
import type { Id } from "../../../src/core/api/records";
import type { Demand, Rule } from "../../state";
import { isApiPath } from "./addresses";
import { type Port, pathPattern } from "./CallLog";
import { isRecord } from "./mergePatch";

export interface Disturbed {
  port: Port;
  method: string;
  path: string;
  query: URLSearchParams;
  body?: unknown;
  userID?: Id;
}

interface ActiveRule {
  id: string;
  rule: Rule;
  seen: number;
  /** Who has done what the rule demands. */
  fulfilledBy: Set<Id>;
  ended: Promise<void>;
  end: () => void;
}

export class Rules {
  private rules: ActiveRule[] = [];
  private count = 0;

  add(rule: Rule): string {
    const id = String(++this.count);
    let end = () => {};
    const ended = new Promise<void>((resolve) => (end = resolve));
    this.rules.push({ id, rule, seen: 0, fulfilledBy: new Set(), ended, end });
    return id;
  }

  list(): (Rule & { id: string })[] {
    return this.rules.map(({ id, rule }) => ({ id, ...rule }));
  }

  /** Ends one rule or all of them. Calls that it holds go on. */
  delete(id?: string): void {
    const [ended, rest] = partition(this.rules, (rule) => id === undefined || rule.id === id);
    this.rules = rest;
    for (const rule of ended) rule.end();
  }

  reset(rules: Rule[]): void {
    this.delete();
    for (const rule of rules) this.add(rule);
  }

  /** What lies over this call, in the order in which the rules came. Each rule counts the call. */
  takeFor(call: Disturbed): { id: string; rule: Rule; ended: Promise<void> }[] {
    return this.rules.filter(
      (active) => !active.rule.demand && matches(active.rule.on, call) && isDue(active),
    );
  }

  demandFor(call: Disturbed & { userID: Id }): (Rule & { demand: Demand }) | undefined {
    const due = this.rules.find(
      (active) =>
        active.rule.demand &&
        !active.fulfilledBy.has(call.userID) &&
        matches(active.rule.on, call) &&
        isDue(active),
    );
    return due?.rule as (Rule & { demand: Demand }) | undefined;
  }

  fulfil(userID: Id, demand: Demand): void {
    for (const { rule, fulfilledBy } of this.rules) if (rule.demand === demand) fulfilledBy.add(userID);
  }
}

function isDue(active: ActiveRule): boolean {
  const { skip = 0, times = Infinity } = active.rule;
  active.seen++;
  return active.seen > skip && active.seen <= skip + times;
}

function matches(on: Rule["on"], call: Disturbed): boolean {
  if (!on) return isApiPath(call.path);
  return (
    (!on.port || on.port === call.port) &&
    (!on.method || on.method.toUpperCase() === call.method) &&
    (!on.path || pathPattern(on.path)(call.path)) &&
    (!on.userID || on.userID === call.userID) &&
    Object.entries(on.query ?? {}).every(([name, value]) => call.query.getAll(name).includes(value)) &&
    (on.body === undefined || contains(call.body, on.body))
  );
}

/** The expected part is somewhere in the JSON, field by field; a text is anywhere in it. */
function contains(body: unknown, expected: unknown): boolean {
  if (typeof expected === "string" && typeof body !== "string")
    return (JSON.stringify(body) ?? "").includes(expected);
  if (typeof expected === "string") return String(body).includes(expected);
  if (Array.isArray(expected)) {
    return Array.isArray(body) && expected.every((part) => body.some((entry) => contains(entry, part)));
  }
  if (!isRecord(expected)) return body === expected;
  return isRecord(body) && Object.entries(expected).every(([key, part]) => contains(body[key], part));
}

function partition<T>(list: T[], test: (item: T) => boolean): [T[], T[]] {
  return [list.filter(test), list.filter((item) => !test(item))];
}
