/** Invites the reader to share something: a line in the page, or a round button above it. */
import { type ReactNode, useEffect, useState } from "react";
import { Icon } from "../../../ui-kit/icons/Icon";
import "./create-post.css";

export interface CreatePostWidgetProps {
  type: "field" | "fab";
  text: string;
  /** The reader's picture. */
  userProfile?: ReactNode;
  isEditor?: boolean;
  /** While it scrolls, the round button is out of the way. Default: the window. */
  scrollEl?: HTMLElement | Window;
  onClick?: () => void;
}

/**
 * In the editor the field is drawn whatever the type says, so a "fab" can be seen and chosen there
 * like a line of the page.
 */
export function CreatePostWidget(props: CreatePostWidgetProps): ReactNode {
  return props.isEditor || props.type === "field" ? (
    <InlineField {...props} />
  ) : (
    <FloatingButton {...props} />
  );
}

function InlineField({ text, userProfile, isEditor, onClick }: CreatePostWidgetProps): ReactNode {
  return (
    <div
      role="button"
      tabIndex={0}
      className="ui-commons__create-post-widget field"
      data-still={isEditor}
      onClick={isEditor ? undefined : onClick}
      onKeyDown={(event) => {
        // A div has no keys of its own, so Enter and Space stand in for the click here. In the
        // editor they pass through untouched.
        if (isEditor || (event.key !== "Enter" && event.key !== " ")) return;
        // Space would scroll the page as well.
        event.preventDefault();
        onClick?.();
      }}
    >
      {userProfile ?? (
        <span className="create-post-person">
          <Icon name="person" />
        </span>
      )}
      <span className="create-post-text">{text}</span>
      <Icon name="edit2" />
    </div>
  );
}

function FloatingButton({ text, scrollEl, onClick }: CreatePostWidgetProps): ReactNode {
  // The fallback is read while rendering and is the same object each time, so the effect in the
  // hook does not start again.
  const isScrolling = useIsScrolling(scrollEl ?? window);
  return (
    <button
      type="button"
      tabIndex={0}
      aria-label={text}
      className="ui-commons__create-post-widget fab"
      data-hidden={isScrolling}
      onClick={onClick}
    >
      <Icon name="edit2" />
    </button>
  );
}

/**
 * Milliseconds without a scroll event after which the button comes back.
 */
const restAfterScrolling = 250;

/**
 * True from the first scroll event until the element has been at rest for the whole wait.
 */
function useIsScrolling(scrollEl: HTMLElement | Window): boolean {
  const [isScrolling, setScrolling] = useState(false);
  useEffect(() => {
    let rest: ReturnType<typeof setTimeout> | undefined;
    const onScroll = () => {
      setScrolling(true);
      // Each event starts the wait anew: after events at 0, 100 and 200 ms the state turns false
      // at 450 ms, not at 250.
      clearTimeout(rest);
      rest = setTimeout(() => setScrolling(false), restAfterScrolling);
    };
    scrollEl.addEventListener("scroll", onScroll, { passive: true });
    return () => {
      // The cleared timer can no longer reset the state, so that happens here; otherwise the
      // button could stay hidden after a change of element.
      scrollEl.removeEventListener("scroll", onScroll);
      clearTimeout(rest);
      setScrolling(false);
    };
  }, [scrollEl]);
  return isScrolling;
}
