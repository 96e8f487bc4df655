/*
 * Shows a plugin block without an installation id, which ends in the message for a missing id, and
 * an embedded image from the app's own origin.
 */
import { StoredContent } from "../../rich-text/StoredContent";

export const title = "Content: plugin and embedded page";

/** There is no server here that has plugins. */
const stored = `<plugin-block widget-title="Nothing chosen yet" on-card="true"></plugin-block>
  <embedded-block url="${location.origin}/img/app-icon-192.png" height="200" height-mobile="200"
    widget-title="A page from outside" on-card="true"></embedded-block>`;

export default function Plugins() {
  return <StoredContent html={stored} />;
}
