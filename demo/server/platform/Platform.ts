/**
 * One running platform: the tenant's state, who is signed in, what was uploaded and mailed. Everything is in
 * memory and goes back to the seed with `reset`.
 */
import { randomBytes } from "node:crypto";
import type { ErrorRecord, Id, Iso, VideoThumbnail } from "../../../src/core/api/records";
import type {
  Demand,
  DemoState,
  Origins,
  Rule,
  StoredInstallation,
  StoredPost,
  StoredUser,
} from "../../state";
import type { VideoUpload } from "../media/movingimage";
import { CallLog } from "./CallLog";
import { mergePatch } from "./mergePatch";
import { Rules } from "./Rules";
import { type Session, Sessions } from "./Sessions";

export type CreateSeed = (origins: Origins, scenario?: string) => DemoState;

export interface Upload {
  body: Uint8Array<ArrayBuffer>;
  type: string;
  extension?: string;
}

/** The extension of an address names the wanted format, not the file. */
export const withoutExtension = (path: string): string => path.replace(/\.\w+$/, "");

export class Platform {
  readonly sessions = new Sessions();
  readonly rules = new Rules();
  readonly log = new CallLog();
  /** Uploaded files by their path on the media server, without transformations and extension. */
  readonly uploads = new Map<string, Upload>();
  /** Mail addresses and invitation codes that were proved and may sign up now. */
  readonly verified = new Set<string>();
  /** Films on their way to the video platform, and the thumbnails chosen there. */
  readonly videoUploads = new Map<string, VideoUpload>();
  readonly videoThumbnails = new Map<string, VideoThumbnail[]>();
  /** Opens secured media and protected films. */
  readonly mediaToken = randomBytes(9).toString("hex");
  state!: DemoState;
  private readonly seed: DemoState;
  private lastTime = 0;

  constructor(
    readonly origins: Origins,
    createSeed: CreateSeed,
    scenario?: string,
  ) {
    this.seed = createSeed(origins, scenario);
    this.reset();
  }

  /** Back to the seed, with the given kinds laid over it: lists by id, records by field. */
  reset(changes: Partial<Record<string, unknown>> = {}): void {
    const state = structuredClone(this.seed);
    for (const [kind, records] of Object.entries(changes)) {
      if (!(kind in state)) continue;
      const key = kind as keyof DemoState;
      const merged = Array.isArray(records)
        ? mergeById(state[key] as unknown as Stored[], records as Stored[])
        : mergePatch(state[key], records);
      Object.assign(state, { [key]: merged });
    }
    this.state = state;
    this.sessions.clear();
    this.uploads.clear();
    this.videoUploads.clear();
    this.videoThumbnails.clear();
    this.verified.clear();
    this.log.clear();
    this.rules.reset(state.rules);
  }

  /** The present, later than every time given before, so that newer records sort after older ones. */
  now(): Iso {
    this.lastTime = Math.max(Date.now(), this.lastTime + 1);
    return new Date(this.lastTime).toISOString();
  }

  /** Whether the post is out, also one that came out at a time that `now` has just given. */
  isPublished({ published, unpublished }: StoredPost): boolean {
    const now = new Date(Math.max(Date.now(), this.lastTime)).toISOString();
    return published !== undefined && published <= now && !(unpublished && unpublished <= now);
  }

  newId(): Id {
    return randomBytes(12).toString("hex");
  }

  user(id: Id | undefined): StoredUser | undefined {
    return this.state.users.find((user) => user.id === id);
  }

  installation(id: Id | undefined): StoredInstallation | undefined {
    return id === undefined
      ? undefined
      : this.state.installations.find((installation) => installation.id === id);
  }

  hasFlag(flag: string): boolean {
    return this.state.branch.config.flags.includes(flag);
  }

  sendMail(to: string, subject: string, text: string, code?: string): void {
    this.state.mails.push({
      id: this.newId(),
      to,
      subject,
      text,
      created: this.now(),
      ...(code && { code }),
    });
  }

  /** What the user has to do before anything else, by a rule or because of how the session began. */
  demandOn(
    session: Session,
    call: { port: "a" | "b" | "c"; method: string; path: string; query: URLSearchParams; body?: unknown },
  ): { demand: Demand; with?: Partial<ErrorRecord> } | undefined {
    if (session.demand) return { demand: session.demand };
    const rule: Rule | undefined = this.rules.demandFor({ ...call, userID: session.userID });
    return rule?.demand && { demand: rule.demand, with: rule.with };
  }

  /** The user has done what an interrupting answer asked for. */
  fulfil(session: Session, demand: Demand): void {
    if (session.demand === demand) session.demand = undefined;
    this.rules.fulfil(session.userID, demand);
  }
}

interface Stored {
  id?: Id;
}

function mergeById(list: Stored[], changes: Stored[]): Stored[] {
  const merged = [...list];
  for (const change of changes) {
    const index = merged.findIndex((record) => record.id !== undefined && record.id === change.id);
    if (index >= 0) merged[index] = mergePatch(merged[index], change) as Stored;
    else merged.push(change);
  }
  return merged;
}
