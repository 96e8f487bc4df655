/** How selects get their options from the server: page by page, searched there, and asked for again when reopened. */
import { useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";

export interface OptionPage<Option, Additional = unknown> {
  options: Option[];
  hasMore: boolean;
  additional?: Additional;
}

/** Answers the options that match a text, beyond those that are there already. */
export type OptionLoader<Option, Additional = unknown> = (
  searchText: string,
  loadedOptions: readonly Option[],
  additional?: Additional,
) => Promise<OptionPage<Option, Additional>>;

/** Settings for `AsyncPaginate`. */
export function usePagedOptions<Option, Additional>(
  load: OptionLoader<Option, Additional>,
  noOptionsMessage?: string,
) {
  const t = useTranslate();
  const [hasFailed, setFailed] = useState(false);
  return {
    defaultOptions: true,
    debounceTimeout: 200,
    clearCacheOnSearchChange: true,
    clearCacheOnMenuClose: true,
    loadOptions: async (searchText: string, loaded: unknown, additional?: Additional) => {
      try {
        const page = await load(searchText, loaded as readonly Option[], additional);
        setFailed(false);
        return page;
      } catch {
        setFailed(true);
        return { options: [], hasMore: false };
      }
    },
    noOptionsMessage: () => (hasFailed ? t("selects.failed") : (noOptionsMessage ?? t("selects.no-options"))),
  };
}
