/** Of several folders side by side, at most one is open. */
import { useState } from "react";

export interface Opening {
  isOpen: boolean;
  setIsOpen: (isOpen: boolean) => void;
}

export function useOneOpen(): { openId?: string; openingOf: (id: string) => Opening } {
  const [openId, setOpenId] = useState<string>();
  return {
    openId,
    openingOf: (id) => ({
      isOpen: openId === id,
      // Closing comes late, when another one may be open already.
      setIsOpen: (isOpen) => setOpenId((current) => (isOpen ? id : current === id ? undefined : current)),
    }),
  };
}
