/**
 * The forms in which editors set up widgets and blocks. They live in a room above this one; a form's code comes
 * when its dialog opens.
 */
import { type ComponentType, createElement, type ReactNode } from "react";
import type { WidgetConfigValues } from "../../ui-kit/form-kit/WidgetConfigSchema";
import { lazyContent } from "../../ui-kit/modal/lateContent";
import type { AccordionWidgetConfigProps } from "../blocks/accordion/accordionConfigProps";
import type { ButtonWidgetConfigProps } from "../blocks/button/buttonConfigProps";
import type { FileListWidgetConfigProps } from "../blocks/file-list/fileListConfigProps";
import type { EmbeddedBlockFormProps } from "../blocks/embedded/embeddedConfigProps";
import type { GroupSubscriptionConfigProps } from "../blocks/group-subscription/groupSubscriptionConfigProps";
import type { SchemaConfigFormProps } from "../blocks/external/SchemaConfigFormProps";
import type { PluginWidgetConfigProps } from "../blocks/plugin/pluginConfigProps";
import type { CreatePostWidgetConfigProps } from "../widgets/create-post/createPostConfigProps";
import type { NavigationWidgetConfigProps } from "../widgets/navigation/navigationConfigProps";
import type { NewsFeedWidgetConfigProps } from "../widgets/news-feed/newsFeedConfigProps";
import type { NewsStageWidgetConfigProps } from "../widgets/news-stage/newsStageConfigProps";
import type { UserProfileWidgetConfigProps } from "../widgets/user-profile/userProfileConfigProps";
import type { CommonConfigProps } from "./commonConfig";
import type { HeroImageWidgetConfigProps } from "../widgets/hero-image/heroImageConfigProps";
import type { PortfolioWidgetConfigProps } from "../widgets/portfolio/portfolioConfigProps";
import type {
  LinkListWidgetConfigProps,
  LinkTilesWidgetConfigProps,
} from "../widgets/quick-links/quickLinksConfigProps";
import { configFormDirectory } from "./configFormDirectory";
import type { StaticContentWidgetConfigProps } from "../widgets/static-content/staticContentConfigProps";

/** What each form takes. */
export interface ConfigForms {
  /**
   * Each key is the name under which the form's loader stands in the directory, and each value is
   * the props that the form takes. `ConfigFormDirectory` and `ConfigFormProps` are both derived
   * from here, so a new form starts with a line in this interface.
   */
  AccordionWidgetConfig: AccordionWidgetConfigProps;
  ButtonWidgetConfig: ButtonWidgetConfigProps;
  CreatePostWidgetConfig: CreatePostWidgetConfigProps;
  EmbeddedBlockForm: EmbeddedBlockFormProps;
  FileListWidgetConfig: FileListWidgetConfigProps;
  GroupSubscriptionConfigForm: GroupSubscriptionConfigProps;
  HeroImageWidgetConfig: HeroImageWidgetConfigProps;
  LinkListWidgetConfig: LinkListWidgetConfigProps;
  LinkTilesWidgetConfig: LinkTilesWidgetConfigProps;
  NavigationWidgetConfig: NavigationWidgetConfigProps;
  NewsFeedWidgetConfig: NewsFeedWidgetConfigProps;
  NewsStageWidgetConfig: NewsStageWidgetConfigProps;
  PluginWidgetConfig: PluginWidgetConfigProps;
  PortfolioWidgetConfig: PortfolioWidgetConfigProps;
  SchemaConfigForm: SchemaConfigFormProps;
  SectionWidgetConfig: CommonConfigProps<WidgetConfigValues>;
  StaticContentWidgetConfig: StaticContentWidgetConfigProps;
  UserProfileWidgetConfig: UserProfileWidgetConfigProps;
}

/**
 * Because the type is mapped over `ConfigForms`, a directory that lacks a form, or loads a
 * component with other props under its name, fails the type check.
 */
export type ConfigFormDirectory = {
  [Name in keyof ConfigForms]: () => Promise<ComponentType<ConfigForms[Name]>>;
};

/**
 * Holds one component per form name for the life of the module, shared by all dialogs. The props
 * type is widened to `object` because forms with different props lie in the same map.
 */
const forms = new Map<string, ComponentType<object>>();

/**
 * Must answer the same component for a name on every call. React takes a new component type for a
 * different element, so without the map each render of `ConfigForm` would mount the form afresh
 * and drop what was typed in it.
 */
function lazyForm(name: keyof ConfigForms): ComponentType<object> {
  // The directory is looked up when `load` runs, not when the component is made. If no loader has
  // been entered by then, the optional chain ends early and the promise resolves to undefined,
  // which the cast hides from the type check.
  const load = async () => (await configFormDirectory.load?.())?.[name]() as Promise<ComponentType<object>>;
  const form = forms.get(name) ?? lazyContent(load);
  forms.set(name, form);
  return form;
}

/**
 * `Name` is inferred from the `form` prop, so the remaining props are checked against that one
 * form: with `form="ButtonWidgetConfig"` they must be `ButtonWidgetConfigProps`.
 */
export type ConfigFormProps<Name extends keyof ConfigForms> = { form: Name } & ConfigForms[Name];

/**
 * `form` only selects the component and is taken out here, so the form itself never receives it. A
 * form can therefore have no prop of that name.
 */
export function ConfigForm<Name extends keyof ConfigForms>({
  form,
  ...props
}: ConfigFormProps<Name>): ReactNode {
  // The component is known only at runtime and typed with `object` props; the signature above is
  // what ties the props to the form.
  return createElement(lazyForm(form), props);
}
