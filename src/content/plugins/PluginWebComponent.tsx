/** The custom element of a plugin. Its script, code from the tenant's own record, is loaded with the first one. */
import { createElement, type ReactNode, useEffect } from "react";
import type { Id, PluginRecord } from "../../core/api/records";
import { loadScript } from "../../core/common/loadScript";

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

/** Runs each bundle once. One that could not be loaded is tried again with the next element. */
async function loadBundle(pluginId: string, address: string): Promise<void> {
  try {
    await loadScript(trustedAddress(address));
  } catch (error) {
    const message = `Loading the bundle of the plugin with pluginID ${pluginId} failed. Bundle: "${address}"`;
    throw new Error(`${message}\nError:${String(error)}`, { cause: error });
  }
}

/** Only encrypted addresses and the app's own origin are trusted with running code. */
function trustedAddress(address: string): string {
  const { protocol, origin, href } = new URL(address, window.location.href);
  if (protocol !== "https:" && origin !== window.location.origin) throw new Error("Insecure address");
  return href;
}
