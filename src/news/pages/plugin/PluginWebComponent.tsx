/** The custom element of a plugin. Its script, code from the tenant's own record, is loaded with the first one. */
import { createElement, type ReactNode, useEffect } from "react";
import type { Id, PluginRecord } from "../../../core/api/records";

type WebComponentConfig = NonNullable<NonNullable<PluginRecord["webcomponentConfigs"]>["Client"]>;

export interface PluginWebComponentProps {
  config: WebComponentConfig;
  pluginId: string;
  installationId: Id;
  /** Which of the plugin's elements is shown. */
  scope: string;
  height?: string;
}

export function PluginWebComponent(props: PluginWebComponentProps): ReactNode {
  const { config, pluginId, installationId, scope, height } = props;
  const { bundleScript, tags, apiURL } = config;
  useEffect(() => {
    loadBundle(pluginId, bundleScript).catch(reportError);
  }, [pluginId, bundleScript]);
  const tag = tags[scope];
  if (!tag) return null;
  return createElement(tag, { "installation-id": installationId, "api-url": apiURL, style: { height } });
}

/** Only encrypted addresses and the app's own origin are trusted with running code. */
async function loadBundle(pluginId: string, address: string): Promise<void> {
  try {
    const { protocol, origin, href } = new URL(address, window.location.href);
    if (protocol !== "https:" && origin !== window.location.origin) throw new Error("Insecure address");
    await import(/* @vite-ignore */ href);
  } catch (error) {
    throw new Error(
      `Loading the bundle of the plugin with pluginID ${pluginId} failed. Bundle: "${address}"\nError:${String(error)}`,
      { cause: error },
    );
  }
}
