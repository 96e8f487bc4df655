/** Holds the place of a content screen whose records are on their way. */
import type { ReactNode } from "react";
import { LoaderSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { PluginPageFrame } from "../frame/PluginPageFrame";

export interface RouteLoaderProps {
  pluginId: string;
  /** The outline of what comes, instead of a spinner. */
  children?: ReactNode;
}

export function RouteLoader({ pluginId, children = <LoaderSpinner /> }: RouteLoaderProps): ReactNode {
  return (
    <PluginPageFrame pluginId={pluginId} scrollerClassName="with-spinner">
      {children}
    </PluginPageFrame>
  );
}
