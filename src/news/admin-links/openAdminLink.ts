/** What a press on an admin link does. */
import { copy } from "../../core/common/objects";
import { ActivityTracker, type UsageEvent } from "../../core/reporting/ActivityTracker";
import type { AdminLinkOptions } from "./AdminLinkOptions";
import { openEditor } from "./openEditor";

/**
 * The event is optional because `chooseChannel` opens the editor from a timeout or directly, with
 * no press to cancel.
 */
export function openAdminLink(options: AdminLinkOptions, event?: Pick<Event, "preventDefault"> | null): void {
  event?.preventDefault();
  const { trackingEvent, trackingData } = options;
  if (trackingEvent && trackingData) {
    // Tracking needs both name and data. `type` comes last, so it overrides one in the data.
    sendTrackingEvent({ trackingEvent, trackingData: { ...trackingData, type: "navigation" } });
  }
  // Nobody waits for the editor; the press is done once opening has begun.
  void openEditor(options);
}

export function sendTrackingEvent({ trackingEvent, trackingData }: AdminLinkOptions): void {
  if (trackingEvent) ActivityTracker.trackActivity(trackingEvent as UsageEvent, copy(trackingData));
}
