/** The page of a plugin within the app, with which it can talk. */
import { type ReactNode, type RefObject, useEffect, useRef, useState } from "react";
import { OutsideFrame, type OutsideFrameProps } from "./OutsideFrame";
import { PluginCommunicator } from "./PluginCommunicator";
import { PluginUtil } from "./PluginUtil";

export interface PluginFrameProps extends Omit<OutsideFrameProps, "sandbox" | "allow" | "ref"> {
  pluginId: string;
  ref?: RefObject<HTMLIFrameElement | null>;
}

export function PluginFrame({ pluginId, address, ref, ...props }: PluginFrameProps): ReactNode {
  const ownRef = useRef<HTMLIFrameElement>(null);
  const frame = ref ?? ownRef;
  const [sandbox] = useState(() =>
    PluginUtil.getSupportedSandboxParams(pluginId, document.createElement("iframe")),
  );
  // A page greets the app as soon as it is there.
  const [isListening, setListening] = useState(false);
  useEffect(() => {
    if (!frame.current) return undefined;
    const communicator = new PluginCommunicator();
    let isGone = false;
    void communicator.start(frame.current).then(() => isGone || setListening(true));
    return () => {
      isGone = true;
      void communicator.dispose();
    };
  }, [frame]);
  return (
    <OutsideFrame
      {...props}
      ref={frame}
      address={isListening ? address : undefined}
      sandbox={sandbox}
      allow={PluginUtil.getPluginFramePermissions(pluginId)}
    />
  );
}
