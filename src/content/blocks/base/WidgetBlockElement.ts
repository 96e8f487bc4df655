/** A block that behaves like a widget: with a title, on a card, and for some devices and groups only. */
import type { ReactNode } from "react";
import { App } from "../../../core/config/App";
import type { BlockWindow } from "./BlockDefinition";
import type { BlockKind, WidgetBlockDrawing } from "./BlockKind";
import { BlockUtil } from "./BlockUtil";
import { BlockVisibility, type DeviceVisibility } from "./BlockVisibility";
import { type ContentBlock, ContentBlockElement } from "./ContentBlockElement";
import {
  DEVICE_VISIBILITY_ATTRIBUTE,
  GROUP_VISIBILITY_ONLYIF_ATTRIBUTE,
  GROUP_VISIBILITY_UNLESS_ATTRIBUTE,
  ON_CARD_ATTRIBUTE,
  TITLE_LINK_ATTRIBUTE,
  VISIBILITY_ATTRIBUTES,
  WIDGET_TITLE_ATTRIBUTE,
} from "./WidgetBlockConstants";

export interface WidgetBlock extends ContentBlock {
  /** Without the attribute "on-card". */
  readonly defaultOnCard: boolean;
  widgetTitle: string;
  titleLink: string;
  isOnCard: boolean;
  get deviceVisibility(): DeviceVisibility;
  /**
   * Takes any text, while the getter gives only normalized values; hence the two types.
   */
  set deviceVisibility(value: string | undefined);
  groupVisibilityOnlyif: string;
  groupVisibilityUnless: string;
  isVisible(): boolean;
  /** The dialog in which editors set the block up. It calls `close` when it is done. */
  renderConfig(close: () => void): ReactNode;
}

/**
 * Makes a new class at each call, bound to the given window and kind. Defaults, drawing and the
 * need for an account come from the kind, so the instances of one class share them.
 */
export function WidgetBlockElement(win: BlockWindow | undefined, kind: BlockKind<WidgetBlockDrawing>) {
  return class WidgetBlockElement extends ContentBlockElement(win, kind) implements WidgetBlock {
    get defaultOnCard(): boolean {
      return kind.defaultOnCard ?? false;
    }

    renderConfig(close: () => void): ReactNode {
      // Gives undefined as long as the kind has no drawing, so the dialog has content only once
      // that is there.
      return kind.drawing?.renderConfig(this, close);
    }

    get widgetTitle(): string {
      return this.getAttribute(WIDGET_TITLE_ATTRIBUTE) ?? "";
    }
    set widgetTitle(title: string) {
      BlockUtil.updateAttribute(this, WIDGET_TITLE_ATTRIBUTE, title);
    }

    get titleLink(): string {
      return this.getAttribute(TITLE_LINK_ATTRIBUTE) ?? "";
    }
    set titleLink(link: string) {
      BlockUtil.updateAttribute(this, TITLE_LINK_ATTRIBUTE, link);
    }

    get isOnCard(): boolean {
      const stored = this.getAttribute(ON_CARD_ATTRIBUTE);
      // Only a missing attribute falls back to the kind. Any value other than exactly "true" means
      // no card, even where the kind has one by default.
      return stored === null ? this.defaultOnCard : stored === "true";
    }
    /** Stored only where the block differs from its kind. */
    set isOnCard(value: boolean) {
      // An empty value takes the attribute away. With a default of false, false stores nothing and
      // true stores "true"; with a default of true, false stores "false" and true stores nothing.
      BlockUtil.updateAttribute(this, ON_CARD_ATTRIBUTE, value === this.defaultOnCard ? "" : String(value));
    }

    get deviceVisibility(): DeviceVisibility {
      // Normalized on reading as well as on writing, because stored markup need not have come
      // through the setter.
      return BlockVisibility.normalizeDeviceVisibility(this.getAttribute(DEVICE_VISIBILITY_ATTRIBUTE));
    }
    set deviceVisibility(value: string | undefined) {
      const devices = BlockVisibility.normalizeDeviceVisibility(value);
      BlockUtil.updateAttribute(this, DEVICE_VISIBILITY_ATTRIBUTE, devices);
    }

    get groupVisibilityOnlyif(): string {
      return BlockVisibility.normalizeGroupVisibility(this.getAttribute(GROUP_VISIBILITY_ONLYIF_ATTRIBUTE));
    }
    set groupVisibilityOnlyif(ids: string) {
      // The list is cleaned before it is stored, so that the attribute holds the same form that
      // the getter returns.
      const list = BlockVisibility.normalizeGroupVisibility(ids);
      BlockUtil.updateAttribute(this, GROUP_VISIBILITY_ONLYIF_ATTRIBUTE, list);
    }

    get groupVisibilityUnless(): string {
      return BlockVisibility.normalizeGroupVisibility(this.getAttribute(GROUP_VISIBILITY_UNLESS_ATTRIBUTE));
    }
    set groupVisibilityUnless(ids: string) {
      const list = BlockVisibility.normalizeGroupVisibility(ids);
      BlockUtil.updateAttribute(this, GROUP_VISIBILITY_UNLESS_ATTRIBUTE, list);
    }

    /** A widget around it has decided already. */
    isVisible(): boolean {
      // Comes before the question about the wrapper: on a public page a block that needs an
      // account is hidden inside a widget too.
      if (kind.needsAccount && App.isPublic) return false;
      return BlockUtil.isLegacyWrapped(this) || BlockVisibility.isVisible(this);
    }

    /** Whoever must not see the block does not get it; that is decided once. */
    override connectedCallback(): void {
      // In an editor the block stays whatever its visibility says, or nobody could change it and
      // saving would lose it. For a reader it leaves the document without the base class being
      // called, so no drawing starts. A later change of device or groups does not bring it back.
      if (this.isInEditor || this.isVisible()) super.connectedCallback();
      else this.remove();
    }

    override attributeChangedCallback(name: string): void {
      // Editors see the effect of a changed visibility, so there the base class hears of it. For
      // readers the decision has been made, and only the other attributes count.
      if (this.isInEditor || !VISIBILITY_ATTRIBUTES.includes(name)) super.attributeChangedCallback(name);
    }
  };
}
