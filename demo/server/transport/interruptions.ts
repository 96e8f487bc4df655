/**
 * The four answers that interrupt a session until its user has done something: complete the profile, set a
 * password, accept the terms, decide about usage data.
 */
import type { ErrorRecord, LegalConfig, Link } from "../../../src/core/api/records";
import type { Demand, StoredUser } from "../../state";
import { ownRecord } from "../people/userRecord";
import type { Reader } from "../platform/Reader";
import { Refusal } from "../platform/Refusal";
import type { Session } from "../platform/Sessions";
import { shownID } from "../signin/sessionInfo";

const types: Record<Demand, string> = {
  403010: "InputRequiredException",
  403042: "PasswordRequiredException",
  40325: "LegalNotificationNotConfirmedException",
  40326: "AnalyticsOptInNotDecidedException",
};

export interface Due {
  demand: Demand;
  /** Laid over the record. */
  with?: Partial<ErrorRecord>;
}

export function interruption(reader: Reader, session: Session, due: Due): Refusal {
  const user = reader.platform.user(session.userID);
  const record: Partial<ErrorRecord> = {
    identifier: due.demand,
    sessionID: shownID(reader.platform, session),
    csrfToken: session.csrfToken,
    user: user && ownRecord(reader.platform, user),
  };
  if (due.demand === 403010 && user) {
    record.ref = `InputRequired.${user.id}`;
    record.links = { update: completeProfileLink(reader, user) };
  }
  if (due.demand === 40325) record.legalConfig = legalConfigToConfirm(reader);
  if (due.demand === 40326) record.legalDocs = reader.platform.state.branch.config.legal?.items ?? [];
  return new Refusal(types[due.demand], { ...record, ...due.with });
}

/** What is known is given and locked. Somebody with a complete profile is asked for a new password. */
function completeProfileLink(reader: Reader, user: StoredUser): Link {
  const given = (value: string | undefined) => ({ required: true, ...(value && { value }) });
  const parameters: NonNullable<Link["parameters"]> = {
    firstName: given(user.firstName),
    lastName: given(user.lastName),
    "emails/primary": given(user.emails?.placeholder ? undefined : user.emails?.primary),
  };
  const isComplete = Object.values(parameters).every((parameter) => "value" in parameter);
  if (user.hasPassword === false || isComplete) parameters.secret = { required: true };
  return { ...reader.link("/api/users/me", "POST"), parameters };
}

/** The tenant's documents, with a confirmation even where the tenant has none for everyday. */
function legalConfigToConfirm(reader: Reader): LegalConfig {
  const legal = reader.platform.state.branch.config.legal ?? { items: [] };
  const content = legal.items.map(({ slug }) => `{${slug}}`).join(", ");
  const localization = legal.confirmation?.localization ?? { en_US: { content } };
  return { ...legal, confirmation: { ...legal.confirmation, enabled: true, localization } };
}
