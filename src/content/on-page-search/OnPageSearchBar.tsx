/** Shows where a word stands on the page, and leads from one place to the next. */
import {
  type ReactNode,
  type RefObject,
  use,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useState,
} from "react";
import { createPortal } from "react-dom";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { PageContext } from "../../navigation/page-host/PageContext";
import { IconButton } from "../../ui-kit/button/IconButton";
import { reveal } from "../../ui-kit/dom/scrolling";
import { TextMarks } from "./TextMarks";
import "./on-page-search.css";

export interface OnPageSearchBarProps {
  searchTerm: string;
  /** Holds the text. */
  pageRootRef: RefObject<HTMLElement | null>;
  onClose: () => void;
}

/**
 * The marks in the page are the source of truth: useMatches puts them there and returns their
 * elements, the state holds only a position among them, and the effect highlights the element at
 * that position.
 */
export function OnPageSearchBar({ searchTerm, pageRootRef, onClose }: OnPageSearchBarProps): ReactNode {
  const t = useTranslate();
  const matches = useMatches(searchTerm, pageRootRef);
  const [chosen, setChosen] = useState(0);
  // Parts of the page may have gone.
  const current = Math.min(chosen, matches.length - 1);
  // Without matches the position is -1 and this is undefined.
  const match = matches[current];
  // Depends on the element, not on its position: after a redraw the marks are new elements, and
  // the one at the same position needs the class again.
  useEffect(() => {
    match?.classList.add("current");
    void reveal(match).then(() => {
      // Revealing takes time. If the user has moved on meanwhile, the cleanup has taken the class
      // away, and the page must not jump back to the old place.
      if (match?.classList.contains("current")) match.scrollIntoView({ block: "center" });
    });
    return () => match?.classList.remove("current");
  }, [match]);
  useOpenSearch(onClose);

  // Wraps around at both ends. Adding the length avoids a negative remainder: of 5 matches, going
  // back from 0 gives (0 - 1 + 5) % 5 = 4. With no matches the result would be NaN, but the
  // buttons are disabled below two.
  const move = (step: number) => () => setChosen((current + step + matches.length) % matches.length);
  const bar = (
    <div
      className="on-page-search bottom-bar"
      role="search"
      aria-label={t("on-page-search.label")}
      onKeyDown={({ key }) => key === "Escape" && onClose()}
    >
      <span className="term">{searchTerm}</span>
      <span className="count" role="status">
        {matches.length > 0
          ? t("on-page-search.count", current + 1, matches.length)
          : t("on-page-search.none")}
      </span>
      <IconButton
        name="upArrow"
        label={t("on-page-search.previous")}
        disabled={matches.length < 2}
        onClick={move(-1)}
      />
      <IconButton
        name="down"
        label={t("on-page-search.next")}
        disabled={matches.length < 2}
        onClick={move(1)}
      />
      <IconButton name="cancel" label={t("on-page-search.close")} onClick={onClose} />
    </div>
  );
  // Phones, and pages without this element, get the bar where the component stands.
  const wrapper = App.isMobile ? null : document.getElementById("wrapper");
  return wrapper ? createPortal(bar, wrapper) : bar;
}

/** Widgets within the text may draw themselves anew at any time. */
function useMatches(term: string, rootRef: RefObject<HTMLElement | null>): HTMLElement[] {
  const [matches, setMatches] = useState<HTMLElement[]>([]);
  // A layout effect, so that the marks are in place before the browser paints.
  useLayoutEffect(() => {
    const root = rootRef.current;
    if (!root) return undefined;
    const marks = new TextMarks(root, term);
    // The old marks have to go first, or the words within them would be wrapped a second time.
    const update = () => {
      marks.unmark();
      marks.mark();
      // Marking changes the observed text itself. Unless these records are dropped, each update
      // would set off the next one 100 ms later, without end.
      observer.takeRecords();
      setMatches(marks.matches);
    };
    let timer: ReturnType<typeof setTimeout> | undefined;
    // A burst of changes leads to one update, 100 ms after the last of them.
    const observer = new MutationObserver(() => {
      clearTimeout(timer);
      timer = setTimeout(update, 100);
    });
    observer.observe(root, { subtree: true, childList: true, characterData: true });
    // Has to follow the creation of the observer, which update uses.
    update();
    return () => {
      // Observer and timer stop before the marks go; a timer still running would put them back
      // into the page.
      observer.disconnect();
      clearTimeout(timer);
      marks.unmark();
    };
  }, [term, rootRef]);
  return matches;
}

/** The back button of phones closes the search before it leaves the page. */
function useOpenSearch(onClose: () => void): void {
  const page = use(PageContext);
  // Calls the latest onClose without being a dependency, so a new function on each render does not
  // register the search again.
  const close = useEffectEvent(onClose);
  useEffect(() => {
    const { classList } = document.documentElement;
    classList.add("with-on-page-search");
    page.setPageProperty("_isSearchOpen", () => true);
    page.setPageProperty("_closeSearch", () => close());
    return () => {
      classList.remove("with-on-page-search");
      page.setPageProperty("_isSearchOpen", undefined);
    };
  }, [page]);
}
