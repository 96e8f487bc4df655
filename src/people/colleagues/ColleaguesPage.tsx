/** The colleagues of a menu entry, from A to Z. */
import type { ReactNode } from "react";
import type { Installation } from "../../core/api/records";
import { App } from "../../core/config/App";
import { razo } from "../../core/razo";
import NetworkMemberList from "../member-list/NetworkMemberList";
import { NetworkPage } from "../member-list/NetworkPage";
import "./Search";

export class ColleaguesPage extends NetworkPage {
  protected renderPeople({ id, targetActivationStates }: Installation): ReactNode {
    const withPendingUsers = targetActivationStates?.includes("pending") ? undefined : false;
    // Large screens have the search in the app's header.
    return <NetworkMemberList installationId={id} {...{ withPendingUsers }} withSearch={App.isMobile} />;
  }
}

razo.setModule("yq.ui.network", ColleaguesPage);
