/*
 * Mounts a Toolbar for a sample channel and prints the settings that it hands to save as JSON
 * below it. The toolbar is a DOM widget, so an effect builds it, appends it to the place that
 * React has drawn and disposes of it on unmounting.
 */
import { type ReactNode, useEffect, useRef, useState } from "react";
import type { Channel } from "../../core/api/records";
import type { ToolbarSettings } from "../toolbar/PostSettings";
import { Toolbar } from "../toolbar/Toolbar";

export const title = "Editor: all settings of a post";

const channel = {
  id: "channel",
  contentType: "articles",
  published: "2026-01-01T00:00:00Z",
  notificationChannelsAllowed: ["push", "email"],
  notificationChannelsDefault: ["push"],
  likingAllowed: true,
  highlightingAllowed: true,
} as Channel;

export default function AllSettings(): ReactNode {
  const place = useRef<HTMLDivElement>(null);
  const [saved, setSaved] = useState<ToolbarSettings>();
  useEffect(() => {
    const toolbar = new Toolbar();
    toolbar._clientMode = false;
    toolbar.update({ channel }, { save: (_options, settings) => setSaved(settings) });
    place.current?.append(toolbar.getWidget());
    return () => toolbar.dispose();
  }, []);
  return (
    <>
      <div ref={place} />
      {saved && <pre>{JSON.stringify(saved, null, 2)}</pre>}
    </>
  );
}
