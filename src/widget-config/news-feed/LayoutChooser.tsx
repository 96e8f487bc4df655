/*
 * Lets editors choose the layout of a news feed by picture. The choice is read from and written to
 * the form field `layout`, so the component needs a surrounding form.
 */
import type { ReactNode } from "react";
import type { NewsFeedConfigValues } from "../../content/widgets/news-feed/newsFeedConfigProps";
import { containerBridge } from "../../core/adapters/containerBridge";
import { useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { TileChooser } from "../../ui-kit/form-kit/TileChooser";
import { useConfigField } from "../../ui-kit/form-kit/useConfigField";

/**
 * The value is what the form stores, while the image is just a file name, and the two don't follow
 * each other: "standard" has the picture `feed-layout-big-first`.
 */
const layouts = [
  { value: "enhanced", title: "Enhanced", image: "feed-layout-big" },
  { value: "standard", title: "Standard", image: "feed-layout-big-first" },
  { value: "compact", title: "Compact", image: "feed-layout-small" },
] as const;

export function LayoutChooser(): ReactNode {
  const text = useConfigText();
  const { value, setValue } = useConfigField<NewsFeedConfigValues["layout"]>("layout");
  // Asks the bridge while rendering and not on import, when it might not be set up yet.
  const address = (name: string) => containerBridge().getMutableStaticFilePath(`/admin/img/${name}.svg`);
  return (
    <TileChooser
      aria-label={text("Layout")}
      items={layouts.map(({ value: layout, title, image }) => ({
        value: layout,
        title: text(title),
        image: address(image),
      }))}
      selected={value}
      onChange={setValue}
    />
  );
}
