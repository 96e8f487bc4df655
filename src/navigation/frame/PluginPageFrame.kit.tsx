/*
 * Shows the frame with 20 numbered lines in a box lower than its content, so that it scrolls. A
 * pull waits 1.5 seconds before the list grows.
 */
import { useState } from "react";
import { PluginPageFrame } from "./PluginPageFrame";

export const title = "Page frame";

/** On a touch device, the list can be pulled down. */
export default function PageFrame() {
  const [count, setCount] = useState(20);
  const reload = async () => {
    await new Promise((resolve) => {
      setTimeout(resolve, 1500);
    });
    // Numbers count down, so going from 20 to 21 puts the new line on top.
    setCount(count + 1);
  };
  return (
    <div css={{ maxWidth: 390, height: 320, "& > div": { height: "100%", overflow: "auto" } }}>
      <PluginPageFrame pluginId="kit" scrolling onPullToRefresh={reload}>
        {Array.from({ length: count }, (_, index) => (
          <p key={index} css={{ padding: "8px 20px" }}>
            {count - index}
          </p>
        ))}
      </PluginPageFrame>
    </div>
  );
}
