/** The user's accounts at outside services. */
import { path } from "../api/path";
import type { ConnectedAccount, ResultPage } from "../api/records";
import { RestClient } from "../api/RestClient";

export class IntegrationsClient extends RestClient {
  constructor() {
    super({ pathPrefix: "/api/integrations" });
  }

  /** The address at which the user connects the account, to be opened as a page. */
  createLoginUrl(id: string, returnUrl: string): string {
    return this.createUrl(path`/auth/${id}/login`, { returnUrl });
  }

  getIntegrations(signal?: AbortSignal): Promise<ResultPage<ConnectedAccount>> {
    return this.get<ResultPage<ConnectedAccount>>({ endpoint: "/", signal });
  }

  getIntegration(id: string, signal?: AbortSignal): Promise<ConnectedAccount> {
    return this.get<ConnectedAccount>({ endpoint: path`/${id}`, signal });
  }

  /** Answers the account as it is then, or null. */
  logout(id: string, signal?: AbortSignal): Promise<ConnectedAccount | null> {
    return this.delete<ConnectedAccount | null>({ endpoint: path`/${id}/credentials`, signal });
  }
}
