/** The one search field of the app; its callers bring the handlers. */
import type {
  FocusEventHandler,
  KeyboardEvent,
  KeyboardEventHandler,
  MouseEventHandler,
  ReactNode,
} from "react";

export interface SearchInputProps {
  placeholder?: string;
  onQuery?: (text: string) => void;
  /** Calls `onQuery` only after typing pauses. */
  enableDebounce?: boolean;
  /** The user emptied the field with its clear button. */
  onClear?: () => void;
  /** The event's target holds the field's value. */
  onEnter?: (event: KeyboardEvent<HTMLInputElement>) => void;
  /** Text set from outside; absent: the field keeps what was typed. */
  externalValue?: string;
  /** In px. */
  height?: number;
  id?: string;
  className?: string;
  tabIndex?: number;
  autoFocus?: boolean;
  onFocus?: FocusEventHandler<HTMLInputElement>;
  onClick?: MouseEventHandler<HTMLInputElement>;
  onKeyDown?: KeyboardEventHandler<HTMLInputElement>;
  "data-testid"?: string;
}

export function SearchInput(_props: SearchInputProps): ReactNode {
  return null;
}
