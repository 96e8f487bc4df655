/** Pages below an overlay stay alive. Their videos must not go on playing. */
import { type RefObject, useEffect, useEffectEvent } from "react";
import { navigationMgr } from "../../../core/page/navigationMgr";

export function useStopWhenLeft(player: RefObject<HTMLElement | null>, stop: () => void): void {
  const stopBelow = useEffectEvent(() => {
    const page = navigationMgr()?.getPage();
    if (player.current && !page?.widget?.contains(player.current)) stop();
  });
  useEffect(() => {
    const navigation = navigationMgr();
    const onNavigate = () => stopBelow();
    navigation?.on("onNavigate", onNavigate);
    return () => void navigation?.off("onNavigate", onNavigate);
  }, []);
}
