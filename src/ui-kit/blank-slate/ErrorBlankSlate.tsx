/** Stands where content could not be loaded, and offers the way on. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import "./blank-slate.css";
import { PublicLoginButton } from "./PublicLoginButton";

export interface ErrorBlankSlateProps {
  errorMessage?: string;
  /** Without it there is no button to reload. Until the answered promise settles the button shows that it works. */
  onReloadClick?: () => unknown;
}

export function ErrorBlankSlate({ errorMessage, onReloadClick }: ErrorBlankSlateProps): ReactNode {
  const t = useTranslate();
  const [isLoading, setLoading] = useState(false);
  const reload = async () => {
    if (isLoading) return;
    setLoading(true);
    try {
      await onReloadClick?.();
    } finally {
      setLoading(false);
    }
  };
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
          <button type="button" className="positive" aria-busy={isLoading} onClick={() => void reload()}>
            {t("feed.error.reload")}
          </button>
        )
      )}
    </div>
  );
}
