/** Campaigns that posts can belong to. */
import { path } from "./path";
import type { Campaign, Id, Post, ResultPage } from "./records";
import type { Query } from "./RequestBuilder";
import { RestClient } from "./RestClient";

export class CampaignsClient extends RestClient {
  constructor() {
    super({ pathPrefix: "/api/campaigns" });
  }

  getCampaign(id: Id, signal?: AbortSignal): Promise<Campaign> {
    return this.get<Campaign>({ endpoint: path`/${id}`, signal });
  }

  /**
   * Answers the posts that belong to the campaign, not campaigns; query is passed on unchanged.
   */
  getReferences(id: Id, query?: Query, signal?: AbortSignal): Promise<ResultPage<Post>> {
    return this.get<ResultPage<Post>>({ endpoint: path`/${id}/references`, queryParams: query, signal });
  }

  /**
   * sort is spread last and so wins over a sort inside query, even when it is left out: { sort:
   * "title" } as query alone ends up with sort undefined.
   */
  getCampaigns(query?: Query, sort?: string, signal?: AbortSignal): Promise<ResultPage<Campaign>> {
    return this.get<ResultPage<Campaign>>({ queryParams: { ...query, sort }, signal });
  }

  /**
   * Picks title and goal, so further properties of the object passed in are not sent.
   */
  createCampaign({ title, goal }: Omit<Campaign, "id">, signal?: AbortSignal): Promise<Campaign> {
    return this.post<Campaign>({ body: { title, goal }, signal });
  }

  /**
   * Here the id travels twice, in the path and in the body.
   */
  updateCampaign({ id, title, goal }: Campaign, signal?: AbortSignal): Promise<Campaign> {
    return this.put<Campaign>({ endpoint: path`/${id}`, body: { id, title, goal }, signal });
  }

  deleteCampaign(id: Id, signal?: AbortSignal): Promise<unknown> {
    return this.delete({ endpoint: path`/${id}`, signal });
  }
}
