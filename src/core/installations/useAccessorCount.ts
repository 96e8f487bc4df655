/** How many people may see a channel, a page or a plugin. */
import { useQuery } from "@tanstack/react-query";
import type { Id } from "../api/records";
import { InstallationsClient } from "./InstallationsClient";

const client = new InstallationsClient();

export const useAccessorCount = (id: Id) =>
  useQuery({
    queryKey: ["installations", id, "accessors"],
    queryFn: ({ signal }) => client.getAccessorCount(id, signal),
  });
