/** A page from outside within the app. */
import type { IframeHTMLAttributes, ReactNode, Ref } from "react";
import { webAddress } from "../../core/common/webAddress";
import { BOGUS_ATTRIBUTE } from "../blocks/base/EditorBlockConstants";

export interface OutsideFrameProps extends Omit<IframeHTMLAttributes<HTMLIFrameElement>, "sandbox" | "src"> {
  /** Only web pages are shown. */
  address?: string;
  /** What the page may do; nothing for everything. */
  sandbox?: readonly string[];
  /** Readers can look at it, and that is all. */
  isStatic?: boolean;
  isScrollable?: boolean;
  /** In px, or as CSS writes it. */
  height?: number | string;
  ref?: Ref<HTMLIFrameElement>;
}

export function OutsideFrame(props: OutsideFrameProps): ReactNode {
  const { address, sandbox = [], isStatic = false, isScrollable = true, height, style, ...rest } = props;
  return (
    <iframe
      loading="lazy"
      {...rest}
      // An empty attribute would forbid everything.
      sandbox={sandbox.join(" ") || undefined}
      src={webAddress(address)?.href}
      scrolling={isStatic || !isScrollable ? "no" : "auto"}
      tabIndex={isStatic ? -1 : undefined}
      style={{
        display: "block",
        width: "100%",
        height,
        margin: 0,
        border: 0,
        pointerEvents: isStatic ? "none" : undefined,
        ...style,
      }}
      {...{ [BOGUS_ATTRIBUTE]: "all" }}
    />
  );
}
