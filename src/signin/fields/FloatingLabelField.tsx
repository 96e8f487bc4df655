/** The floating-label field for the hand-built sign-in pages: renders itself into an element and stays there. */
import { createElement } from "../../ui-kit/dom/createElement";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { type FloatingLabelHandle, FloatingLabelInput, type FloatingLabelProps } from "./FloatingLabelInput";

export interface FloatingLabelOptions extends FloatingLabelProps {
  /** Further classes of the group. */
  classes?: string[];
}

export class FloatingLabelField {
  /** For whoever sends the form; the field itself does not read it. */
  required?: boolean;
  #container?: HTMLElement;
  #input?: FloatingLabelHandle;

  /** Without a parent nothing is rendered. */
  constructor({ classes, ...options }: FloatingLabelOptions = {}, parent?: HTMLElement | null) {
    if (!parent) return;
    const className = classes?.join(" ") ?? options.className;
    const container = createElement("div", "floating-input-parent");
    if (options.slug) container.dataset.slug = options.slug;
    parent.append(container);
    this.#container = container;
    const keep = (input: FloatingLabelHandle | null) => {
      this.#input = input ?? undefined;
    };
    renderInto(container, <FloatingLabelInput {...options} className={className} ref={keep} />);
  }

  getValue(): string {
    return this.#input?.value ?? "";
  }

  setValue(value: string): void {
    if (this.#input) this.#input.value = value;
  }

  get field(): HTMLInputElement | undefined {
    return this.#input?.field;
  }

  getWidget(): HTMLElement | undefined {
    return this.#input?.widget;
  }

  highlight(withoutFocus = false): void {
    this.#input?.highlight(withoutFocus);
  }

  dispose(): void {
    unmountSafely(this.#container);
  }
}
