/** Help that appears beside a mark, or beside whatever the tooltip is put around. */
import { css } from "@emotion/react";
import {
  FloatingArrow,
  type Placement,
  arrow,
  autoUpdate,
  flip,
  offset,
  safePolygon,
  shift,
  useDismiss,
  useFloating,
  useFocus,
  useHover,
  useInteractions,
  useRole,
} from "@floating-ui/react";
import { type ReactNode, useState } from "react";
import { tokens } from "../theme/tokens";
import { HintIcon } from "./icons/UiCommonsIcons";
import { UiCommonsColors } from "./uiCommons";

export interface TooltipProps {
  content: ReactNode;
  /** The pointer may move into the tooltip, so that links in it can be used. */
  interactive?: boolean;
  /** Name of the mark, for screen readers. */
  ariaLabel?: string;
  className?: string;
  placement?: Placement;
  /** Stands in place of the mark. */
  children?: ReactNode;
}

export function Tooltip(props: TooltipProps): ReactNode {
  const { content, interactive = false, ariaLabel, className, placement = "top", children } = props;
  const [open, setOpen] = useState(false);
  const [arrowElement, setArrowElement] = useState<SVGSVGElement | null>(null);
  const { refs, floatingStyles, context } = useFloating({
    open,
    onOpenChange: setOpen,
    placement,
    // Dialogs cut off what stands outside, except what is fixed to the screen.
    strategy: "fixed",
    middleware: [offset(10), flip(), shift({ padding: 8 }), arrow({ element: arrowElement })],
    whileElementsMounted: autoUpdate,
  });
  const { getReferenceProps, getFloatingProps } = useInteractions([
    useHover(context, { handleClose: interactive ? safePolygon() : null }),
    useFocus(context, { visibleOnly: false }),
    useDismiss(context),
    useRole(context, { role: "tooltip" }),
  ]);
  const referenceProps = getReferenceProps({
    onKeyDown: (event) => {
      // Closes the tooltip, not the dialog around it.
      if (open && event.key === "Escape") event.preventDefault();
    },
  });
  return (
    <span className={className} css={wrapperLook}>
      {children ? (
        <span ref={refs.setReference} css={wrapperLook} {...referenceProps}>
          {children}
        </span>
      ) : (
        <button
          ref={refs.setReference}
          type="button"
          aria-label={ariaLabel}
          css={markLook}
          {...referenceProps}
        >
          <HintIcon />
        </button>
      )}
      {open && (
        <div ref={refs.setFloating} css={tooltipLook} style={floatingStyles} {...getFloatingProps()}>
          {content}
          <FloatingArrow ref={setArrowElement} context={context} fill={UiCommonsColors.COLOR_DARK} />
        </div>
      )}
    </span>
  );
}

const wrapperLook = css`
  display: inline-flex;
`;

/** A finger needs more room than the drawing. */
const markLook = css`
  position: relative;
  border-radius: 50%;
  color: ${tokens.color.textTertiary};

  &::before {
    content: "";
    position: absolute;
    inset: -14px;
  }
`;

const tooltipLook = css`
  z-index: ${tokens.zIndex.dialog};
  width: max-content;
  max-width: min(450px, calc(100vw - 16px));
  padding: 8px 12px;
  font-size: 11px;
  line-height: 14px;
  text-align: left;
  color: #fff;
  background: ${UiCommonsColors.COLOR_DARK};

  a {
    color: inherit;
    text-decoration: underline;
  }
`;
