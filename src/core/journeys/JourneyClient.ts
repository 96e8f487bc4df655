/** Posts that reach a user step by step, and the receipt for reading them. */
import { path } from "../api/path";
import type { Id, JourneyPost } from "../api/records";
import { RestClient } from "../api/RestClient";

export class JourneyClient extends RestClient {
  constructor() {
    super({ pathPrefix: "/api/journey" });
  }

  getJourneyPost(id: Id, signal?: AbortSignal): Promise<JourneyPost> {
    return this.get<JourneyPost>({ endpoint: path`/posts/${id}`, signal });
  }

  /** `locale` in its ISO form, such as "de-DE". */
  getJourneyPostPreview(id: Id, locale?: string, signal?: AbortSignal): Promise<JourneyPost> {
    return this.get<JourneyPost>({ endpoint: path`/posts/${id}/preview`, queryParams: { locale }, signal });
  }

  trackPostVisit(id: Id): Promise<unknown> {
    return this.post({ endpoint: path`/posts/${id}/receipts`, body: { type: "visited" } });
  }
}
