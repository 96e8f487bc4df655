/*
 * Builds the form for links shown as tiles. It shares the link rows, their rules and the three
 * empty starting links with the list form, and adds the colours of the tiles on top.
 */
import type { ReactNode } from "react";
import { string } from "yup";
import type {
  LinkTilesConfigValues,
  LinkTilesWidgetConfigProps,
} from "../../content/widgets/quick-links/quickLinksConfigProps";
import { WidgetConfigForm } from "../../ui-kit/form-kit/config-form/WidgetConfigForm";
import { useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { BaseConfigSection, BaseSectionTitle } from "../../ui-kit/form-kit/WidgetConfigLayout";
import { BrandingColors } from "../colors/BrandingColors";
import { createLinks, linkRules } from "./linkRules";
import { LinksFieldArray } from "./LinksFieldArray";

/**
 * Used for the form and for the colours within it, so that both get the same block name.
 */
const block = "link-tiles-widget-config";

/**
 * The same props go to the form and to `BrandingColors`. The two colour rules aren't required, so
 * a form in which no colour was chosen can still be submitted.
 */
export function LinkTilesWidgetConfig(props: LinkTilesWidgetConfigProps): ReactNode {
  const text = useConfigText();
  return (
    <WidgetConfigForm<LinkTilesConfigValues>
      {...props}
      heading="Link tiles widget"
      block={block}
      width={600}
      defaults={{ links: createLinks() }}
      rules={(translate) => ({ ...linkRules(translate), bgColor: string(), textColor: string() })}
    >
      <BaseConfigSection>
        <BrandingColors block={block} {...props} />
        <BaseSectionTitle className="link-form-title">{text("Links")}</BaseSectionTitle>
        <LinksFieldArray />
      </BaseConfigSection>
    </WidgetConfigForm>
  );
}
