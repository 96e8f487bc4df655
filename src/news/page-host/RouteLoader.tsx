/** Holds the place of a content screen whose records are on their way. */
import type { ReactNode } from "react";
import { PluginPageFrame } from "../../navigation/frame/PluginPageFrame";
import { LoaderSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { NewsSkeleton } from "./NewsSkeleton";

export function RouteLoader({ pluginId }: { pluginId: string }): ReactNode {
  return (
    <PluginPageFrame pluginId={pluginId}>
      {pluginId === "news" ? <NewsSkeleton /> : <LoaderSpinner />}
    </PluginPageFrame>
  );
}
