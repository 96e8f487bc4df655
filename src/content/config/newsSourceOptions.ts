/** The news pages and channels among which editors choose what a widget shows. */
import type { Channel, MenuNode, ResultPage } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { InstallationsClient } from "../../core/installations/InstallationsClient";
import { MenuClient } from "../../core/menu/MenuClient";
import type { OptionPage } from "../../ui-kit/form-kit/fields/usePagedOptions";
import type { ChannelOption, NewsPageOption } from "./newsSource";

export const newsPagesClient = new MenuClient();
export const installationsClient = new InstallationsClient();

const PAGE_SIZE = 10;

/**
 * Asks until there is an option to show: what the server has found may not be what people look for. Where it goes on
 * counts what was received, not what was shown.
 */
async function loadOptions<Item, Option>(
  ask: (page: { limit: number; offset: number }) => Promise<ResultPage<Item>>,
  toOptions: (items: Item[]) => Option[],
  start: unknown,
  loaded: readonly unknown[],
): Promise<OptionPage<Option>> {
  let received = typeof start === "number" ? start : loaded.length;
  for (;;) {
    const page = await ask({ limit: PAGE_SIZE, offset: received });
    const data = page.data ?? [];
    received += data.length;
    const options = toOptions(data);
    const hasMore = data.length > 0 && (page.total ?? 0) > received;
    if (options.length > 0 || !hasMore) return { options, hasMore, additional: received };
  }
}

const toOption = ({ id, config }: Pick<MenuNode, "id" | "config">): NewsPageOption => ({
  label: i18n.getContent(config?.localization)?.title ?? "",
  value: id,
});

/** Pages in whose title a word begins with the text. */
export const loadNewsPageOptions = (query: string, loaded: readonly unknown[], received?: unknown) =>
  loadOptions(
    (page) => newsPagesClient.getNewsPages(query, page),
    (pages) => pages.map(toOption).filter(({ label }) => hasWord(label, query)),
    received,
    loaded,
  );

export const loadNewsChannelOptions = (query: string, loaded: readonly unknown[], received?: unknown) =>
  loadOptions<Channel, ChannelOption>(
    (page) => installationsClient.getManagedNewsChannels(query, page),
    (channels) => channels.map((channel) => ({ ...toOption(channel), contentType: channel.contentType })),
    received,
    loaded,
  );

const hasWord = (label: string, query: string): boolean =>
  label
    .toLowerCase()
    .split(" ")
    .some((word) => word.startsWith(query.toLowerCase()));
