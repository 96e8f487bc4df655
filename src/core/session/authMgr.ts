/**
 * Who is there: the session of this device with its user, tenant, menu and plugins. Everyone asks here who the
 * user is and what the user may do, and learns of changes by events. Each member is that of one of the parts.
 */
import { EventEmitter } from "eventemitter3";
import { provideSessionHolder } from "../api/sessionHolder";
import { joinParts } from "../common/joinParts";
import { razo } from "../razo";
import { Account } from "./Account";
import { AppDistribution } from "./AppDistribution";
import { frontEnd } from "./frontEnd";
import { Session } from "./Session";
import type { SessionEvents } from "./SessionEvents";
import { SessionMenu } from "./SessionMenu";
import { SignInRules } from "./SignInRules";
import { Tenant } from "./Tenant";

export function createAuthMgr() {
  const events = new EventEmitter<SessionEvents>();
  const session = new Session(events);
  return joinParts(
    events,
    session,
    new Account(session),
    new Tenant(session),
    new SignInRules(events, session),
    new SessionMenu(events, session),
    new AppDistribution(session),
    frontEnd,
  );
}

export const authMgr = createAuthMgr();

provideSessionHolder(authMgr);
razo.setModule("yq.authMgr", authMgr);
