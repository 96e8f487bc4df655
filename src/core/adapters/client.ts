/** What components may ask about the client they run in. `App` enters itself here. */
import { ValueStore, createAdapterStore } from "./adapterStore";

export interface ClientAdapter {
  readonly isMobile: boolean;
  readonly isCompact: boolean;
  readonly isIOS: boolean;
  readonly isAndroid: boolean;
  readonly isNative: boolean;
}

const unknownClient: ClientAdapter = {
  isMobile: false,
  isCompact: false,
  isIOS: false,
  isAndroid: false,
  isNative: false,
};

const store = createAdapterStore<ClientAdapter>("client", () => new ValueStore(unknownClient));

export const getClientAdapter = (): ClientAdapter => store.get();
export const setClientAdapter = (client: ClientAdapter): void => store.set(client);
