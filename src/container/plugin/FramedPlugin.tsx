/** A plugin that fills its page. */
import { type ReactNode, useState } from "react";
import { PluginFrame, type PluginFrameProps } from "../../content/plugins/PluginFrame";
import { LoaderSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import "./framed-plugin.css";

/**
 * Shows a spinner until the plugin's frame has loaded. isLoaded never goes back to false, so a new
 * address needs a new key, as PluginPage gives it, to bring the spinner back.
 */
export function FramedPlugin(props: PluginFrameProps): ReactNode {
  const [isLoaded, setLoaded] = useState(false);
  return (
    <div className="framed-plugin">
      {!isLoaded && <LoaderSpinner />}
      <PluginFrame {...props} height="100%" loading="eager" onLoad={() => setLoaded(true)} />
    </div>
  );
}
