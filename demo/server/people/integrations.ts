/** Accounts at other services that people connect, and the services that the tenant allows. */
import type { ConnectedAccount, Id } from "../../../src/core/api/records";
import type { StoredAccount } from "../../state";
import { omit } from "../platform/omit";
import type { Platform } from "../platform/Platform";
import { allow } from "../platform/Reader";
import { found } from "../platform/Refusal";
import { type Api, bodyOf } from "../transport/Call";
import { resultPage } from "../transport/paging";
import { returnAddress } from "../transport/returnAddress";
import { userRecord } from "./userRecord";

export function addIntegrations(api: Api, platform: Platform): void {
  const accountsOf = (userID: Id) => platform.state.accounts.filter((account) => account.userID === userID);
  // Looks only among the person's own accounts, so a service that others have but this person
  // lacks is refused.
  const accountAt = (userID: Id, target: string) =>
    found(accountsOf(userID).find((account) => account.target === target));

  api.get("/api/integrations/", (c) => c.json({ data: accountsOf(c.var.reader.me.id).map(show) }));

  // A page of the browser, which ends where the settings wait for it.
  api.get("/api/integrations/auth/:target/login", (c) => {
    const { me } = c.var.reader;
    const account = accountAt(me.id, c.req.param("target"));
    // Worked out before the account changes, so a failure here leaves it unconnected.
    const target = returnAddress(platform, c.req.query("returnUrl"), "returnUrl", {});
    // Trimming covers a missing name: "Anna" without a last name gives "Anna", not "Anna ".
    // Without an address the account's own id stands in.
    account.credentials = {
      name: `${me.firstName ?? ""} ${me.lastName ?? ""}`.trim(),
      accountId: me.emails?.primary ?? account.id,
    };
    return c.redirect(target);
  });

  api.get("/api/integrations/:target", (c) =>
    c.json(show(accountAt(c.var.reader.me.id, c.req.param("target")))),
  );

  api.delete("/api/integrations/:target/credentials", (c) => {
    const account = accountAt(c.var.reader.me.id, c.req.param("target"));
    // Only the credentials go. The account itself has to stay, because the login looks it up to
    // connect it again.
    account.credentials = undefined;
    return c.json(show(account));
  });

  addTenantIntegrations(api, platform);
}

/**
 * Used for every answer about a person's own account, so these internal fields stay inside.
 */
function show(account: StoredAccount): ConnectedAccount {
  return omit(account, "id", "userID", "documents");
}

/** For administrators: every service that somebody of the tenant may connect. */
function addTenantIntegrations(api: Api, platform: Platform): void {
  // There is no separate list of services: one exists as long as somebody has an account for it,
  // and duplicates collapse here.
  const targets = () => [...new Set(platform.state.accounts.map(({ target }) => target))];
  // Reads the features from the first account of the service, which speaks for all because a
  // change below is written to each of them.
  const integration = (id: string) => {
    const account = found(platform.state.accounts.find(({ target }) => target === id));
    return { id, target: account.target, features: account.features };
  };

  // Registered ahead of the tenant routes, which carry no check of their own and depend on this
  // one.
  api.use("/api/branch/integrations/*", (c, next) => {
    allow(c.var.reader.isAdmin);
    return next();
  });
  api.get("/api/branch/integrations/", (c) =>
    c.json(resultPage(c, targets().map(integration), { show: (it) => it })),
  );
  api.get("/api/branch/integrations/:id", (c) => c.json(integration(c.req.param("id"))));
  api.put("/api/branch/integrations/:id", async (c) => {
    const id = c.req.param("id");
    const { features } = await bodyOf<ConnectedAccount>(c);
    for (const account of platform.state.accounts) {
      // Without features in the body nothing changes and the current state is returned.
      if (account.target === id && features) account.features = features;
    }
    return c.json(integration(id));
  });
  api.delete("/api/branch/integrations/:id", (c) => {
    // Called for its check: an unknown service is refused before anything is removed. Afterwards
    // the service is gone from the list as well, since no account names it.
    const { id } = integration(c.req.param("id"));
    platform.state.accounts = platform.state.accounts.filter(({ target }) => target !== id);
    return c.json({});
  });
  api.get("/api/branch/integrations/:id/accessors", (c) => {
    const { id } = integration(c.req.param("id"));
    // Holds everybody with an account for the service, whether or not credentials are set.
    const holders = platform.state.accounts.filter(({ target }) => target === id).map(({ userID }) => userID);
    const people = platform.state.users.filter((user) => holders.includes(user.id));
    return c.json(resultPage(c, people, { show: (user) => userRecord(c.var.reader, user) }));
  });
}
