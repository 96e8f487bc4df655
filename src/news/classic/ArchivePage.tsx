/** The older posts of a channel on phones that keep the older navigation. */
import type { ReactNode } from "react";
import { App } from "../../core/config/App";
import type { NavigationData } from "../../core/page/Page";
import { razo } from "../../core/razo";
import type { RouteContextValue } from "../../navigation/page-host/RouteContext";
import { ChannelArchiveRoute } from "../pages/channel-archive/ChannelArchiveRoute";
import { PostListPage } from "./PostListPage";

/**
 * Translates the data of a classic navigation into the route of a channel's archive, and renders
 * the archive's screen in its classic form. The channel's id and the offset together tell one
 * archive page from another. A single instance is registered as the module.
 */
class ArchivePage extends PostListPage {
  constructor() {
    super("archive");
  }

  protected routeOf({ installationID: id, type, offset }: NavigationData): RouteContextValue | undefined {
    if (typeof id !== "string" || !id) return undefined;
    // Whatever comes in ends as a whole number from 0 up: "20.7" gives 20, -5 gives 0, and a
    // missing offset becomes NaN, which the last step turns into 0.
    const position = Math.max(0, Math.trunc(Number(offset))) || 0;
    const params = { id, type: typeof type === "string" ? type : undefined, offset: `${position}` };
    return { path: `/content/news/archive/${id}`, params };
  }

  protected override subjectOf(data: NavigationData): string {
    const { id, offset } = this.routeOf(data)?.params ?? {};
    // The same channel at another offset is another subject, such as "abc/0" and "abc/20".
    return `${id}/${offset}`;
  }

  protected override opensAsOverlay(data: NavigationData): boolean {
    return App.isMobile && super.opensAsOverlay(data);
  }

  protected renderScreen(): ReactNode {
    return <ChannelArchiveRoute isClassic />;
  }
}

export const archivePage = new ArchivePage();

razo.setModule("quillmere.ui.archive", archivePage);
