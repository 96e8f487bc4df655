/*
 * Shows who is signed in and what that person can do with the account. What authMgr knows about
 * the login decides on the rows for identifier, mail and password, while whitelabel options decide
 * on the name and on deleting the account. The switches for chat and tracking and the row for
 * signing out are placed without a condition here. Connected accounts follow when their feature
 * flag is set.
 */
import type { ReactNode } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { App } from "../../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { authMgr } from "../../../core/session/authMgr";
import { Icon } from "../../../ui-kit/icons/Icon";
import { ListRow } from "../../../ui-kit/layout/ListRow";
import { plainName } from "../../../ui-kit/people/userNames";
import { openInApp } from "../../../navigation/links/openInApp";
import { ConnectedAccountsList } from "../connected-accounts/ConnectedAccountsList";
import { SignOutRow } from "../SignOutRow";
import { ChatSwitch } from "./ChatSwitch";
import { deleteAccount } from "./deleteAccount";
import { TrackingSwitch } from "./TrackingSwitch";

export function AccountSettings(): ReactNode {
  const t = useTranslate();
  const isSimpleCodeUser = authMgr.isSimpleCodeUser();
  const userName = authMgr.getUserName();
  // Two cases have no mail worth showing: users with a simple code, and accounts whose address is
  // a placeholder.
  const hasMail = !isSimpleCodeUser && !authMgr.hasPlaceholderEmailAddress();
  // Becomes false without asking for the address when hasMail is false, and the row below is then
  // left out.
  const mail = hasMail && authMgr.getPrimaryEmailAddress();
  // Also moves the name row: it follows the delete row in the second card, or closes the first
  // card when deleting is disabled and there is no second one.
  const canDelete = !App.getWhitelabelOption("disableAccountRemoval");
  // People without a profile see here what they are called.
  const displayName = Boolean(App.getWhitelabelOption("disableProfile")) && (
    <ListRow
      start={<Icon name="person" />}
      title={t("settings.account.name")}
      text={plainName(authMgr.getUser(), "-")}
    />
  );
  // The password row needs a login with a password: it is left out for users who have single
  // sign-on alone and for those with a simple code.
  return (
    <>
      <section className="section-card">
        <h2 className="section-title">{t("settings.account")}</h2>
        <ul className="list-rows">
          {userName && (
            <ListRow
              start={<Icon name="person" />}
              title={t("settings.account.identifier")}
              text={userName}
            />
          )}
          {mail && <ListRow start={<Icon name="mail" />} title={t("settings.account.email")} text={mail} />}
          {!authMgr.isSSOUserOnly() && !isSimpleCodeUser && (
            <ListRow
              start={<Icon name="password" />}
              title={t("settings.account.password")}
              href="/settings/password"
              onClick={openInApp}
              withArrow
            />
          )}
          <ChatSwitch />
          <TrackingSwitch />
          <SignOutRow />
          {!canDelete && displayName}
        </ul>
      </section>
      {canDelete && (
        <section className="section-card">
          <ul className="list-rows">
            <ListRow
              start={<Icon name="trash" />}
              title={t("settings.account.delete")}
              onClick={deleteAccount}
            />
            {displayName}
          </ul>
        </section>
      )}
      {FlagMgr.has(FeatureFlag.INTEGRATION_SETTINGS_EX) && <ConnectedAccountsList />}
    </>
  );
}
