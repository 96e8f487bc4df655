/** Selects whose chosen values stand in a list outside of the input, which stays free for searching. */
import styled from "@emotion/styled";
import { type ComponentType, type ReactElement, type ReactNode, type Ref, useMemo, useState } from "react";
import { createPortal } from "react-dom";
import {
  type GroupBase,
  type MultiValueProps,
  type MultiValueRemoveProps,
  components as parts,
} from "react-select";
import { getI18nAdapter, useTranslate } from "../../../core/adapters/i18n";
import { Icon } from "../../icons/Icon";
import { ColorPalette } from "../../theme/ColorPalette";
import { singleLineEllipsis } from "../KitStyles";

/**
 * Has no styles of its own; `ResultList` builds its look on top of it.
 */
export const ResultListBase = styled.div``;

export const ResultList = styled(ResultListBase)`
  padding-left: 8px;
  font-family: "Open Sans", sans-serif;
  font-size: 14px;
`;

export const OptionLabel = styled.span`
  ${singleLineEllipsis}
`;

/**
 * The package's `innerProps` bring the handlers that remove the value. They are spread before
 * `onKeyDown` and `aria-label`, so that the ones given here win.
 */
function RemoveButton({ innerProps, data, selectProps }: MultiValueRemoveProps<unknown, boolean>): ReactNode {
  const t = useTranslate();
  // Goes into the button's label, so that the buttons of several values can be told apart by ear.
  const name = selectProps.getOptionLabel(data);
  return (
    <button
      type="button"
      {...(innerProps as object)}
      // Else the select would take the keys for its own.
      onKeyDown={(event) => event.stopPropagation()}
      aria-label={`${t("selects.result-list-select.remove-item.label")}: ${name}`}
      css={{ flex: "none", width: 44, height: 44, color: ColorPalette.textTertiary, pointerEvents: "auto" }}
    >
      <Icon name="cancel" css={{ display: "block", fontSize: 14, textAlign: "center" }} />
    </button>
  );
}

export const resultListComponents = { ResultList, MultiValueRemove: RemoveButton };

/** Draws the chosen values into the given element; nothing while there is none. */
export function getPortalComponents(listElement: Element | undefined) {
  // The select renders this once for each chosen value, in the place where the value would stand
  // inside the control. The portal moves the drawing to the list, while the value still belongs to
  // the select, with its properties and handlers.
  function MultiValue(props: MultiValueProps<unknown, boolean, GroupBase<unknown>>): ReactNode {
    const { index, selectProps } = props;
    // The package shows a placeholder only while nothing is chosen, so it is drawn here. Tying it
    // to index 0 gives one placeholder for three values, not three, and typed text hides it.
    const hasFreeInput = index === 0 && !selectProps.inputValue;
    return (
      <>
        {listElement && createPortal(<parts.MultiValue {...props} />, listElement)}
        {hasFreeInput && <parts.Placeholder {...props}>{selectProps.placeholder}</parts.Placeholder>}
      </>
    );
  }
  // Each call creates a new `MultiValue`, which React takes for another component and mounts
  // afresh. Callers should keep the result for as long as the element is the same.
  return { ...resultListComponents, MultiValue };
}

type SelectParts = Record<string, unknown>;

interface ResultListOptions<Value, Action> {
  components?: SelectParts;
  getComponents?: (listElement: Element | undefined) => SelectParts;
  value?: Value;
  defaultValue?: Value;
  onChange?: (value: Value, action: Action) => unknown;
  preselectFirstOption?: boolean;
}

/**
 * Works in two passes. First the list is rendered without its element being known; then its ref
 * stores the element in state, and the next render builds select parts that draw into it. The
 * caller has to place `resultListElement` on the page, else the chosen values have nowhere to go.
 */
export function useSelectResultList<Value, Action>(options: ResultListOptions<Value, Action>) {
  const { components, getComponents, value, defaultValue, onChange, preselectFirstOption } = options;
  const [ownValue, setOwnValue] = useState(defaultValue);
  const [listElement, setListElement] = useState<Element | null>(null);
  // Kept between renders, since new parts would remount the values each time. That holds only if
  // the caller passes stable `components` and `getComponents`.
  const merged = useMemo(
    () => (getComponents ? { ...getComponents(listElement ?? undefined), ...components } : components),
    [getComponents, listElement, components],
  );
  const onChangeCallback = (newValue: Value, action: Action) => {
    onChange?.(newValue, action);
    // Wrapped in a function because `Value` may itself be a function, which the state setter would
    // call instead of storing.
    setOwnValue(() => newValue);
  };
  // Without `getComponents` there is no list, and the caller's parts go through untouched.
  if (!getComponents) return { onChangeCallback, components };
  // `ResultList` is rendered here and is no part of the select, so it is taken out of what the
  // select gets.
  const { ResultList: List, ...selectComponents } = merged as SelectParts & {
    ResultList: ComponentType<{ ref: Ref<Element> }>;
  };
  // An empty array counts as a value, so the list stays after its last entry was removed.
  const isShown = preselectFirstOption || value != null || ownValue;
  const resultListElement: ReactElement | undefined = isShown ? <List ref={setListElement} /> : undefined;
  return { onChangeCallback, resultListElement, components: selectComponents };
}

/** The row below the options when the server has more than are shown. */
export const HasMoreWrapper = styled.div`
  display: flex;
  align-items: center;
  justify-content: center;
  min-height: 40px;
  padding: 8px;
  font-size: 12px;
  color: ${ColorPalette.textTertiary};
`;

export const HasMoreLabel = styled.span`
  line-height: 20px;
  white-space: normal;
`;

/**
 * An empty search text gets the same label as none. The adapter is fetched on each call, not once
 * on loading.
 */
export const getHasMoreLabel = (searchText: string | undefined, i18n = getI18nAdapter()): string =>
  i18n.get(searchText ? "autocomplete.has-more.search" : "autocomplete.has-more");
