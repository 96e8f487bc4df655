/*
 * Draws the two buttons that end a configuration form. OK is a plain submit button without a
 * handler, so the footer must stand inside the form it sends. While isBusy is set OK is disabled,
 * but Cancel still works.
 */
import type { ReactNode } from "react";
import { useConfigText } from "../ConfigI18nProvider";
import { BaseActionButton, BaseConfigFooter } from "../WidgetConfigLayout";

export interface ConfigFormFooterProps {
  onCancel: () => void;
  /** Something is under way that the values depend on. */
  isBusy?: boolean;
}

export function ConfigFormFooter({ onCancel, isBusy }: ConfigFormFooterProps): ReactNode {
  const text = useConfigText();
  return (
    <BaseConfigFooter>
      <BaseActionButton type="button" onClick={onCancel}>
        {text("Cancel")}
      </BaseActionButton>
      <BaseActionButton type="submit" primary disabled={isBusy}>
        {text("OK")}
      </BaseActionButton>
    </BaseConfigFooter>
  );
}
