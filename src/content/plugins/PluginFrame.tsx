/** The page of a plugin within the app, with which it can talk. */
import { type ReactNode, type RefObject, useEffect, useLayoutEffect, useRef, useState } from "react";
import { OutsideFrame, type OutsideFrameProps } from "./OutsideFrame";
import { PluginCommunicator } from "./PluginCommunicator";
import { PluginUtil } from "./PluginUtil";

export interface PluginFrameProps extends Omit<OutsideFrameProps, "sandbox" | "allow" | "ref"> {
  pluginId: string;
  ref?: RefObject<HTMLIFrameElement | null>;
}

export function PluginFrame({ pluginId, ref, ...props }: PluginFrameProps): ReactNode {
  const ownRef = useRef<HTMLIFrameElement>(null);
  const frame = ref ?? ownRef;
  const [sandbox] = useState(() =>
    PluginUtil.getSupportedSandboxParams(pluginId, document.createElement("iframe")),
  );
  // A page greets the app as soon as it is there: what answers it has to be there before.
  const [communicator, setCommunicator] = useState<PluginCommunicator>();
  useEffect(() => {
    const created = new PluginCommunicator();
    let isGone = false;
    void created.isReady.then(() => isGone || setCommunicator(created));
    return () => {
      isGone = true;
      void created.dispose();
    };
  }, []);
  useLayoutEffect(() => {
    if (frame.current) void communicator?.start(frame.current);
  }, [communicator, frame]);
  if (!communicator) return <div style={{ height: props.height }} />;
  return (
    <OutsideFrame
      {...props}
      ref={frame}
      sandbox={sandbox}
      allow={PluginUtil.getPluginFramePermissions(pluginId)}
    />
  );
}
