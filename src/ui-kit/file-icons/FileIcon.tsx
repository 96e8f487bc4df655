/** The drawing that stands for a kind of file. */
import type { ReactNode } from "react";

export interface FileIconProps {
  /** File extension without the dot. */
  type?: string;
  className?: string;
}

export function FileIcon(_props: FileIconProps): ReactNode {
  return null;
}
