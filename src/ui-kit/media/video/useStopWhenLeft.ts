/** Pages below an overlay stay alive. Their videos must not go on playing. */
import { type RefObject, useEffect, useEffectEvent } from "react";
import { navigationMgr } from "../../../core/page/navigationMgr";
import type { Page } from "../../../core/page/Page";

export function useStopWhenLeft(player: RefObject<HTMLElement | null>, stop: () => void): void {
  const stopElsewhere = useEffectEvent(({ page }: { page: Page }) => {
    if (player.current && !page.widget?.contains(player.current)) stop();
  });
  useEffect(() => {
    const navigation = navigationMgr();
    const onNavigate = (event: { page: Page }) => stopElsewhere(event);
    navigation?.on("onNavigate", onNavigate);
    return () => void navigation?.off("onNavigate", onNavigate);
  }, []);
}
