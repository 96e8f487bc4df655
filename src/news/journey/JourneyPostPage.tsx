/** A message that somebody has received on the way through the company, such as on the first day. */
import type { ReactNode } from "react";
import type { NavigationData } from "../../core/page/Page";
import type { RouteContextValue } from "../../navigation/page-host/RouteContext";
import { ScreenPage } from "../../navigation/page-host/ScreenPage";
import { JourneyPostScreen } from "./JourneyPostScreen";

export class JourneyPostPage extends ScreenPage {
  constructor() {
    super("journey-post", "journeys.post.title");
  }

  protected routeOf({ postID: id }: NavigationData): RouteContextValue {
    return typeof id === "string" && id
      ? { path: `/content/journeys/posts/${id}`, params: { id } }
      : { path: "/content/journeys/posts", params: {} };
  }

  protected renderScreen(): ReactNode {
    return <JourneyPostScreen isPreview={Boolean(this.data["isPreview"])} />;
  }
}
