/** Keeps what was last shown in place while it fades, and says in which of the two states it is. */
import { type ReactNode, useEffect, useState } from "react";

export enum TransitionState {
  Entered = "entered",
  Exited = "exited",
}

type Animation = boolean | "inOut" | "always";

export interface TransitionProps<Id> {
  /** What is to be shown; nothing lets the last one fade. */
  id?: Id | null;
  /** In ms. */
  duration?: number;
  /** "inOut": one thing takes the place of another at once; "always": only after the first has faded. */
  animate?: Animation;
  children: (id: Id | null | undefined, state: TransitionState) => ReactNode;
}

interface Shown<Id> {
  id: Id;
  state: TransitionState;
  /** The id that was given last; differs from `id` while that one fades. */
  next: Id;
}

export function Transition<Id>({ id, duration, animate = false, children }: TransitionProps<Id>): ReactNode {
  const [shown, setShown] = useState(() => settled(id));
  if (shown.next !== id) setShown(follow(shown, id, animate));

  const { next } = shown;
  const isFading = shown.id !== next;
  useEffect(() => {
    if (!isFading) return undefined;
    const timer = setTimeout(() => setShown(settled(next)), duration || 500);
    return () => clearTimeout(timer);
  }, [isFading, next, duration]);

  return children(shown.id, shown.state);
}

function settled<Id>(id: Id): Shown<Id> {
  return { id, next: id, state: id == null ? TransitionState.Exited : TransitionState.Entered };
}

function follow<Id>(shown: Shown<Id>, id: Id, animate: Animation): Shown<Id> {
  if (!animate) return { id, next: id, state: shown.state };
  const fades = shown.state === TransitionState.Entered && (id == null || animate === "always");
  return fades ? { id: shown.id, next: id, state: TransitionState.Exited } : settled(id);
}
