/** A row of a list: icon or portrait, a title with a quiet line below, and what belongs to it at the end. */
import type { MouseEventHandler, ReactNode } from "react";
import { Icon } from "../icons/Icon";
import "./layout.css";

export interface ListRowProps {
  title: ReactNode;
  text?: ReactNode;
  /** An icon, or a portrait of 40 px. */
  start?: ReactNode;
  /** A count, a state, a switch. */
  end?: ReactNode;
  /** With an address the row is a link; with `onClick` alone, a button. */
  href?: string;
  /** The link leads out of the app, into a window of its own. */
  opensWindow?: boolean;
  onClick?: MouseEventHandler<HTMLElement>;
  /** Shows that the row leads on to a page of its own. */
  withArrow?: boolean;
  className?: string;
  id?: string;
}

/** Stands in `<ul className="list-rows">`. */
export function ListRow({ title, text, start, end, href, onClick, ...rest }: ListRowProps): ReactNode {
  const { id } = rest;
  const className = ["list-row", rest.className].filter(Boolean).join(" ");
  const content = (
    <>
      {start}
      <span className="list-row-text">
        {title}
        {text && <small>{text}</small>}
      </span>
      {end && <span className="list-row-end">{end}</span>}
      {rest.withArrow && <Icon name="next" className="list-row-arrow" />}
    </>
  );
  return <li>{frame()}</li>;

  function frame(): ReactNode {
    if (href !== undefined) {
      const window = rest.opensWindow && { target: "_blank", rel: "noopener noreferrer" };
      return (
        <a {...{ id, className, href, onClick }} {...window}>
          {content}
        </a>
      );
    }
    if (!onClick) return <div {...{ id, className }}>{content}</div>;
    return (
      <button type="button" {...{ id, className, onClick }}>
        {content}
      </button>
    );
  }
}
