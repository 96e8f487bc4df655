/**
 * Parts of a screen whose code comes when they are first shown. One that does not arrive leaves a small notice in its
 * place; the rest of the screen stays, which React's own `lazy` would take down.
 */
import { type ComponentType, createElement, type ReactNode, useEffect, useState } from "react";
import { MissingPart } from "./MissingPart";
import { waitForPart } from "./lateParts";

/** Answers nothing for a part that is switched off. */
type LoadPart<Props> = () => Promise<ComponentType<Props> | undefined>;

export type LazyPart<Props> = ComponentType<Props> & {
  /** For parts that have to appear together. Never fails. */
  preload(): Promise<void>;
};

export function lazyPart<Props extends object>(
  load: LoadPart<Props>,
  waiting: ReactNode = null,
): LazyPart<Props> {
  let Part: ComponentType<Props> | undefined;
  let state: "waiting" | "there" | "missing" = "waiting";
  let arrival: Promise<void> | undefined;

  const preload = () =>
    (arrival ??= load().then(
      (component) => {
        Part = component;
        state = "there";
      },
      (error: unknown) => {
        console.warn(error);
        state = "missing";
      },
    ));

  function Place(props: Props): ReactNode {
    const [shown, setShown] = useState(state);
    useEffect(() => {
      if (shown !== "waiting") return undefined;
      let isGone = false;
      const stopWaiting = waitForPart();
      void preload().then(() => {
        stopWaiting();
        if (!isGone) setShown(state);
      });
      return () => {
        isGone = true;
        stopWaiting();
      };
    }, [shown]);
    if (shown === "waiting") return waiting;
    if (shown === "missing") return <MissingPart />;
    return Part && createElement(Part, props);
  }
  return Object.assign(Place, { preload });
}
