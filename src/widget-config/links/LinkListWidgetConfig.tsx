/*
 * Builds the form for a list of links: a frame with heading, defaults and rules around one section
 * with the sortable links. The rows are bound to the form by the field name `links`, so that key
 * must be the same in the defaults, in `linkRules` and in `LinksFieldArray`.
 */
import type { ReactNode } from "react";
import type {
  LinkListConfigValues,
  LinkListWidgetConfigProps,
} from "../../content/widgets/quick-links/quickLinksConfigProps";
import { WidgetConfigForm } from "../../ui-kit/form-kit/config-form/WidgetConfigForm";
import { useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { BaseConfigSection, BaseSectionTitle } from "../../ui-kit/form-kit/WidgetConfigLayout";
import { createLinks, linkRules } from "./linkRules";
import { LinksFieldArray } from "./LinksFieldArray";

/**
 * The props are spread first, so the heading, width, defaults and rules given here win over props
 * of the same name.
 */
export function LinkListWidgetConfig(props: LinkListWidgetConfigProps): ReactNode {
  const text = useConfigText();
  return (
    <WidgetConfigForm<LinkListConfigValues>
      {...props}
      heading="Link list widget"
      block="link-list-widget-config"
      width={600}
      defaults={{ links: createLinks() }}
      rules={linkRules}
    >
      <BaseConfigSection>
        <BaseSectionTitle>{text("Links")}</BaseSectionTitle>
        <LinksFieldArray />
      </BaseConfigSection>
    </WidgetConfigForm>
  );
}
