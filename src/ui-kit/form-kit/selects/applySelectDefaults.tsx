/** What the kit's selects have in common, where the caller brings nothing of its own. */
import type { AriaLiveMessages, GroupBase } from "react-select";
import { getI18nAdapter } from "../../../core/adapters/i18n";
import { Icon } from "../../icons/Icon";
import { baseSelectStyles } from "./selectStyles";

export const selectIndicatorComponents = {
  DropdownIndicator: () => <Icon name="dropdownArrow" css={{ width: 12, fontSize: 9 }} />,
  IndicatorSeparator: () => null,
};

/** Takes and answers properties of the select package. */
export function applySelectDefaults<Props extends { components?: object; styles?: object }>(
  props: Props,
): Props {
  return {
    ...selectTexts(),
    ...props,
    components: { ...selectIndicatorComponents, ...props.components },
    styles: { ...baseSelectStyles, ...props.styles },
  };
}

/** What a select shows and says by itself. */
function selectTexts() {
  const i18n = getI18nAdapter();
  return {
    placeholder: i18n.get("selects.placeholder"),
    noOptionsMessage: () => i18n.get("selects.no-options"),
    loadingMessage: () => i18n.get("selects.loading"),
    screenReaderStatus: ({ count }: { count: number }) => i18n.get("selects.count", count),
    ariaLiveMessages,
  };
}

const ariaLiveMessages: AriaLiveMessages<unknown, boolean, GroupBase<unknown>> = {
  guidance: ({ context }) => getI18nAdapter().get(`selects.guidance.${context}`),
  onChange: ({ action, label }) => {
    if (action === "select-option") return getI18nAdapter().get("selects.selected", label);
    return label && getI18nAdapter().get("selects.removed", label);
  },
  onFilter: ({ resultsMessage }) => resultsMessage,
  onFocus: ({ label }) => label,
};
