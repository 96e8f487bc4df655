/** For dialogs that open at once, although their content is still to come. */
import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { inTime } from "../../core/api/inTime";
import { defaultOnError } from "../errors/defaultOnError";
import { lazyPart } from "../lazy/lazyPart";
import { SectionSpinner } from "../spinner/LoaderSpinner";

/** Content whose code comes with the first dialog that shows it. */
export const lazyContent = <Props extends object>(load: Parameters<typeof lazyPart<Props>>[0]) =>
  lazyPart(load, <SectionSpinner />);

interface LoadedContentProps<Values> {
  /** Asked once. */
  load: () => Promise<Values>;
  /** For values that don't come. */
  close: () => void;
  children: (values: Values) => ReactNode;
}

export function LoadedContent<Values>({ load, close, children }: LoadedContentProps<Values>): ReactNode {
  const [loaded, setLoaded] = useState<{ values: Values }>();
  const start = useEffectEvent(() => inTime(load()));
  const giveUp = useEffectEvent((error: unknown) => {
    defaultOnError(error);
    close();
  });
  useEffect(() => {
    let isGone = false;
    start().then(
      (values) => !isGone && setLoaded({ values }),
      (error) => !isGone && giveUp(error),
    );
    return () => {
      isGone = true;
    };
  }, []);
  return loaded ? children(loaded.values) : <SectionSpinner />;
}
