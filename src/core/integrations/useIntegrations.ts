/** The user's accounts at outside services, as the settings and the search show them. */
import { useQuery, type UseQueryResult } from "@tanstack/react-query";
import type { ConnectedAccount } from "../api/records";
import { queryCache } from "../state/queryCache";
import { IntegrationsClient } from "./IntegrationsClient";

export const integrationsClient = new IntegrationsClient();

/** Also the beginning of the keys of single accounts: whoever changes one has all of them read anew. */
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

export function useIntegration(target: string): UseQueryResult<ConnectedAccount> {
  return useQuery({
    queryKey: [...integrationsKey, target],
    queryFn: ({ signal }) => integrationsClient.getIntegration(target, signal),
  });
}

/** Signs out there, and answers whether that has changed anything. */
export async function disconnectAccount(target: string): Promise<boolean> {
  const hasChanged = Boolean(await integrationsClient.logout(target));
  await queryCache.invalidateQueries({ queryKey: integrationsKey });
  return hasChanged;
}

/** Whether the user has signed in there, and not only could. */
export const isSignedInTo = (accounts: ConnectedAccount[], target: ConnectedAccount["target"]): boolean =>
  accounts.some((account) => account.target === target && Boolean(account.credentials));
