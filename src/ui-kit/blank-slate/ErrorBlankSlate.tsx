/** Stands where content could not be loaded, and offers the way on. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { tokens } from "../theme/tokens";
import { PublicLoginButton } from "./PublicLoginButton";

export interface ErrorBlankSlateProps {
  errorMessage?: string;
  /** Without it there is no button to reload. */
  onReloadClick?: () => unknown;
}

export function ErrorBlankSlate({ errorMessage, onReloadClick }: ErrorBlankSlateProps): ReactNode {
  const t = useTranslate();
  return (
    <div className="blank-slate" css={look}>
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

const look = {
  display: "flex",
  flexDirection: "column",
  alignItems: "center",
  padding: `${tokens.space[5]} ${tokens.space[4]}`,
  textAlign: "center",
  p: { maxWidth: 440, margin: "20px 0", fontSize: 16, lineHeight: "19px", textWrap: "balance" },
  button: { width: "100%", maxWidth: 300, margin: "10px 0 0" },
} as const;
