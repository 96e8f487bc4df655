/** Whoever pulls the news down also gets what has changed about the session, such as the end of the public area. */
import { api } from "../../core/api/api";
import { checkPublicArea } from "../../core/session/publicArea";

export function renewSession(): void {
  // The news that are loaded at the same time tell about a failure.
  api.discover().then(checkPublicArea, () => undefined);
}
