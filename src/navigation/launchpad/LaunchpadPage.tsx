/** The launchpad as a page of its own, as phones show it. */
import { type ReactNode, useEffect, useState } from "react";
import type { LaunchpadApp } from "../../core/api/records";
import type { HeaderOptions } from "../../ui-kit/header/HeaderOptions";
import { LoaderSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { FramedPage } from "../frame/FramedPage";
import { navigationButtons } from "../frame/headerButtons";
import { Launchpad } from "./Launchpad";
import { LAUNCHPAD_ID } from "./launchpadAddress";
import { fetchLaunchpadApps } from "./launchpadApps";

class LaunchpadPage extends FramedPage {
  protected override contentClassNames = "no-bottom-padding";

  constructor() {
    super(LAUNCHPAD_ID, "launchpad.title");
  }

  protected override opensAsOverlay(): boolean {
    return false;
  }

  protected override get headerOptions(): HeaderOptions {
    return { buttons: navigationButtons(false) };
  }

  protected render(): ReactNode {
    // The apps are state of this component and not of the page object, which lives as long as the
    // module. Each mount therefore fetches them again.
    return <LaunchpadApps />;
  }
}

function LaunchpadApps(): ReactNode {
  // Undefined means that the request is still running. A failed request yields an empty list, so
  // the spinner goes away in that case too.
  const [apps, setApps] = useState<LaunchpadApp[]>();
  // `void` keeps the promise from being returned, as React takes an effect's return value for its
  // cleanup function.
  useEffect(() => void fetchLaunchpadApps().then(setApps), []);
  return (
    <div className="launchpad-wrapper">
      {apps ? <Launchpad apps={apps} visibility="mobile" /> : <LoaderSpinner />}
    </div>
  );
}

export const launchpadPage = new LaunchpadPage();
export default launchpadPage;
