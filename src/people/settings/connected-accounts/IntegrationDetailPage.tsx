/** One account at an outside service, on phones. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import type { ConnectedAccount } from "../../../core/api/records";
import type { NavigationData } from "../../../core/page/Page";
import { disconnectAccount, useIntegration } from "../../../core/integrations/useIntegrations";
import { FramedPage } from "../../../navigation/frame/FramedPage";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { ListRow } from "../../../ui-kit/layout/ListRow";
import { connectAccount } from "../../../ui-kit/links/connectAccount";
import { useFailureNotice } from "../../../ui-kit/errors/useFailureNotice";
import { getIntegrationDisplayName } from "./services";

type Target = ConnectedAccount["target"];

/**
 * The page's data says which account is meant. Title and content both get the target through
 * `subjectOf`, so they cannot speak of different accounts.
 */
export class IntegrationDetailPage extends FramedPage {
  protected override classNames = "settings user-settings";
  protected override contentClassNames = "page-column";

  constructor() {
    super("settings-integration", "settings.account.connected-accounts.headline");
  }

  /**
   * A target without a known name gives an empty string, which `||` passes over in favour of the
   * general headline from the constructor.
   */
  override get title(): string {
    return getIntegrationDisplayName(this.subjectOf(this.data)) || super.title;
  }

  /**
   * The cast checks nothing at run time. An unknown target gets as far as the name lookup, which
   * answers with an empty string.
   */
  protected override subjectOf({ integrationTarget }: NavigationData): Target {
    return integrationTarget as Target;
  }

  protected render(): ReactNode {
    return <AccountDetail target={this.subjectOf(this.data)} />;
  }
}

const text = "settings.account.connected-accounts.detail";

function AccountDetail({ target }: { target: Target }): ReactNode {
  const t = useTranslate();
  const [isBusy, setBusy] = useState(false);
  const { data: account, isError } = useIntegration(target);
  useFailureNotice(isError && t(`${text}.fetch.error`));
  // Undefined while the account is still loading as well as when it is not connected.
  const credentials = account?.credentials;

  // The credentials of the current render decide the direction. Nothing here changes them: label
  // and email follow when `useIntegration` delivers a new record.
  const toggle = async () => {
    setBusy(true);
    // A failed disconnection is caught within this statement, so the line after it still ends the
    // busy state.
    if (!credentials) await connectAccount(target, getIntegrationDisplayName(target));
    else await disconnectAccount(target).catch(() => defaultOnError(t(`${text}.logout.error`)));
    setBusy(false);
  };
  // After a failed fetch the button is left out, because it is not known whether it would have to
  // sign in or out.
  return (
    <section className="section-card">
      <h2 className="section-title">{t(`${text}.account.settings.headline`)}</h2>
      {credentials && (
        <ul className="list-rows">
          <ListRow title={t(`${text}.account.settings.email.label`)} text={credentials.accountId} />
        </ul>
      )}
      {!isError && (
        <div className="form-buttons">
          <button
            type="button"
            className={credentials ? "button" : "positive"}
            aria-busy={isBusy}
            disabled={isBusy}
            onClick={() => void toggle()}
          >
            {t(`${text}.sign-${credentials ? "out" : "in"}.button.label`)}
          </button>
        </div>
      )}
    </section>
  );
}
