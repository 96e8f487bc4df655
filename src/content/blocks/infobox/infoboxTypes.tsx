/** The kinds of infoboxes, each with its colour and sign. */
import type { ReactNode, SVGProps } from "react";

/**
 * The order is that of the radios in the form. InfoboxType follows from this list, so a new entry
 * fails to compile until it has a colour and a drawing.
 */
export const INFOBOX_TYPES = ["info", "warning", "idea"] as const;
export type InfoboxType = (typeof INFOBOX_TYPES)[number];

export const infoboxColors: Record<InfoboxType, string> = {
  info: "#42a5f5",
  warning: "#f9667d",
  idea: "#ffdc00",
};

/**
 * The comparison is exact: "Info" and undefined both give "info".
 */
export const normalizeInfoboxType = (type?: string): InfoboxType =>
  INFOBOX_TYPES.find((known) => known === type) ?? "info";

const drawings: Record<InfoboxType, ReactNode> = {
  info: (
    <>
      <circle cx="12" cy="12" r="9" />
      <path d="M12 11v5.5M12 7.5v.1" />
    </>
  ),
  warning: <path d="M12 3.5 2.8 19.5h18.4zM12 10v4.5M12 17v.1" />,
  idea: <path d="M9 17.5a6.5 6.5 0 1 1 6 0V19H9zM10 21.5h4" />,
};

export interface InfoboxIconProps extends SVGProps<SVGSVGElement> {
  type: InfoboxType;
}

/**
 * `rest` is spread last, so a caller may replace the size or stroke as well as add a role or
 * class.
 */
export function InfoboxIcon({ type, ...rest }: InfoboxIconProps): ReactNode {
  return (
    <svg
      viewBox="0 0 24 24"
      width="24"
      height="24"
      fill="none"
      stroke="currentcolor"
      strokeWidth="1.8"
      strokeLinecap="round"
      strokeLinejoin="round"
      {...rest}
    >
      {drawings[type]}
    </svg>
  );
}
