/** The installations of one plugin, for those who administrate or configure them. */
import { path } from "../api/path";
import type { Id, Installation, ResultPage } from "../api/records";
import { RestClient } from "../api/RestClient";

export interface InstallationFilter {
  query?: string;
  status?: string;
  orderBy?: string;
  spaceIds?: readonly Id[];
}

interface OffsetPage {
  limit?: number;
  offset?: number;
}

export class PluginInstallationsClient extends RestClient {
  /**
   * The plugin's id goes into the lists and into new records. Calls that name an installation by
   * its id do not send it, so they are not limited to this plugin.
   */
  constructor(readonly pluginId: string) {
    // The prefix is empty because the endpoints have different roots, so each one spells out its
    // full path.
    super({ pathPrefix: "" });
  }

  /** Sets the plugin in the given record. */
  createInstallation(body: Partial<Installation>, spaceId: Id, signal?: AbortSignal): Promise<Installation> {
    // This writes into the caller's object: a `pluginID` that it already had is lost, and the
    // caller sees the new one afterwards.
    body.pluginID = this.pluginId;
    return this.post<Installation>({ endpoint: path`/api/spaces/${spaceId}/installations`, body, signal });
  }

  /**
   * Pages by cursor, while the lists of administrated installations page by offset. Space ids go
   * out as one string, ["a", "b"] as "a,b"; left out, they stay undefined, but an empty array
   * becomes an empty string.
   */
  findInstallations(
    { query, status, orderBy, spaceIds }: InstallationFilter = {},
    { limit, cursor }: { limit?: number; cursor?: string } = {},
    signal?: AbortSignal,
  ): Promise<ResultPage<Installation>> {
    // The parameters are spelled `pluginIds` and `spaceIds` here, but `pluginID` and `spaceIDs` at
    // the administrated endpoint, so they cannot be copied from one to the other.
    return this.get<ResultPage<Installation>>({
      endpoint: "/api/branch/installations",
      queryParams: {
        query,
        status,
        orderBy,
        pluginIds: this.pluginId,
        spaceIds: spaceIds?.join(","),
        limit,
        cursor,
      },
      signal,
    });
  }

  getInstallation(id: Id, signal?: AbortSignal): Promise<Installation> {
    return this.get<Installation>({ endpoint: path`/api/installations/${id}`, signal });
  }

  getInstallations(
    query: string,
    { limit, offset }: OffsetPage = {},
    signal?: AbortSignal,
  ): Promise<ResultPage<Installation>> {
    return this.get<ResultPage<Installation>>({
      endpoint: "/api/installations/administrated",
      queryParams: { pluginID: this.pluginId, query, limit, offset },
      signal,
    });
  }

  /**
   * An undefined `page` is passed on as it is, and the default of the called method takes over.
   */
  getInstallationsOfSpace(spaceId: Id, page?: OffsetPage, signal?: AbortSignal) {
    return this.getInstallationsOfSpaces([spaceId], page, signal);
  }

  getInstallationsOfSpaces(
    spaceIds: readonly Id[],
    { limit, offset }: OffsetPage = {},
    signal?: AbortSignal,
  ): Promise<ResultPage<Installation>> {
    return this.get<ResultPage<Installation>>({
      endpoint: "/api/installations/administrated",
      queryParams: { pluginID: this.pluginId, spaceIDs: spaceIds.join(","), limit, offset },
      signal,
    });
  }

  /**
   * Sent as a POST to the address that `getInstallation` reads. Unlike on creation, the body goes
   * out as given, without the plugin's id being set in it.
   */
  updateInstallation(
    id: Id,
    body: object,
    signal?: AbortSignal,
    disableDefaultErrorHandling?: boolean,
  ): Promise<Installation> {
    return this.post<Installation>({
      endpoint: path`/api/installations/${id}`,
      body,
      signal,
      disableDefaultErrorHandling,
    });
  }

  deleteInstallation(id: Id, signal?: AbortSignal): Promise<unknown> {
    return this.delete({ endpoint: path`/api/installations/${id}`, signal });
  }
}
