/*
 * Demonstrates the page frame in a fixed box, filled with numbered rows. The feed type is held
 * here and handed down through context together with its setter, and the reload handler adds one
 * row after a delay of 1.5 seconds.
 */
import { useState } from "react";
import { type FeedType, FeedTypeContext } from "./FeedTypeContext";
import { PluginPageFrame } from "./PluginPageFrame";

export const title = "Page frame";

/** On a touch device, the list can be pulled down. */
export default function PageFrame() {
  const [feedType, setFeedType] = useState<FeedType>("dashboard");
  const [count, setCount] = useState(20);
  const reload = async () => {
    await new Promise((resolve) => {
      setTimeout(resolve, 1500);
    });
    // Rows count down from the top, so the added one comes first: 20 becomes 21.
    setCount(count + 1);
  };
  return (
    <div css={{ maxWidth: 390, height: 320, "& > div": { height: "100%", overflow: "auto" } }}>
      <FeedTypeContext value={{ feedType, setFeedType }}>
        <PluginPageFrame pluginId="kit" showFeedTypeSwitch onPullToRefresh={reload}>
          {Array.from({ length: count }, (_, index) => (
            <p key={index} css={{ padding: "8px 20px" }}>
              {count - index}
            </p>
          ))}
        </PluginPageFrame>
      </FeedTypeContext>
    </div>
  );
}
