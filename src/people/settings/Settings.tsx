/*
 * Builds the settings list for two kinds of visitors: somebody signed in gets the card with
 * personal settings, and somebody without a user gets just the information about the app. The rows
 * for personal settings depend on whether there is something to choose. When the app signs people
 * in by itself, the account row and the whole About part, including signing out, are left out.
 * About takes its support rows from SupportRows, or replaces them with one link to a page when
 * there are many.
 */
import type { ReactNode } from "react";
import { containerBridge } from "../../core/adapters/containerBridge";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { Icon } from "../../ui-kit/icons/Icon";
import type { IconName } from "../../ui-kit/icons/IconName";
import { ListRow } from "../../ui-kit/layout/ListRow";
import { openInApp } from "../../navigation/links/openInApp";
import { LegalRows } from "./LegalRows";
import { getSections } from "./notifications/getSections";
import "./settings.css";
import { SignOutRow } from "./SignOutRow";
import { supportOffers, SupportRows } from "./SupportRows";
import { UpdateMarker } from "./UpdateMarker";

export function Settings(): ReactNode {
  const t = useTranslate();
  const hasUser = Boolean(authMgr.getUser());
  // Needs both: automatic login without a user still shows About, so the page is not empty.
  const isSignedInByApp = hasUser && App.autoLoginEnabled;
  return (
    <>
      {hasUser && (
        <section className="section-card">
          <h2 className="section-title">{t("settings.title")}</h2>
          <ul className="list-rows">
            {getSections().length > 0 && (
              <PageRow
                icon="ring"
                title={t("settings.notifications.configuration")}
                path="/settings/notifications"
              />
            )}
            {i18n.getBranchLocales().length > 1 && (
              <PageRow icon="world" title={t("settings.language.title")} path="/settings/language" />
            )}
            {!isSignedInByApp && (
              <PageRow icon="person" title={t("settings.account.title")} path="/settings/account" />
            )}
          </ul>
        </section>
      )}
      {!isSignedInByApp && <About hasUser={hasUser} />}
    </>
  );
}

/**
 * hasUser decides three things here: without a user the legal links include those hidden from
 * lists, the feedback path starts with "/about", and there is no row for signing out.
 */
function About({ hasUser }: { hasUser: boolean }): ReactNode {
  const t = useTranslate();
  // Counts the offers that are true. Three of the four, say all but welcome, make 3 > 2 and move
  // the rows to their own page; with two they stand here directly. Links to the native app are not
  // counted.
  const isLong = Object.values(supportOffers()).filter(Boolean).length > 2;
  const logo = containerBridge().getMutableStaticFilePath("/img/shared/logo_en.png");
  return (
    <>
      <section className="section-card">
        <h2 className="section-title">{t("about.info", t("app.title"))}</h2>
        <ul className="list-rows">
          <LegalRows withHidden={!hasUser} />
          {isLong ? (
            <PageRow
              id="settingsFeedback"
              icon="help"
              title={t("settings.feedback")}
              path={hasUser ? "/settings/feedback" : "/about/feedback"}
              end={authMgr.isUpdateAvailable() && <UpdateMarker />}
            />
          ) : (
            <SupportRows />
          )}
          <PageRow icon="info" title={t("about.appinfo")} path="/about/app" />
        </ul>
      </section>
      {hasUser && (
        <section className="section-card">
          <ul className="list-rows">
            <SignOutRow />
          </ul>
        </section>
      )}
      {!App.getWhitelabelOption("disableAboutPageLogo") && <img className="app-logo" src={logo} alt="" />}
    </>
  );
}

interface PageRowProps {
  id?: string;
  icon: IconName;
  title: string;
  path: string;
  end?: ReactNode;
}

/**
 * A row that leads to another page of the app: the path serves as the href, while openInApp
 * handles the click.
 */
function PageRow({ id, icon, title, path, end }: PageRowProps): ReactNode {
  return (
    <ListRow
      start={<Icon name={icon} />}
      {...{ id, title, end }}
      className="open-internal"
      href={path}
      onClick={openInApp}
      withArrow
    />
  );
}
