/** Where people find help, give feedback, and get the app. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { pages } from "../../core/page/pages";
import { openPage } from "../../ui-kit/lazy/openPage";
import { authMgr } from "../../core/session/authMgr";
import { Icon } from "../../ui-kit/icons/Icon";
import { ListRow } from "../../ui-kit/layout/ListRow";
import { openInApp } from "../../navigation/links/openInApp";
import { AppLinkRows } from "./AppLinkRows";
import { openOutside } from "../../ui-kit/links/openOutside";
import { SupportMailLink } from "./SupportMailLink";

/**
 * Settings counts the true values of this object to choose between rows and a separate page, so a
 * further field here also shifts that choice.
 */
export interface SupportOffers {
  recommending: boolean;
  mail: boolean;
  helpdesk: boolean;
  welcome: boolean;
}

export function supportOffers(): SupportOffers {
  // Without a branch config, or with one that has no tutorialParts, the defaults apply and welcome
  // comes out false. It needs both an active tutorial and at least one part: true with [] is still
  // false.
  const { tutorialActive, tutorialParts = [] } = authMgr.getBranchConfig() ?? {};
  // The first three options are named for disabling, hence the negation: an option that is not set
  // leaves the offer in place.
  return {
    recommending: !App.getWhitelabelOption("disableRecommend"),
    mail: !App.getWhitelabelOption("disableSupportEmail"),
    helpdesk: !App.getWhitelabelOption("disableSupportPage"),
    welcome: tutorialActive === true && tutorialParts.length > 0,
  };
}

/**
 * Returns bare rows without a list around them; the caller supplies the ul, as the feedback page
 * and About do.
 */
export function SupportRows(): ReactNode {
  const t = useTranslate();
  // An offer is not yet a row: recommending also requires a user here, because the offers
  // themselves do not look at who is signed in.
  const { recommending, mail, helpdesk, welcome } = supportOffers();
  return (
    <>
      <AppLinkRows />
      {helpdesk && (
        <ListRow
          className="open-native"
          start={<Icon name="help" />}
          title={t("support.helpdesk")}
          href={t("support.link")}
          opensWindow
          onClick={openOutside}
        />
      )}
      {recommending && authMgr.getUser() && (
        <ListRow
          className="open-internal"
          start={<Icon name="paperplane" />}
          title={t("about.recommend")}
          href="/about/recommend"
          onClick={openInApp}
          withArrow
        />
      )}
      {mail && <SupportMailLink />}
      {welcome && (
        <ListRow
          start={<Icon name="happy" />}
          title={t("about.welcome")}
          // Options, even empty ones, show it to those who have seen it.
          onClick={() => void openPage(pages().welcome, {})}
        />
      )}
    </>
  );
}
