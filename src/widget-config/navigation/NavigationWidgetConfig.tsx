/*
 * Builds the form for the navigation widget: a text field for the folder and three switches. Each
 * input finds its value in the surrounding form by its `name`, so this component holds no state of
 * its own. No rules are passed, as every combination of these settings is acceptable here.
 */
import type { ReactNode } from "react";
import type {
  NavigationConfigValues,
  NavigationWidgetConfigProps,
} from "../../content/widgets/navigation/navigationConfigProps";
import { WidgetConfigForm } from "../../ui-kit/form-kit/config-form/WidgetConfigForm";
import { useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { ConfigInputOption } from "../../ui-kit/form-kit/ConfigInputOption";
import { TextField } from "../../ui-kit/form-kit/TextField";
import { useHint } from "../../ui-kit/form-kit/useHint";
import { BaseConfigSection, BaseSectionTitle } from "../../ui-kit/form-kit/WidgetConfigLayout";
import { SwitchRow } from "../fields/SwitchRow";

/**
 * The keys are the names of the switches below. `folderId` has no default, because an empty field
 * has a meaning of its own: the entire menu.
 */
const defaults = { highlightCurrentPage: true, showIcons: true, expandableFolders: true };

/**
 * Since the props are spread before `defaults`, a caller can't replace the defaults, but can pass
 * other inputs of the form, such as its starting values.
 */
export function NavigationWidgetConfig(props: NavigationWidgetConfigProps): ReactNode {
  const text = useConfigText();
  const hint = useHint();
  return (
    <WidgetConfigForm<NavigationConfigValues>
      {...props}
      heading="Navigation widget"
      block="navigation-widget-config"
      defaults={defaults}
    >
      <BaseConfigSection>
        <BaseSectionTitle>{text("Navigation widget settings")}</BaseSectionTitle>
        <ConfigInputOption
          label={text("Folder ID")}
          hint={hint(
            "To display menu items with the navigation widget,<0/>you need the ID of the folder for which the child items should be displayed.<0/>The ID is the last part of the folder URL.<0/>Leave this field empty if you want the entire menu to be displayed in the widget",
            { isBold: true },
          )}
        >
          <TextField name="folderId" placeholder={text("Folder ID")} />
        </ConfigInputOption>
        <SwitchRow name="highlightCurrentPage" label={text("Highlight current page")} />
        <SwitchRow name="showIcons" label={text("Show icons")} />
        <SwitchRow name="expandableFolders" label={text("Expandable folders")} />
      </BaseConfigSection>
    </WidgetConfigForm>
  );
}
