/** "Send feedback": a mail to the support that already tells about the app and the device. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { openLink } from "../../ui-kit/links/openLink";
import { buildSupportMailBody, type SupportMailInfo } from "../../content/support/buildSupportMailBody";

export function SupportMailLink(info: SupportMailInfo): ReactNode {
  const t = useTranslate();
  const address = t("support.mailto");
  // Mail apps on Android take a plain "+" for a blank.
  const to = info.platform === "android" ? address.replace("+", "%2B") : address;
  const subject = encodeURIComponent(t("about.feedback.subject", t("app.title")));
  const body = encodeURIComponent(buildSupportMailBody(info));
  return (
    <a
      className="item with-arrow clickable"
      href={`mailto:${to}?subject=${subject}&body=${body}`}
      target="_blank"
      rel="noopener noreferrer"
      onClick={(event) => void openLink({}, event)}
    >
      {t("about.feedback")}
    </a>
  );
}
