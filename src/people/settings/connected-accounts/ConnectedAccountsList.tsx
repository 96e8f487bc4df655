/** The user's accounts at outside services. */
import { PrefixedStorage } from "../../../core/storage/PrefixedStorage";
import { type ReactNode, useEffect, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import type { ConnectedAccount } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { i18n } from "../../../core/i18n/i18n";
import { disconnectAccount, useIntegrations } from "../../../core/integrations/useIntegrations";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { Growl } from "../../../ui-kit/growl/Growl";
import { ListRow } from "../../../ui-kit/layout/ListRow";
import { connectAccount } from "../../../ui-kit/links/connectAccount";
import { useFailureNotice } from "../../../ui-kit/errors/useFailureNotice";
import { openInApp } from "../../../navigation/links/openInApp";
import { getIntegrationDisplayName, IntegrationLogo } from "./services";

const text = "settings.account.connected-accounts";

export function ConnectedAccountsList(): ReactNode {
  const t = useTranslate();
  // The empty default also covers the time of loading, so the section stays hidden until accounts
  // arrive.
  const { data: accounts = [], isError } = useIntegrations();
  useFailureNotice(isError && t(`${text}.fetch.error`));
  // After a failure the card is still shown, with its headline and whatever accounts are known,
  // while the notice tells what went wrong. Without a failure, an empty list hides the card.
  if (!isError && accounts.length === 0) return null;
  // Both components take the same account record as props, so the list below need not know which
  // one it renders.
  const Row = App.isMobile ? AccountLink : AccountRow;
  return (
    <section className="section-card">
      <h2 className="section-title">{t(`${text}.headline`)}</h2>
      <ul className="list-rows">
        {accounts.map((account) => (
          <Row key={account.target} {...account} />
        ))}
      </ul>
    </section>
  );
}

/** Phones have a page for each account. */
function AccountLink({ target }: ConnectedAccount): ReactNode {
  // Does no signing in or out itself: the link carries the target in its path, and the detail page
  // takes over from there.
  return (
    <ListRow
      start={<IntegrationLogo target={target} />}
      title={getIntegrationDisplayName(target)}
      href={`/settings/integration/${target}`}
      onClick={openInApp}
      withArrow
    />
  );
}

/**
 * Signs in and out right in the row. Whether `credentials` exist decides on the label, the look of
 * the button and what a click does.
 */
function AccountRow({ target, credentials }: ConnectedAccount): ReactNode {
  const t = useTranslate();
  const [isBusy, setBusy] = useState(false);
  const name = getIntegrationDisplayName(target);
  const isConnected = Boolean(credentials);
  // Runs on mount as well as on a change, so it also fires for an account that has long been
  // connected. The stored mark checked in `welcome` keeps the message from coming back on each
  // visit.
  useEffect(() => {
    if (isConnected) welcome(name);
  }, [isConnected, name]);

  const signIn = async () => {
    setBusy(true);
    await connectAccount(target, name);
  };
  const signOut = async () => {
    setBusy(true);
    try {
      // A false result means that nothing was disconnected: no success message then, but no error
      // either.
      const hasChanged = await disconnectAccount(target);
      if (hasChanged) new Growl(t(`${text}.disconnection.success`, name), { type: "success" });
    } catch {
      defaultOnError(t(`${text}.logout.error`));
    }
    // Reached after success and failure alike, because the catch above ends the error. The button
    // can be used again in both cases.
    setBusy(false);
    // Takes back the mark that `welcome` sets, so that the next sign-in is announced again. The
    // key names no service: the rows share one mark.
    PrefixedStorage.setItem(welcomed, null, true);
  };
  // Gives the keys ending in `sign-out.button.label` or `sign-in.button.label`. The button's
  // `aria-label` adds the service's name, since several rows can carry the same visible label.
  const label = t(`${text}.sign-${isConnected ? "out" : "in"}.button.label`);
  return (
    <ListRow
      start={<IntegrationLogo target={target} />}
      title={<strong>{name}</strong>}
      text={credentials && `${credentials.name} · ${credentials.accountId}`}
      end={
        <button
          type="button"
          className={isConnected ? "button" : "positive"}
          aria-label={`${label}: ${name}`}
          aria-busy={isBusy}
          disabled={isBusy}
          onClick={() => void (isConnected ? signOut() : signIn())}
        >
          {label}
        </button>
      }
    />
  );
}

/** Without the server's prefix, as earlier versions have kept it. */
const welcomed = "showGrowl";

/** A sign-in ends in a new start of the app: this tells that it has worked, once. */
function welcome(name: string): void {
  // The mark is set before the message is shown, so a second row or a repeated effect finds it and
  // stays silent.
  if (PrefixedStorage.getItem(welcomed, null, true)) return;
  PrefixedStorage.setItem(welcomed, true, true);
  new Growl(i18n.get(`${text}.connection.success`, name), { type: "success" });
}
