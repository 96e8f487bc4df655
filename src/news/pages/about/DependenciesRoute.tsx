/** Thanks to the libraries in the app, with their licences. */
import { type ReactNode, useEffect, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { PluginPageFrame } from "../../../navigation/frame/PluginPageFrame";
import { WayBack } from "../../../navigation/frame/WayBack";
import { LoaderSpinner } from "../../../ui-kit/spinner/LoaderSpinner";
import { ContentPageHeader } from "../../../navigation/page-host/ContentPageHeader";
import { usePageDescription } from "../../../navigation/page-host/usePageDescription";
import { DependencyRow } from "./DependencyRow";
import { type Dependency, fetchDependencies } from "./fetchDependencies";
import "../../../ui-kit/layout/layout.css";
import "./about.css";

/**
 * Lists the libraries that fetchDependencies reads, each as a DependencyRow. useDependencies
 * starts the read when the page mounts and keeps the answer in local state, which decides what is
 * drawn: undefined shows the spinner, an empty list the note that nothing was found, and a filled
 * one the rows.
 */
export function DependenciesRoute(): ReactNode {
  const t = useTranslate();
  const dependencies = useDependencies();
  usePageDescription({ classes: ["settings"] });
  return (
    <>
      <ContentPageHeader title={t("about.dependencies")} />
      <PluginPageFrame pluginId="about-dependencies" scrollerClassName="page-column">
        <WayBack href="/about/app" title={t("about.appinfo")} />
        <div className="section-card">
          {!dependencies && <LoaderSpinner />}
          <p className="dependencies-info">{t("about.dependencies.info")}</p>
          {dependencies?.length === 0 && <p>{t("about.dependencies.missing")}</p>}
          {dependencies?.map((dependency) => (
            <DependencyRow key={dependency.name} {...dependency} />
          ))}
        </div>
      </PluginPageFrame>
    </>
  );
}

function useDependencies(): Dependency[] | undefined {
  const [dependencies, setDependencies] = useState<Dependency[]>();
  useEffect(() => {
    const call = new AbortController();
    fetchDependencies(call.signal).then(setDependencies, (error: unknown) => {
      // Leaving the page aborts the request, which then rejects. That is no failure to tell the
      // reader of, and there is no page left to update.
      if (call.signal.aborted) return;
      defaultOnError(error);
      // The empty list ends the spinner. It leads to the same note as a response that is not ok,
      // for which fetchDependencies answers an empty list too.
      setDependencies([]);
    });
    return () => call.abort();
  }, []);
  return dependencies;
}
