/** The user's accounts at outside services, as the settings and the search show them. */
import { useQuery, type UseQueryResult } from "@tanstack/react-query";
import type { ConnectedAccount } from "../api/records";
import { IntegrationsClient } from "./IntegrationsClient";

export const integrationsClient = new IntegrationsClient();

/** Also for whoever changes an account: the list is to be read again. */
export const integrationsKey = ["integrations"];

export function useIntegrations(enabled = true): UseQueryResult<ConnectedAccount[]> {
  return useQuery({
    queryKey: integrationsKey,
    queryFn: async ({ signal }) => (await integrationsClient.getIntegrations(signal)).data ?? [],
    enabled,
    staleTime: 120_000,
    refetchOnWindowFocus: true,
  });
}

/** Whether the user has signed in there, and not only could. */
export const isSignedInTo = (accounts: ConnectedAccount[], target: ConnectedAccount["target"]): boolean =>
  accounts.some((account) => account.target === target && Boolean(account.credentials));
