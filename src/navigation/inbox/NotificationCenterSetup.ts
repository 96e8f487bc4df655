/** Whether there is a notification centre for the user, and what keeps it up to date while the app runs. */
export { isNotificationCenterEnabled } from "../../core/routes/personalPages";

export async function initializeNotifications(): Promise<void> {}
