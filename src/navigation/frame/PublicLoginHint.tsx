/** Tells visitors of the public area what signing in gives them, above the page's content on phones. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { PublicLoginButton } from "../../ui-kit/blank-slate/PublicLoginButton";
import "./public-login-hint.css";

export function PublicLoginHint(): ReactNode {
  const t = useTranslate();
  if (!App.isMobile || !App.isPublic) return null;
  return (
    <div className="public-login-hint">
      <p className="description">{t("feed.public.login", t("app.title"))}</p>
      <PublicLoginButton text={t("feed.public.login.button")} />
    </div>
  );
}
