/** The messages that somebody receives on the way through the company. */
import { useQuery } from "@tanstack/react-query";
import type { Id } from "../api/records";
import { JourneyClient } from "./JourneyClient";

export interface JourneyPostOptions {
  /** For those who write it. */
  isPreview: boolean;
  /** Of the preview. */
  locale?: string;
}

const client = new JourneyClient();

export const useJourneyPost = (id: Id = "", { isPreview, locale }: JourneyPostOptions) =>
  useQuery({
    queryKey: ["journeys/posts", id, isPreview, locale],
    enabled: id !== "",
    queryFn: ({ signal }) =>
      isPreview ? client.getJourneyPostPreview(id, locale, signal) : client.getJourneyPost(id, signal),
  });

export const visitJourneyPost = (id: Id): Promise<unknown> => client.trackPostVisit(id);
