/** A colour of a form: a swatch that opens a picker. */
import { css } from "@emotion/react";
import { autoUpdate, flip, offset, shift, useFloating } from "@floating-ui/react";
import { type ReactNode, useEffect, useState } from "react";
import { tokens } from "../../theme/tokens";
import { UiCommonsColors } from "../uiCommons";
import { useConfigField } from "../useConfigField";
import { ColorPicker } from "./ColorPicker";

/**
 * The colour itself is no prop: it is read from the form under name and written back there.
 * defaultValue is only displayed and handed to the picker, so the form keeps its empty value until
 * a colour is chosen.
 */
export interface ColorPickerFieldProps {
  name: string;
  label?: string;
  /** Shown as long as no colour is chosen. */
  placeholder?: string;
  /** The colour that holds as long as none is chosen. */
  defaultValue?: string;
  presetColors?: string[];
  /** Stands below the picker. */
  children?: ReactNode;
}

export function ColorPickerField(props: ColorPickerFieldProps): ReactNode {
  const { name, label, placeholder, defaultValue = "", presetColors, children } = props;
  // An empty text counts as no colour, since the lines below fall back with || and not with ??.
  const { value, setValue, inputProps } = useConfigField<string>(name, { "aria-label": label });
  const [isOpen, setOpen] = useState(false);
  // Held in state and not in a ref, because the element is read while rendering, to give the panel
  // its place.
  const [swatch, setSwatch] = useState<HTMLButtonElement | null>(null);
  // For closings that leave the focus inside the panel, which is about to vanish. onLeave below
  // only closes: the user has already moved on, and focusing the swatch would pull them back.
  const close = () => {
    setOpen(false);
    swatch?.focus();
  };
  return (
    <div css={fieldLook}>
      <button
        ref={setSwatch}
        type="button"
        id={inputProps.id}
        aria-label={label}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        className="swatch"
        style={{ background: value || defaultValue }}
        onClick={() => setOpen(!isOpen)}
      />
      <span>
        {label && <span className="label">{label}</span>}
        <span css={label && { fontSize: 13, color: tokens.color.textTertiary }}>{value || placeholder}</span>
      </span>
      {isOpen && (
        <ColorPanel place={swatch} onClose={close} onLeave={() => setOpen(false)} label={label}>
          <ColorPicker color={value || defaultValue} onChoose={setValue} presetColors={presetColors} />
          {children}
        </ColorPanel>
      )}
    </div>
  );
}

interface ColorPanelProps {
  /** The element that the panel stands at. */
  place: Element | null;
  label?: string;
  onClose: () => void;
  /** The focus has gone elsewhere, and stays there. */
  onLeave: () => void;
  children: ReactNode;
}

function ColorPanel({ place, label, onClose, onLeave, children }: ColorPanelProps): ReactNode {
  // The panel stands 4 px below the swatch, changes to the side above where room is short, and
  // keeps 8 px from the window's edge. autoUpdate repeats this while the panel is mounted, for
  // instance on scrolling.
  const { refs, floatingStyles } = useFloating({
    elements: { reference: place },
    placement: "bottom-start",
    middleware: [offset(4), flip({ crossAxis: false }), shift({ padding: 8 })],
    whileElementsMounted: autoUpdate,
  });
  // Without the focus inside, neither the key handler nor the blur handler below would hear
  // anything. Scrolling is prevented because the panel may not have its final position yet.
  useEffect(() => refs.floating.current?.focus({ preventScroll: true }), [refs]);
  return (
    <>
      <div css={{ position: "fixed", zIndex: 2, inset: 0 }} onClick={onClose} />
      <div
        ref={refs.setFloating}
        role="dialog"
        aria-label={label}
        tabIndex={-1}
        css={panelLook}
        style={floatingStyles}
        onBlur={({ currentTarget, relatedTarget }) => {
          // React's blur events bubble, so moves between the panel's own controls arrive here too
          // and are ignored. Without a relatedTarget, as when the window loses the focus, the
          // panel stays open.
          if (relatedTarget && !currentTarget.contains(relatedTarget)) onLeave();
        }}
        onKeyDown={(event) => {
          // Enter closes only from an input; on a button, such as a preset colour, it must still
          // press that button.
          const isTyped = event.key === "Enter" && event.target instanceof HTMLInputElement;
          if (event.key !== "Escape" && !isTyped) return;
          // Else Escape would close the dialog around the form, and Enter submit it.
          event.preventDefault();
          onClose();
        }}
      >
        {children}
      </div>
    </>
  );
}

const fieldLook = css`
  position: relative;
  display: flex;
  align-items: center;
  gap: 8px;
  min-height: 48px;
  font-size: 14px;

  .swatch {
    flex: none;
    width: 32px;
    height: 32px;
    border: 1px solid ${UiCommonsColors.COLOR_BORDER};
    border-radius: 50%;
  }

  .label {
    display: block;
    font-size: 12px;
  }
`;

/**
 * Has to lie above the full-window layer with z-index 2, or clicks meant for the picker would
 * close it.
 */
const panelLook = css`
  z-index: 3;
  width: 220px;
  padding: 10px;
  border-radius: ${tokens.radius.small};
  background: ${tokens.color.surface};
  box-shadow: ${tokens.shadow.medium};
`;
