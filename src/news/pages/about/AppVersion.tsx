/** The app's version, with everything the support may ask for at one press. */
import type { ReactNode } from "react";
import { useI18nAdapter, useTranslate } from "../../../core/adapters/i18n";
import { App } from "../../../core/config/App";
import { authMgr } from "../../../core/session/authMgr";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { Growl } from "../../../ui-kit/growl/Growl";
import { ListRow } from "../../../ui-kit/layout/ListRow";
import { buildSupportMailBody } from "./buildSupportMailBody";
import { CopyButton } from "./CopyButton";

export function AppVersion(): ReactNode {
  const t = useTranslate();
  const { locale: clientLocale, contentLocale } = useI18nAdapter();
  const details = buildSupportMailBody({
    version: App.version,
    slug: App.branchSlug,
    platform: App.platform ?? "web",
    osVersion: App.osVersion,
    device: App.deviceInfo?.model,
    userAgent: navigator.userAgent,
    user: authMgr.getUser(),
    locale: contentLocale ?? clientLocale,
    clientLocale,
  });
  return (
    <ListRow
      className="item app-version"
      title={t("version.number", App.version)}
      end={
        <CopyButton
          text={details.trim()}
          onSuccess={() => new Growl(t("version.copied-to-clipboard"), { type: "success" })}
          onError={defaultOnError}
        />
      }
    />
  );
}
