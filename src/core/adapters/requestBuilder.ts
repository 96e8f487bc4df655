/** The request builder that every API client of the window uses unless it brings its own. */
import { RequestBuilder } from "../api/RequestBuilder";
import { ValueStore, createAdapterStore } from "./adapterStore";

/** Builders from outside may be older: without `version` they take the body as `content`. */
export type ApiRequestBuilder = Pick<RequestBuilder, "buildRequest"> & { version?: number };

const store = createAdapterStore<ApiRequestBuilder>(
  "quillmereApiRequestBuilder",
  () => new ValueStore<ApiRequestBuilder>(new RequestBuilder({ baseUrl: "http://localhost" })),
);

export const getApiRequestBuilder = (): ApiRequestBuilder => store.get();
export const setApiRequestBuilder = (builder: ApiRequestBuilder): void => store.set(builder);
