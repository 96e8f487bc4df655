/** The id of the element that names a card to screen readers: its title or, where it has none, its author. */
import { createContext } from "react";

export const CardTitleId = createContext<string | undefined>(undefined);
