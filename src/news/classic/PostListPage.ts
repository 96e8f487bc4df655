/** A page of posts on phones that keep the older navigation. */
import { api } from "../../core/api/api";
import { checkPublicArea } from "../../core/session/publicArea";
import { ScreenPage } from "../../navigation/page-host/ScreenPage";

export abstract class PostListPage extends ScreenPage {
  /** Whoever pulls the news down also gets what has changed about the session, such as the end of the public area. */
  protected override onPull(): void {
    // The news that are loaded at the same time tell about a failure.
    api.discover().then(checkPublicArea, () => undefined);
  }

  /** Shows that it loads, as after a pull. */
  override refresh(): unknown {
    return this.pullToRefresh ? this.pullToRefresh.load() : super.refresh();
  }
}
