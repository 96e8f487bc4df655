/** Stands in place of every page while the app could not reach the server at its start. */
import type { ReactNode } from "react";
import type { ServerException } from "../../core/api/ServerException";
import { FramedPage } from "../../navigation/frame/FramedPage";
import { ServerError } from "./ServerError";

/**
 * Keeps the type of the failure from `show` until `render` turns it into one of the two kinds that
 * `ServerError` knows.
 */
class ServerErrorPage extends FramedPage {
  protected override classNames = "server-error";
  errorType?: string;

  constructor() {
    super("error");
  }

  protected override get headerOptions(): null {
    return null;
  }

  protected override opensAsOverlay(): boolean {
    return false;
  }

  override show(failure: Partial<ServerException> = {}): unknown {
    // Read before the base class shows the page. Without a failure it becomes undefined.
    this.errorType = failure.type;
    return super.show();
  }

  protected render(): ReactNode {
    // Any type but the bad connection, a missing one included, counts as the server being down.
    const isOffline = this.errorType === "req-abort-bad-connection";
    return <ServerError kind={isOffline ? "req-abort-bad-connection" : "req-abort-server-down"} />;
  }
}

/**
 * One instance for all who import it, so the type of the last failure stays until the next `show`.
 */
export const serverErrorPage = new ServerErrorPage();
