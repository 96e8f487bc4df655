/** A text field whose label lies inside while it is empty, and floats above its border once there is text. */
import {
  type InputHTMLAttributes,
  type ReactNode,
  type Ref,
  useImperativeHandle,
  useRef,
  useState,
} from "react";
import { flushSync } from "react-dom";
import { highlight } from "../../ui-kit/dom/highlight";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import { Icon } from "../../ui-kit/icons/Icon";
import { IconName } from "../../ui-kit/icons/IconName";
import { createSlug } from "../../ui-kit/text/createSlug";
import { trim } from "../../ui-kit/text/trim";
import "./fields.css";

export interface FloatingLabelProps {
  type?: string;
  value?: string;
  label?: string;
  /** Also the accessible name. */
  placeholder?: string;
  description?: string;
  /** The name of an icon. */
  icon?: string;
  slug?: string;
  className?: string;
  disabled?: boolean;
  required?: boolean;
  hidden?: boolean;
  /** Passwords only: offers to show the characters. The form around has to listen with `revealPassword`. */
  revealable?: boolean;
  /** The browser neither completes nor corrects what is typed. */
  preventCorrections?: boolean;
  name?: string;
  /** Win over the attributes that follow from the rest. */
  fieldParams?: InputHTMLAttributes<HTMLInputElement>;
}

/** The field for code that is no component. */
export interface FloatingLabelHandle {
  value: string;
  disabled: boolean;
  readonly field: HTMLInputElement;
  /** The group of label, icon and input. */
  readonly widget: HTMLElement;
  highlight(withoutFocus?: boolean): void;
}

/** Keeps the browser from completing and correcting names and codes. */
export const uncorrected = {
  autoComplete: "off",
  autoCorrect: "off",
  autoCapitalize: "off",
  spellCheck: false,
};

export function FloatingLabelInput({
  type = "text",
  value = "",
  label,
  placeholder = "",
  description = "",
  icon,
  slug = "",
  className,
  required = false,
  hidden = false,
  preventCorrections = false,
  name,
  fieldParams,
  ref,
  ...props
}: FloatingLabelProps & { ref?: Ref<FloatingLabelHandle> }): ReactNode {
  const [isEmpty, setEmpty] = useState(!value);
  const [isDisabled, setDisabled] = useState(props.disabled === true);
  const field = useRef<HTMLInputElement>(null);
  const group = useRef<HTMLDivElement>(null);
  const isRevealable = props.revealable === true && type === "password";

  useImperativeHandle(ref, () => {
    const [input, widget] = [field.current, group.current] as [HTMLInputElement, HTMLElement];
    return {
      get value() {
        return input.value;
      },
      set value(text) {
        input.value = text;
        flushSync(() => setEmpty(text === ""));
      },
      get disabled() {
        return input.disabled;
      },
      set disabled(disables) {
        flushSync(() => setDisabled(disables));
      },
      field: input,
      widget,
      highlight: (withoutFocus = false) => {
        highlight(widget);
        if (!withoutFocus) AccessibilityHelper.attemptFocus(input);
      },
    };
  }, []);

  const groupClasses = [
    "input-group floating-label",
    isEmpty && "empty",
    isDisabled && "disabled",
    icon && "with-icon custom-icon",
    createSlug(slug),
    className,
    isRevealable && "with-reveal-icon reveal-icon-hidden",
  ];
  return (
    <div className={["floating-wrapper", slug, hidden && "hidden"].filter(Boolean).join(" ")}>
      <div ref={group} className={groupClasses.filter(Boolean).join(" ")}>
        {icon && <Icon char={icon in IconName ? IconName[icon as keyof typeof IconName] : icon} />}
        {isRevealable && (
          <span className="reveal-icon" aria-hidden="true">
            <Icon name="view" />
          </span>
        )}
        {label && (
          <label className="label" aria-hidden={isEmpty}>
            {label}
          </label>
        )}
        <input
          ref={field}
          type={type}
          defaultValue={value}
          placeholder={placeholder}
          aria-label={placeholder}
          name={name}
          onChange={({ target }) => setEmpty(target.value === "")}
          {...(preventCorrections && uncorrected)}
          {...fieldParams}
          {...(isDisabled && { disabled: true, "aria-disabled": true })}
          {...(required && { required: true, "aria-required": true })}
        />
      </div>
      {trim(description) && <div className="floating-description">{description}</div>}
    </div>
  );
}
