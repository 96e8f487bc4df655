/** Tells when the reader has something before their eyes: browsers look only while the tab is open. */
import { navigationMgr } from "../../../core/page/navigationMgr";

/** Answers the function that ends the waiting. */
export function whenSeen(element: HTMLElement, onSeen: () => void): () => void {
  const navigation = navigationMgr();
  const isCovered = () => {
    const cover = navigation?.getAllOverlays().at(-1)?.widget;
    return Boolean(cover) && !cover?.contains(element);
  };
  const observer = new IntersectionObserver((entries) => {
    if (entries.at(-1)?.isIntersecting && !isCovered()) onSeen();
  });
  // An observer tells at once about what it has not watched before.
  const look = () => {
    observer.unobserve(element);
    observer.observe(element);
  };
  look();
  navigation?.on("onOverlayClosed", look);
  return () => {
    observer.disconnect();
    navigation?.off("onOverlayClosed", look);
  };
}
