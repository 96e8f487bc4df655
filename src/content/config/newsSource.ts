/** The news page or channel that a widget shows or posts to, as its form holds it. */
import type { OptionLoader } from "../../ui-kit/form-kit/fields/usePagedOptions";
import type { SelectOption } from "../../ui-kit/form-kit/selects/options";

export type NewsSourceType = "page" | "channel";

export type NewsPageOption = SelectOption<string>;
export interface ChannelOption extends SelectOption<string> {
  contentType?: string;
}

/** The source that was not chosen stays as it is, and does not count. */
export interface NewsSourceValues {
  sourceType: NewsSourceType;
  newsPageId: NewsPageOption | null;
  channelId: ChannelOption | null;
}

export interface NewsSourceLoaders {
  loadNewsPageOptions: OptionLoader<NewsPageOption>;
  loadChannelOptions: OptionLoader<ChannelOption>;
}
