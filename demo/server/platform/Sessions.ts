/** Who is signed in: sessions by id, each with the CSRF token that its writes must carry. */
import { randomBytes, randomUUID } from "node:crypto";
import type { Id } from "../../../src/core/api/records";
import type { Demand } from "../../state";

export interface Session {
  id: string;
  userID: Id;
  csrfToken: string;
  /** The token has come back once. Only until then does the session take writes without it. */
  csrfProven: boolean;
  lastUsed: number;
  /** What this session was opened for, such as setting a new password after a recovery. */
  demand?: Demand;
  /** The address of the former server that issued it. It counts here only after its migration. */
  formerServer?: string;
}

export class Sessions {
  private readonly byId = new Map<string, Session>();

  open(userID: Id, more: Pick<Session, "demand" | "formerServer"> = {}): Session {
    const session: Session = {
      id: randomBytes(16).toString("hex"),
      userID,
      csrfToken: randomUUID(),
      csrfProven: false,
      lastUsed: Date.now(),
      ...more,
    };
    this.byId.set(session.id, session);
    return session;
  }

  /** The living session of that id. Using it keeps it alive. */
  use(id: string | undefined, lifetime = Infinity): Session | undefined {
    const session = id === undefined ? undefined : this.byId.get(id);
    if (!session || session.formerServer !== undefined) return undefined;
    if (Date.now() - session.lastUsed > lifetime) {
      this.byId.delete(session.id);
      return undefined;
    }
    session.lastUsed = Date.now();
    return session;
  }

  migrate(id: string | undefined, formerServer: string): boolean {
    const session = id === undefined ? undefined : this.byId.get(id);
    if (session?.formerServer !== formerServer) return false;
    session.formerServer = undefined;
    return true;
  }

  end(id: string): boolean {
    return this.byId.delete(id);
  }

  endAllOf(userID: Id): void {
    for (const session of this.byId.values()) if (session.userID === userID) this.byId.delete(session.id);
  }

  list(): Session[] {
    return [...this.byId.values()];
  }

  clear(): void {
    this.byId.clear();
  }
}
