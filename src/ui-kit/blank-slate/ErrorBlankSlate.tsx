/** Stands where content could not be loaded, and offers the way on. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import "./blank-slate.css";
import { PublicLoginButton } from "./PublicLoginButton";

export interface ErrorBlankSlateProps {
  errorMessage?: string;
  /** Without it there is no button to reload. */
  onReloadClick?: () => unknown;
}

export function ErrorBlankSlate({ errorMessage, onReloadClick }: ErrorBlankSlateProps): ReactNode {
  const t = useTranslate();
  return (
    <div className="blank-slate with-error">
      <p>{errorMessage ?? t("feed.error")}</p>
      {App.isPublic ? (
        <>
          <p>{t("feed.error.public")}</p>
          <PublicLoginButton text={t("feed.public.login.button")} />
        </>
      ) : (
        onReloadClick && (
          <button type="button" className="positive" onClick={() => void onReloadClick()}>
            {t("feed.error.reload")}
          </button>
        )
      )}
    </div>
  );
}
