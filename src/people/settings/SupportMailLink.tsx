/** "Send feedback": a mail to the support that already tells about the app and the device. */
import type { ReactNode } from "react";
import { buildSupportMailBody } from "../../content/support/buildSupportMailBody";
import { useSupportInfo } from "../../content/support/useSupportInfo";
import { useTranslate } from "../../core/adapters/i18n";
import { Icon } from "../../ui-kit/icons/Icon";
import { ListRow } from "../../ui-kit/layout/ListRow";
import { openLink } from "../../ui-kit/links/openLink";

export function SupportMailLink(): ReactNode {
  const t = useTranslate();
  const info = useSupportInfo();
  const address = t("support.mailto");
  // Mail apps on Android take a plain "+" for a blank.
  const to = info.platform === "android" ? address.replace("+", "%2B") : address;
  const subject = encodeURIComponent(t("about.feedback.subject", t("app.title")));
  const body = encodeURIComponent(buildSupportMailBody(info));
  return (
    <ListRow
      start={<Icon name="mail" />}
      title={t("about.feedback")}
      href={`mailto:${to}?subject=${subject}&body=${body}`}
      opensWindow
      onClick={(event) => void openLink({}, event)}
    />
  );
}
