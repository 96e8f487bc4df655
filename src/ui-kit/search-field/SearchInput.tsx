/** The one search field of the app; its callers bring the handlers. */
import styled from "@emotion/styled";
import {
  type ChangeEvent,
  type FormHTMLAttributes,
  type InputHTMLAttributes,
  type KeyboardEvent,
  type ReactNode,
  useEffect,
  useRef,
  useState,
} from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { IconButton } from "../button/IconButton";
import { Icon } from "../icons/Icon";
import { tokens } from "../theme/tokens";

type FieldProps = Pick<
  InputHTMLAttributes<HTMLInputElement>,
  "id" | "placeholder" | "tabIndex" | "autoFocus" | "onFocus" | "onClick" | "onKeyDown"
>;
type FormProps = Omit<FormHTMLAttributes<HTMLFormElement>, keyof FieldProps | "onSubmit" | "children">;

export interface SearchInputProps extends FieldProps, FormProps {
  onQuery?: (text: string) => void;
  /** Calls `onQuery` only after typing pauses. */
  enableDebounce?: boolean;
  /** The user emptied the field with its clear button. */
  onClear?: () => void;
  /** The event's target holds the field's value, which `onQuery` may not have been told yet. */
  onEnter?: (event: KeyboardEvent<HTMLInputElement>) => void;
  /** Text set from outside; absent: the field keeps what was typed. */
  externalValue?: string;
  /** In px. */
  height?: number;
  "data-testid"?: string;
}

/** Long enough for a pause between two words, short enough to feel immediate. */
const typingPause = 300;

export function SearchInput({
  id,
  placeholder,
  tabIndex,
  autoFocus,
  onFocus,
  onClick,
  onKeyDown,
  onQuery,
  enableDebounce = false,
  onClear,
  onEnter,
  externalValue,
  height = 40,
  ...formProps
}: SearchInputProps): ReactNode {
  const t = useTranslate();
  const field = useRef<HTMLInputElement>(null);
  const pending = useRef<ReturnType<typeof setTimeout>>(undefined);
  const asked = useRef<string>(undefined);
  const [text, setText] = useState(externalValue ?? "");

  const replaceText = (replacement: string) => {
    clearTimeout(pending.current);
    asked.current = undefined;
    setText(replacement);
  };
  const knownValue = useRef(externalValue);
  useEffect(() => {
    // What somebody has typed before the first effects ran stays.
    if (externalValue === undefined || externalValue === knownValue.current) return;
    knownValue.current = externalValue;
    // Callers answer typing with what was asked for, which must not change the field under the user's hands.
    if (externalValue && externalValue.trim() === asked.current?.trim()) return;
    replaceText(externalValue);
  }, [externalValue]);
  useEffect(() => () => clearTimeout(pending.current), []);

  const ask = (query: string) => {
    asked.current = query;
    onQuery?.(query);
  };
  const type = ({ target }: ChangeEvent<HTMLInputElement>) => {
    setText(target.value);
    clearTimeout(pending.current);
    if (enableDebounce) pending.current = setTimeout(() => ask(target.value), typingPause);
    else ask(target.value);
  };
  const clear = () => {
    replaceText("");
    field.current?.focus();
    onClear?.();
  };
  const press = (event: KeyboardEvent<HTMLInputElement>) => {
    onKeyDown?.(event);
    // Enter also picks a word from an input method's list.
    if (event.key !== "Enter" || event.nativeEvent.isComposing) return;
    // What Enter opens must not be covered by what typing would.
    clearTimeout(pending.current);
    onEnter?.(event);
  };
  const pressEnter = () => {
    field.current?.dispatchEvent(new KeyboardEvent("keydown", { key: "Enter", bubbles: true }));
  };

  return (
    <StyledSearch role="search" {...formProps} height={height} onSubmit={(event) => event.preventDefault()}>
      {onEnter && text ? (
        <SearchButtonStyled name="search" label={t("search-field.submit")} onClick={pressEnter} />
      ) : (
        <SearchIconStyled name="search" />
      )}
      <input
        ref={field}
        type="search"
        enterKeyHint="search"
        autoComplete="off"
        aria-label={placeholder}
        value={text}
        onChange={type}
        onKeyDown={press}
        {...{ id, placeholder, tabIndex, autoFocus, onFocus, onClick }}
      />
      {text && <CancelButtonStyled name="cancel" label={t("search-field.clear")} onClick={clear} />}
    </StyledSearch>
  );
}

export const StyledSearch = styled("form", { shouldForwardProp: (prop) => prop !== "height" })<{
  height: number;
}>`
  position: relative;
  display: flex;
  align-items: center;
  height: ${({ height }) => height}px;
  border: 1px solid #ebebeb;
  border-radius: 3px;
  background: #fff;
  transition:
    border-color ${tokens.motion.fast},
    box-shadow ${tokens.motion.fast};

  @media (pointer: coarse) {
    min-height: 44px;
  }

  &:hover:not(:focus-within) {
    border-color: #545454;
  }

  &:focus-within {
    border-color: ${tokens.color.focus};
    box-shadow: 0 2px 10px #75757533;
  }

  /* The ring belongs to the whole field. */
  body:not(.using-mouse) &:has(input:focus-visible) {
    outline: 3px solid ${tokens.color.focus};
    outline-offset: -1px;
  }

  body:not(.using-mouse) & input:focus-visible {
    outline: 0;
    box-shadow: none;
  }

  input {
    flex: 1;
    min-width: 0;
    height: 100%;
    min-height: 0;
    padding: 0 40px 0 0;
    border: 0;
    border-radius: 0;
    font-size: 14px;
    font-weight: 600;
    background: none;
    box-shadow: none;
    appearance: none;

    &::-webkit-search-decoration,
    &::-webkit-search-cancel-button,
    &::-webkit-search-results-button,
    &::-webkit-search-results-decoration {
      display: none;
    }

    &::placeholder {
      font-weight: 400;
    }

    &:hover::placeholder {
      color: #545454;
    }
  }
`;

export const SearchIconStyled = styled(Icon)`
  margin: 0 8px 0 16px;
  font-size: 16px;
  color: ${tokens.color.textTertiary};
`;

/** In the icon's place, once there is something to search for. */
export const SearchButtonStyled = styled(IconButton)`
  height: auto;
  padding: 0 8px 0 16px;
  font-size: 16px;
  color: ${tokens.color.textTertiary};
`;

export const CancelButtonStyled = styled(IconButton)`
  position: absolute;
  z-index: 1;
  right: 0;
  height: 100%;
  font-size: 14px;
  color: ${tokens.color.textTertiary};
`;
