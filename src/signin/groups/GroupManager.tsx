/**
 * "My groups": the page on which people join and leave groups. It also stands inside the sign-up, where it works with
 * a session that the app has not taken over yet.
 */
import type { SessionInfo } from "../../core/api/records";
import type { NavigationData, Page } from "../../core/page/Page";
import { razo } from "../../core/razo";

export class GroupManager implements Page {
  readonly id = "groupManager";
  widget: HTMLElement | null = null;
  /** The dialog of the page that it stands in. */
  dialog?: { recalcPos(): void };

  /** `isEmbedded`: the list alone, to stand inside another page. */
  getWidget(_isEmbedded = false): HTMLElement {
    this.widget ??= document.createElement("div");
    return this.widget;
  }

  /** Shows the groups of a session's user. The session stays what it is. */
  init(_session: SessionInfo, _options?: { skipDiscoverProcessing?: boolean }): void {}

  show(_data?: NavigationData & { filter?: Record<string, string> }): unknown {
    return undefined;
  }

  dispose(): void {
    this.widget?.remove();
    this.widget = null;
  }
}

export const groupManager = new GroupManager();

razo.setModule("yq.ui.groupManager", groupManager);
