/** The launchpad for pages that are built by hand. */
import { renderToFragment } from "../../ui-kit/dom/renderToFragment";
import { AppProviders } from "../../ui-kit/page/AppProviders";
import { Launchpad, type LaunchpadProps } from "./Launchpad";

export function createLaunchpad(properties: LaunchpadProps): DocumentFragment {
  return renderToFragment(
    <AppProviders>
      <Launchpad {...properties} />
    </AppProviders>,
  );
}
