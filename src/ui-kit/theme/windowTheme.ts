/** The theme that component code of this window is styled from. Empty until the kit's theme has been set up. */
import { ValueStore, createAdapterStore } from "../../core/adapters/adapterStore";
import type { KitTheme } from "./KitTheme";

export const themeStore = createAdapterStore<KitTheme | undefined>(
  "theme",
  () => new ValueStore<KitTheme | undefined>(undefined),
);
