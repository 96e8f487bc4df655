/** What every component tree of the app needs around it: the client's state, the query cache, the theme. */
import type { ReactNode } from "react";
import { Provider } from "react-redux";
import { store } from "../../core/state/store";
import { KitThemeProvider } from "../theme/ThemeStore";
import { QueryCacheProvider } from "./QueryCacheProvider";

export function AppProviders({ children }: { children?: ReactNode }): ReactNode {
  return (
    <Provider store={store}>
      <QueryCacheProvider>
        <KitThemeProvider>{children}</KitThemeProvider>
      </QueryCacheProvider>
    </Provider>
  );
}
