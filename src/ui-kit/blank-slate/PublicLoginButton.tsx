/** Leads visitors of the public area to the sign-in. */
import type { ReactNode } from "react";
import { onClickPublicAreaLoginHint } from "../links/publicLogin";

export interface PublicLoginButtonProps {
  text: string;
  /**
   * Replaces the default class instead of being added to it.
   */
  buttonClass?: string;
}

/**
 * The handler gets the browser's own event, not React's wrapper, and its result is not awaited.
 */
export function PublicLoginButton({ text, buttonClass = "positive" }: PublicLoginButtonProps): ReactNode {
  return (
    <button
      type="button"
      className={buttonClass}
      onClick={(event) => void onClickPublicAreaLoginHint(event.nativeEvent)}
    >
      {text}
    </button>
  );
}
