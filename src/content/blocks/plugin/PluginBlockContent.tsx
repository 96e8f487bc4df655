/*
 * Loads the installation of a plugin and then the plugin itself, and shows it as a frame or as a
 * web component. The hook useInstalledPlugin holds the state: nothing yet, the loaded pair, or a
 * failure as readable text. PluginBlockContent goes through these in turn, with a note for a
 * failure and a spinner while waiting. In an editor a frame is static, and a web component is not
 * run at all.
 */
import { type ReactNode, useEffect, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { api } from "../../../core/api/api";
import { HttpError } from "../../../core/api/HttpError";
import type { Id, Installation, PluginRecord } from "../../../core/api/records";
import { i18n } from "../../../core/i18n/i18n";
import { InstallationsClient } from "../../../core/installations/InstallationsClient";
import { LoaderSpinner } from "../../../ui-kit/spinner/LoaderSpinner";
import { PluginFrame } from "../../plugins/PluginFrame";
import { PluginWebComponent } from "../../plugins/PluginWebComponent";
import { BOGUS_ATTRIBUTE } from "../base/EditorBlockConstants";
import "./plugin-block.css";
import { type readPlugin, shownHeight } from "./readPlugin";

type PluginBlockContentProps = ReturnType<typeof readPlugin> & { isEditor?: boolean };

/**
 * Both records are needed: the installation gives the id and the title, the plugin tells which
 * kind it is.
 */
interface InstalledPlugin {
  installation: Installation;
  plugin: PluginRecord;
}

export function PluginBlockContent(props: PluginBlockContentProps): ReactNode {
  const { installationId, disableInteraction, disableScrolling, isEditor } = props;
  const t = useTranslate();
  const { installed, failure } = useInstalledPlugin(installationId);
  const height = shownHeight(props);
  const note = { className: "plugin-block-note", [BOGUS_ATTRIBUTE]: "all" };
  // Compared with undefined because a failure may have an empty text; tested for truth, it would
  // leave the spinner turning forever.
  if (failure !== undefined) return <p {...note}>{failure}</p>;
  if (!installed) return <PluginPlace height={height} />;
  const { installation, plugin } = installed;
  // The key on the frame below ties it to the installation: another one gets a new frame instead
  // of reusing the old.
  if (!plugin.webcomponentPlugin) {
    return (
      <PluginFrame
        key={installation.id}
        pluginId={installation.pluginID}
        address={api.getPluginLink(installation, "frontend")}
        title={i18n.getContent(installation.config?.localization)?.title}
        height={height}
        isStatic={isEditor || disableInteraction}
        isScrollable={!disableScrolling}
      />
    );
  }
  // Comes before the configuration is looked at, so editors see the placeholder even where that is
  // missing.
  if (isEditor) return <p {...note}>{t("widgets.plugin.web-component.placeholder")}</p>;
  const config = plugin.webcomponentConfigs?.Client;
  if (!config) return <p {...note}>Configuration error, client webcomponentConfig is undefined.</p>;
  return (
    <PluginWebComponent
      config={config}
      scope="Client"
      installationId={installation.id}
      pluginId={plugin.id}
      height={height}
    />
  );
}

/** Until the plugin is there. */
export const PluginPlace = ({ height }: { height: string }): ReactNode => (
  <div className="plugin-block-loading" style={{ height }} {...{ [BOGUS_ATTRIBUTE]: "all" }}>
    <LoaderSpinner />
  </div>
);

/**
 * `id` says which installation the outcome belongs to, so that it can be told from the one asked
 * for now.
 */
interface Loaded {
  id?: Id;
  installed?: InstalledPlugin;
  failure?: string;
}

/** What has failed stays on screen until something else has been loaded. */
function useInstalledPlugin(id?: Id): Omit<Loaded, "id"> {
  const [loaded, setLoaded] = useState<Loaded>({});
  useEffect(() => {
    // Each run of the effect has its own flag. If the id changes from 7 to 8, a late answer for 7
    // finds its flag false and cannot overwrite that for 8.
    let isCurrent = true;
    loadInstalledPlugin(id).then(
      (installed) => isCurrent && setLoaded({ id, installed }),
      (error: unknown) => isCurrent && setLoaded({ id, failure: describeFailure(error, id) }),
    );
    return () => {
      isCurrent = false;
    };
  }, [id]);
  // A plugin is shown only for the id it was loaded for: after a change from 7 to 8, the spinner
  // replaces 7 at once.
  return { failure: loaded.failure, installed: loaded.id === id ? loaded.installed : undefined };
}

/**
 * The two requests cannot run side by side, since the plugin's id is only known from the
 * installation. A missing id is thrown, and so reaches the user by the same way as a failed
 * request.
 */
async function loadInstalledPlugin(id?: Id): Promise<InstalledPlugin> {
  if (!id) throw new Error("No installation id");
  const installation = await new InstallationsClient().getById(id);
  return { installation, plugin: await api.getPluginType(installation.pluginID) };
}

function describeFailure(error: unknown, installationId?: Id): string {
  const key = "widgets.plugin.error.installation-id";
  // Asked first, so the English text thrown by loadInstalledPlugin for this case is not shown.
  if (!installationId) return i18n.get(`${key}.missing`);
  if (error instanceof HttpError) return i18n.get(`${key}.id-unavailable`);
  // Anything can be thrown, even undefined; without a message the text is empty, which still
  // counts as a failure.
  return (error as Partial<Error> | undefined)?.message ?? "";
}
