/** The outside services that the company has connected, for its administrators. */
import { path } from "./path";
import type { BranchIntegration, ResultPage, UserRecord } from "./records";
import { RestClient } from "./RestClient";

export class BranchIntegrationsClient extends RestClient {
  constructor() {
    super({ pathPrefix: "/api/branch/integrations" });
  }

  /**
   * The list is asked for at "/", whereas the calls for one integration put its id there through
   * the path tag.
   */
  getIntegrations(signal?: AbortSignal): Promise<ResultPage<BranchIntegration>> {
    return this.get<ResultPage<BranchIntegration>>({ endpoint: "/", signal });
  }

  getIntegration(id: string, signal?: AbortSignal): Promise<BranchIntegration> {
    return this.get<BranchIntegration>({ endpoint: path`/${id}`, signal });
  }

  getIntegrationAccessors(id: string, signal?: AbortSignal): Promise<ResultPage<UserRecord>> {
    return this.get<ResultPage<UserRecord>>({ endpoint: path`/${id}/accessors`, signal });
  }

  /**
   * The id goes into the path only; body is handed on as it comes, with no choice of fields, so
   * the caller decides exactly what is sent.
   */
  updateIntegration(id: string, body: object, signal?: AbortSignal): Promise<BranchIntegration> {
    return this.put<BranchIntegration>({ endpoint: path`/${id}`, body, signal });
  }

  /**
   * No answer type is given, so callers get unknown and must check before using it.
   */
  deleteIntegration(id: string, signal?: AbortSignal): Promise<unknown> {
    return this.delete({ endpoint: path`/${id}`, signal });
  }
}
