/** Turns something on and off at once. Hand-built pages reach the switch by its members. */
import { Component, createRef, type ReactNode } from "react";
import { yq } from "../../core/yq";
import { AccessibilityHelper } from "../focus/AccessibilityHelper";
import "./switch.css";

export interface SwitchProps {
  /** On only when exactly true; the same goes for `disabled`. */
  status?: unknown;
  disabled?: unknown;
  /** Accessible name. */
  label?: string;
  /**
   * Adds the class `clickable`, but only where `yq.touch` holds.
   */
  touchActiveState?: boolean;
  /** Follows a changed `status`; otherwise the user's choice stays. */
  updateViaProps?: boolean;
  /**
   * Gets the new value, possibly before React has rendered it, so `getStatus` may still answer the
   * old one.
   */
  onToggle?: (status: boolean) => unknown;
}

interface SwitchState {
  status: boolean;
  disabled: boolean;
}

export class Switch extends Component<SwitchProps, SwitchState> {
  override state = { status: this.props.status === true, disabled: this.props.disabled === true };
  #element = createRef<HTMLDivElement>();

  /**
   * React calls this before each render, also after `setState`. With `updateViaProps` the property
   * therefore wins over a click: while `status` is false, a click tells `onToggle(true)`, but the
   * switch stays off until its owner passes true. `disabled` isn't taken over here; after mounting
   * it changes through `disable`.
   */
  static getDerivedStateFromProps({ status, updateViaProps }: SwitchProps): Partial<SwitchState> | null {
    return updateViaProps ? { status: status === true } : null;
  }

  /** `silent`: without telling `onToggle`. */
  toggle(status = !this.state.status, silent = false): void {
    // Holds for silent calls too: a disabled switch has to be enabled before `toggle` can set it.
    if (this.state.disabled) return;
    this.setState({ status });
    if (!silent) this.props.onToggle?.(status);
  }

  /**
   * `disable(false)` makes the switch usable again.
   */
  disable(disabled = true): void {
    this.setState({ disabled });
  }

  getStatus(): boolean {
    return this.state.status;
  }

  /**
   * Null before mounting and after unmounting.
   */
  getWidget(): HTMLDivElement | null {
    return this.#element.current;
  }

  override render(): ReactNode {
    const { status, disabled } = this.state;
    const isClickable = this.props.touchActiveState && yq.touch;
    const classes = ["switch", status ? "on" : "off", disabled && "disabled", isClickable && "clickable"];
    return (
      <div
        ref={this.#element}
        className={classes.filter(Boolean).join(" ")}
        role="switch"
        tabIndex={0}
        aria-label={this.props.label}
        aria-checked={status}
        aria-readonly={disabled}
        onClick={() => this.toggle()}
        onKeyDown={(event) => {
          if (!AccessibilityHelper.isTriggerEvent(event)) return;
          // Stands behind the check, so that keys that don't toggle keep their own effect in the
          // browser.
          event.preventDefault();
          this.toggle();
        }}
      >
        <div className="handle" />
      </div>
    );
  }
}
