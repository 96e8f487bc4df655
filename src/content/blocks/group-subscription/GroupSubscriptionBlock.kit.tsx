/*
 * Shows the join button as drawn from stored HTML, where its attributes decide the look, and then
 * as the bare preview, once with its defaults and once with a long label on a colour of its own.
 */
import { StoredContent } from "../../rich-text/StoredContent";
import { GroupSubscriptionButtonPreview } from "./GroupSubscriptionButton";

export const title = "Content: joining a group";

const stored = `<group-subscription-block group-id="1" widget-title="Zavik choir" on-card="true"
  join-label="Sing with us"></group-subscription-block>`;

/** Nobody is signed in here. */
export default function GroupSubscriptions() {
  return (
    <>
      <StoredContent html={stored} />
      <br />
      <div className="kit-row">
        <GroupSubscriptionButtonPreview />
        <GroupSubscriptionButtonPreview
          joinLabel="Zur Interessengemeinschaft der Hobbygärtnerinnen"
          backgroundColor="#ffd54f"
        />
      </div>
    </>
  );
}
