/** Puts a text on the clipboard. */
import type { ReactNode } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { copyText } from "../../../ui-kit/dom/copyText";
import "./about.css";

/**
 * Draws a button that hands its text to copyText and tells the caller by callback how it went. It
 * shows no outcome of its own.
 */
export interface CopyButtonProps {
  text: string;
  onSuccess?: () => unknown;
  onError?: (error: unknown) => unknown;
}

export function CopyButton({ text, onSuccess, onError }: CopyButtonProps): ReactNode {
  const t = useTranslate();
  const copy = async () => {
    try {
      await copyText(text);
      // This runs within the try, so an exception thrown by onSuccess reaches onError as well.
      onSuccess?.();
    } catch (error) {
      // Without onError the failure ends here, which is why the click can drop the promise.
      onError?.(error);
    }
  };
  return (
    <button
      type="button"
      aria-label={t("version.copy")}
      title={t("version.copy")}
      data-testid="copyButton"
      data-clipboard-text={text}
      className="copy-button"
      onClick={() => void copy()}
    >
      <svg viewBox="0 0 20 20" aria-hidden="true">
        <path d="M7.5 5.5v-2a1 1 0 0 1 1-1h8a1 1 0 0 1 1 1v8a1 1 0 0 1-1 1h-2M3.5 7.5h8a1 1 0 0 1 1 1v8a1 1 0 0 1-1 1h-8a1 1 0 0 1-1-1v-8a1 1 0 0 1 1-1Z" />
      </svg>
    </button>
  );
}
