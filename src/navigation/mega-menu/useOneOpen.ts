/** Of several folders side by side, at most one is open. */
import { useState } from "react";

export interface Opening {
  isOpen: boolean;
  /** The keyboard has opened the folder and goes on to its first entry. */
  takesFocus: boolean;
  open: (takesFocus?: boolean) => void;
  close: () => void;
}

export function useOneOpen(): { openId?: string; openingOf: (id: string) => Opening } {
  const [opened, setOpened] = useState<{ id: string; takesFocus: boolean }>();
  return {
    openId: opened?.id,
    openingOf: (id) => ({
      isOpen: opened?.id === id,
      takesFocus: opened?.id === id && opened.takesFocus,
      open: (takesFocus = false) => setOpened({ id, takesFocus }),
      // It may come late, when another one is open already.
      close: () => setOpened((current) => (current?.id === id ? undefined : current)),
    }),
  };
}
