import { createElement } from "../../../ui-kit/dom/createElement";
import { prefersReducedMotion } from "../../../ui-kit/dom/prefersReducedMotion";
import type { AnimationType } from "./animationTypes";

/** Above all pages, which can be used all the while, and below dialogs. */
const wrapperStyle =
  "pointer-events:none;position:absolute;z-index:300;top:0;left:0;width:100%;height:100%;overflow:hidden;";

/** The reader looks at the page first. */
const delay = 1000;

/** Plays an animation over the page, once. The answer ends it, also before it has begun. */
export function celebrate(place: HTMLElement, type: AnimationType): () => void {
  if (prefersReducedMotion()) return () => undefined;
  const wrapper = createElement("div", "animation-wrapper");
  wrapper.style.cssText = wrapperStyle;
  place.append(wrapper);
  let animation: { destroy(): void } | undefined;
  const end = () => {
    clearTimeout(timer);
    animation?.destroy();
    wrapper.remove();
  };
  const play = async () => {
    const [{ default: player }, { animations }] = await Promise.all([
      import("lottie-web/build/player/lottie_light"),
      import("./celebrations/animations"),
    ]);
    if (!wrapper.isConnected) return;
    const item = player.loadAnimation({
      container: wrapper,
      renderer: "svg",
      loop: false,
      autoplay: true,
      animationData: animations[type](),
      name: type,
      rendererSettings: { preserveAspectRatio: "xMidYMid slice" },
    });
    item.addEventListener("complete", end);
    animation = item;
  };
  const timer = setTimeout(() => play().catch(end), delay);
  return end;
}
