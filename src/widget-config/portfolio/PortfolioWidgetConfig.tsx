/*
 * Draws the settings of a portfolio widget as a sortable list of panels, each with a picture, a
 * title and an address. The form shell holds the values, and the controls of a panel find theirs
 * by a path made of the list's name and the panel's position. The functions for pictures pass by
 * the shell and go straight to the panels.
 */
import { nanoid } from "nanoid";
import type { ReactNode } from "react";
import { array, object, string } from "yup";
import type {
  PortfolioConfigValues,
  PortfolioWidgetConfigProps,
} from "../../content/widgets/portfolio/portfolioConfigProps";
import { markupRule } from "../../ui-kit/form-kit/config-form/configRules";
import { WidgetConfigForm } from "../../ui-kit/form-kit/config-form/WidgetConfigForm";
import { type ConfigTranslate, useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { MarkupTextField } from "../../ui-kit/form-kit/fields/MarkupTextField";
import { SortableListField } from "../../ui-kit/form-kit/fields/SortableListField";
import { TextField } from "../../ui-kit/form-kit/TextField";
import { Tooltip } from "../../ui-kit/form-kit/Tooltip";
import { useHint } from "../../ui-kit/form-kit/useHint";
import { BaseConfigSection, BaseSectionTitle } from "../../ui-kit/form-kit/WidgetConfigLayout";
import { cropRule } from "../picture/cropRule";
import { PanelPicture } from "./PanelPicture";
import "./portfolio-form.css";

/**
 * An address, picture or crop may be absent or null, and a missing crop means the whole picture.
 * If there is a crop, it needs all of its four numbers. An empty list fails with a message of its
 * own.
 */
const rules = (text: ConfigTranslate) => ({
  panels: array(
    object({
      id: string().required(),
      title: markupRule(text("Panel title")),
      url: string().nullable().label(text("Url")),
      imageUrl: string().nullable().label(text("File Url")),
      cropInfo: cropRule.nullable(),
    })
      .required()
      .label(text("Panel")),
  )
    .required()
    .min(1, text("You have to add at least one panel")),
});

/**
 * The panels of a new widget: three with an id and nothing else. The id is required by the rules
 * and stays with its panel when the list is sorted, while the position changes.
 */
const createPanels = () => [1, 2, 3].map(() => ({ id: nanoid() }));

/**
 * The numbers follow the shape that `PanelPicture` cuts to: 1000 / (16 / 9) is 562.5, rounded down
 * here. It is advice, as the rules do not check sizes.
 */
const sizeHint = "Images should be in <0/>16:9 format with a size of <0/>at least 1000 x 562 pixels.";

export function PortfolioWidgetConfig(props: PortfolioWidgetConfigProps): ReactNode {
  // Takes out what the shell has no use for. The four are gathered again in `pictures`, to be
  // spread into the picture of each panel.
  const { uploadFile, urlTransform, renderCropModal, LoadingComponent, ...inputs } = props;
  const pictures = { uploadFile, urlTransform, renderCropModal, LoadingComponent };
  const text = useConfigText();
  const hint = useHint();
  const [panelTitle, address] = [text("Panel title"), text("https://www.example.com")];
  // Paths count from zero: the title of the third panel is `panels.2.title`. They have to match
  // the keys in `rules`, or errors would not find their field.
  return (
    <WidgetConfigForm<PortfolioConfigValues>
      {...inputs}
      heading="Portfolio widget"
      block="portfolio-widget-config"
      width={650}
      defaults={{ panels: createPanels() }}
      rules={rules}
    >
      <BaseConfigSection>
        <BaseSectionTitle>
          {text("Items")}{" "}
          <Tooltip {...hint(sizeHint, { label: `Hint: ${sizeHint.replaceAll("<0/>", "")}` })} />
        </BaseSectionTitle>
        <SortableListField
          name="panels"
          addItemLabel={text("Add item")}
          itemHeight={125}
          maxItemsBeforeScroll={3.5}
          renderItem={(_form, index) => (
            <div className="portfolio-form-panel">
              <PanelPicture name={`panels.${index}`} {...pictures} />
              <div>
                <MarkupTextField
                  name={`panels.${index}.title`}
                  placeholder={panelTitle}
                  aria-label={panelTitle}
                />
                <TextField name={`panels.${index}.url`} placeholder={address} aria-label={text("Url")} />
              </div>
            </div>
          )}
        />
      </BaseConfigSection>
    </WidgetConfigForm>
  );
}
