/** The theme that component code of this window is styled from. Empty until the kit's theme has been set up. */
import { ValueStore, createAdapterStore } from "./adapterStore";

type KitTheme = import("../../ui-kit/theme/KitTheme").KitTheme;

export const themeStore = createAdapterStore<KitTheme | undefined>(
  "theme",
  () => new ValueStore<KitTheme | undefined>(undefined),
);
