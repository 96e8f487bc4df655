/** One pair of events for every way in which the app is put away and taken up again: tab or native shell. */

type Callback = () => unknown;

class PauseResumeManager {
  subscribeToResume(callback: Callback): string {
    return this.subscribe("resume", callback);
  }
  subscribeToPause(callback: Callback): string {
    return this.subscribe("pause", callback);
  }
  subscribe(_kind: "pause" | "resume", _callback: Callback): string {
    return "";
  }
  /** False when there is no such subscription. */
  unsubscribe(_id: string): boolean {
    return false;
  }
}

export const PauseResumeMgr = new PauseResumeManager();
