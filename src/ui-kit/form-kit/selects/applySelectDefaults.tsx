/** What the kit's selects have in common, where the caller brings nothing of its own. */
import type { KeyboardEvent, ReactNode } from "react";
import { type AriaLiveMessages, type ContainerProps, type GroupBase, components } from "react-select";
import { getI18nAdapter } from "../../../core/adapters/i18n";
import { App } from "../../../core/config/App";
import { countedText } from "../../../core/i18n/numbers";
import { Icon } from "../../icons/Icon";
import { baseSelectStyles } from "./selectStyles";

export const selectIndicatorComponents = {
  DropdownIndicator: () => <Icon name="dropdownArrow" css={{ width: 12, fontSize: 9 }} />,
  IndicatorSeparator: () => null,
};

/** Enter opens a closed list instead of submitting the form around it. Escape is the dialog's as long as no list is open. */
function SelectContainer(props: ContainerProps<unknown, boolean, GroupBase<unknown>>): ReactNode {
  const { innerProps, selectProps } = props;
  const onKeyDown = (event: KeyboardEvent<HTMLDivElement>) => {
    const isClosed = !selectProps.menuIsOpen && !event.nativeEvent.isComposing;
    if (isClosed && event.key === "Enter") {
      event.preventDefault();
      event.target.dispatchEvent(new window.KeyboardEvent("keydown", { key: "ArrowDown", bubbles: true }));
    } else if (isClosed && event.key === "Escape") selectProps.onKeyDown?.(event);
    else innerProps.onKeyDown?.(event);
  };
  return <components.SelectContainer {...props} innerProps={{ ...innerProps, onKeyDown }} />;
}

/** Takes and answers properties of the select package. */
export function applySelectDefaults<Props extends { components?: object; styles?: object }>(
  props: Props,
): Props {
  return {
    ...selectTexts(),
    // The package would also do it on laptops whose screen can be touched: keys would go nowhere.
    blurInputOnSelect: App.isMobile,
    ...props,
    components: { SelectContainer, ...selectIndicatorComponents, ...props.components },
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
    screenReaderStatus: ({ count }: { count: number }) => countedText("selects.count", count),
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
