/*
 * Renders one of two selects, decided by `native`: a plain select element in the look of
 * `nativeLook`, or `RichSelect`. The flag is split from the other properties first, so neither of
 * the two receives it.
 */
import { css } from "@emotion/react";
import type { ReactNode, SelectHTMLAttributes } from "react";
import { RichSelect, type RichSelectProps } from "./SelectBase";

export type NativeSelectProps<Option> =
  | (SelectHTMLAttributes<HTMLSelectElement> & { native?: true })
  | (RichSelectProps<Option> & { native: false });

/** The browser's own select or, with `native` false, the kit's. */
export function NativeSelect<Option>({ native, ...props }: NativeSelectProps<Option>): ReactNode {
  // Only an explicit `false` leads here; leaving `native` out gives the browser's select.
  if (native === false) return <RichSelect {...(props as RichSelectProps<Option>)} />;
  return <select css={nativeLook} {...(props as SelectHTMLAttributes<HTMLSelectElement>)} />;
}

/**
 * `appearance: none` takes the browser's arrow away, so the background draws one. It is 6px wide
 * and ends 9px from the right; the 24px of padding keep the text off it.
 */
const nativeLook = css`
  width: auto;
  height: 27px;
  min-height: 0;
  padding: 0 24px 0 8px;
  border: 1px solid #ddd;
  font: inherit;
  background: #fafafa
    url("data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' width='6' height='6'%3E%3Cpath d='M0 0h6L3 6z'/%3E%3C/svg%3E")
    no-repeat right 9px center;
  appearance: none;
`;
