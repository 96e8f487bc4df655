/*
 * Offers two radio buttons for the kind of source and, below them, a search for the chosen kind.
 * The radio buttons write `sourceType`, which is read back here to decide between the two selects.
 * Each select has a field of its own, so the form can hold a page and a channel at once, and
 * `sourceType` tells which one counts.
 */
import type { ReactNode } from "react";
import type { NewsSourceLoaders, NewsSourceType } from "../../content/config/newsSource";
import { useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { AsyncSelectField } from "../../ui-kit/form-kit/fields/AsyncSelectField";
import { RadioField } from "../../ui-kit/form-kit/fields/RadioField";
import { GroupVisibilityWrapper } from "../../ui-kit/form-kit/GeneralConfigSection";
import { useConfigField } from "../../ui-kit/form-kit/useConfigField";

/** Chooses a news page or a channel, in a form with `NewsSourceValues`. */
export function NewsSourceField({ loadChannelOptions, loadNewsPageOptions }: NewsSourceLoaders): ReactNode {
  const text = useConfigText();
  const { value: sourceType } = useConfigField<NewsSourceType>("sourceType");
  const [page, channel] = [text("News Page"), text("Channel")];
  // Before an attempt to submit, an empty source is no error.
  const settings = { onBlur: undefined };
  // The selects stand in the same place in the tree. Their different keys make React build a new
  // one on a change of source, instead of carrying the search and the loaded options of pages over
  // to channels.
  return (
    <GroupVisibilityWrapper>
      <RadioField name="sourceType" value="page" label={page} ariaLabel={page} />
      <RadioField name="sourceType" value="channel" label={channel} ariaLabel={channel} />
      {sourceType === "channel" ? (
        <AsyncSelectField
          key="channel"
          name="channelId"
          loadOptions={loadChannelOptions}
          aria-label={channel}
          placeholder={text("Search channel...")}
          {...settings}
        />
      ) : (
        <AsyncSelectField
          key="page"
          name="newsPageId"
          loadOptions={loadNewsPageOptions}
          aria-label={page}
          placeholder={text("Search news page...")}
          {...settings}
        />
      )}
    </GroupVisibilityWrapper>
  );
}
