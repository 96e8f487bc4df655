/*
 * Builds the form for the news feed widget, with the source and the type of display in front and
 * the rest in an advanced section. The form hands its current values to a render function, which
 * passes them on to both parts, so that one choice can hide, disable or reset another input. What
 * is visible here has its counterpart in `newsFeedRules`, which requires a field just when its
 * input is shown; the two must be changed together.
 */
import type { ReactNode } from "react";
import type { NewsSourceLoaders } from "../../content/config/newsSource";
import type {
  NewsFeedConfigValues,
  NewsFeedWidgetConfigProps,
} from "../../content/widgets/news-feed/newsFeedConfigProps";
import { AdvancedSection } from "../../ui-kit/form-kit/config-form/AdvancedSection";
import { WidgetConfigForm } from "../../ui-kit/form-kit/config-form/WidgetConfigForm";
import { useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { ConfigInputOption } from "../../ui-kit/form-kit/ConfigInputOption";
import { RadioField } from "../../ui-kit/form-kit/fields/RadioField";
import { SelectField } from "../../ui-kit/form-kit/fields/SelectField";
import { GroupVisibilityWrapper } from "../../ui-kit/form-kit/GeneralConfigSection";
import { TextField } from "../../ui-kit/form-kit/TextField";
import { useHint } from "../../ui-kit/form-kit/useHint";
import { BaseConfigSection, BaseSectionTitle } from "../../ui-kit/form-kit/WidgetConfigLayout";
import { SwitchRow } from "../fields/SwitchRow";
import { useForcedValue } from "../fields/useForcedValue";
import { NewsSourceField } from "../news-source/NewsSourceField";
import { LayoutChooser } from "./LayoutChooser";
import { newsFeedDefaults, newsFeedRules } from "./newsFeedValues";

export function NewsFeedWidgetConfig(props: NewsFeedWidgetConfigProps): ReactNode {
  // The loaders are taken out because only the source field needs them; the form itself gets the
  // remaining inputs.
  const { loadChannelOptions, loadNewsPageOptions, ...inputs } = props;
  return (
    <WidgetConfigForm<NewsFeedConfigValues>
      {...inputs}
      heading="News feed widget"
      block="news-feed-widget-config"
      defaults={newsFeedDefaults}
      rules={newsFeedRules}
    >
      {({ values }) => (
        <>
          <FeedSection {...{ values, loadChannelOptions, loadNewsPageOptions }} />
          <AdvancedSection fields={["offset", "showAllPostsLabel"]}>
            <AdvancedRows values={values} />
          </AdvancedSection>
        </>
      )}
    </WidgetConfigForm>
  );
}

/**
 * Both parts get the values of the whole form, as their inputs depend on fields edited in the
 * other part.
 */
interface Rows {
  values: NewsFeedConfigValues;
}

/**
 * Comes before the advanced rows and also keeps two of their fields in line. The forcing sits here
 * since it depends on the source and the scrolling, which are chosen in this section.
 */
function FeedSection({ values, ...loaders }: Rows & NewsSourceLoaders): ReactNode {
  const text = useConfigText();
  // A channel has no dashboard, and an endless feed shows everything anyway.
  useForcedValue("feedType", "posts", values.sourceType === "channel");
  // Turning this off also takes the link text out of the required fields. Otherwise an endless
  // feed could fail on a text for a link that it doesn't show.
  useForcedValue("showAllPosts", false, values.scrolling === "endless");
  const [endless, limited] = [text("Infinite scrolling"), text("Limit number of posts")];
  const postCount = text("Number of posts");
  return (
    <BaseConfigSection>
      <BaseSectionTitle>{text("News feed settings")}</BaseSectionTitle>
      <ConfigInputOption label={text("Source")}>
        <NewsSourceField {...loaders} />
      </ConfigInputOption>
      <ConfigInputOption label={text("Type of display")}>
        <GroupVisibilityWrapper>
          <RadioField name="scrolling" value="endless" label={endless} ariaLabel={endless} />
          <RadioField name="scrolling" value="limited" label={limited} ariaLabel={limited} />
          {values.scrolling === "limited" && (
            <TextField
              name="postCount"
              type="number"
              min={1}
              placeholder={postCount}
              aria-label={postCount}
            />
          )}
        </GroupVisibilityWrapper>
      </ConfigInputOption>
    </BaseConfigSection>
  );
}

/**
 * The hints and labels at this level are still untranslated: the translation comes from a hook, so
 * it can't happen before a component renders.
 */
const sortingHint =
  "Decide on the sorting of posts for this news feed widget.<0/>You can choose between sorting by channel or in chronological order.";
const skipHint =
  "Use this setting to specify a number of posts to be skipped.<0/><0/>For example:<0/>If you enter 3, the Newsfeed widget will start with the fourth post of the source.";

/**
 * The values must be among those that `newsFeedRules` accepts for `feedType`.
 */
const feedTypes = [
  { value: "posts", label: "Recent News (sorted chronologically)" },
  { value: "dashboard", label: "Top News (sorted by channels)" },
];

/**
 * Three inputs depend on others. The sorting is locked for a channel, where it is forced to
 * "posts"; skipping posts is locked for the dashboard; and the switch for all posts is locked for
 * an endless feed. The link text appears once that switch is on, which is also when it becomes
 * required.
 */
function AdvancedRows({ values }: Rows): ReactNode {
  const text = useConfigText();
  const hint = useHint();
  const { sourceType, channelId, feedType, scrolling, showAllPosts } = values;
  // Both conditions are needed: `channelId` can still hold a channel after the source was changed
  // to a page. It is null before a choice, hence the `?.`. A channel with the content type
  // "updates" gets no layout chooser.
  const showsArticles = sourceType === "channel" && channelId?.contentType === "articles";
  return (
    <>
      <ConfigInputOption label={text("Sorting")} hint={hint(sortingHint, { interactive: true })}>
        <SelectField
          name="feedType"
          options={feedTypes.map(({ value, label }) => ({ value, label: text(label) }))}
          disabled={sourceType === "channel"}
        />
      </ConfigInputOption>
      <ConfigInputOption label={text("Skip posts")} hint={hint(skipHint, { interactive: true })}>
        <TextField name="offset" type="number" min={0} disabled={feedType === "dashboard"} />
      </ConfigInputOption>
      <SwitchRow name="showChannelNames" label={text("Show channel names")} />
      <SwitchRow name="showAllPosts" label={text("Show all posts")} disabled={scrolling === "endless"}>
        {showAllPosts && (
          <TextField
            name="showAllPostsLabel"
            placeholder={text("Link text")}
            aria-label={text("Show all posts label")}
          />
        )}
      </SwitchRow>
      {showsArticles && (
        <ConfigInputOption
          label={text("Layout")}
          hint={hint('This layout setting is only applied to posts from "Article" type channels.')}
          wrapContent
        >
          <LayoutChooser />
        </ConfigInputOption>
      )}
    </>
  );
}
