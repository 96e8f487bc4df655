/** What stands in the editor: the form, and for posts the settings and what else can be done with them. */
import { type ReactNode, useEffect, useRef, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { SectionSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { StudioLink } from "../../ui-kit/studio-link/StudioLink";
import type { Editing } from "./Editing";
import { PostActions } from "./PostActions";

/**
 * fullEditorLink adds a link above the form once the editor is open, except on phones.
 */
export interface EditorContentProps {
  editing: Editing;
  fullEditorLink?: string;
}

export function EditorContent({ editing, fullEditorLink }: EditorContentProps): ReactNode {
  const t = useTranslate();
  const place = useRef<HTMLDivElement>(null);
  // "loading" leads to "restored" when open() reports that unsaved text was put back, to "open"
  // when it did not, and to "failed" when it rejects.
  const [state, setState] = useState<"loading" | "failed" | "restored" | "open">("loading");
  useEffect(() => {
    // The effect runs again after each change of state, and this guard lets it open the form in
    // "loading" alone. That is also how a retry works: the reload button sets "loading" again, and
    // the form is opened once more into the same element, which is rendered in every state.
    if (state !== "loading" || !place.current) return;
    editing.open(place.current).then(
      (isRestored) => setState(isRestored ? "restored" : "open"),
      (error: unknown) => {
        defaultOnError(error);
        setState("failed");
      },
    );
  }, [editing, state]);
  const [refreshes, setRefreshes] = useState(0);
  // The state may be "open" already when a refresh comes, so setting it again would change
  // nothing. The counter makes the key of PostActions differ, for example from "open 0" to "open
  // 1", and React mounts it anew with the toolbar and item that the editing holds by then.
  useEffect(() => {
    editing.whenRefreshed(() => {
      setState("open");
      setRefreshes((count) => count + 1);
    });
  }, [editing]);
  // Nothing is dropped until the user has agreed to lose the changes. Going to "open" then takes
  // the notice about unsaved text away.
  const startOver = () =>
    navigationMgr()?.confirmChangeDiscard(() => {
      editing.startOver();
      setState("open");
    });
  const isOpen = state === "restored" || state === "open";
  return (
    <div onInput={editing.keepLater} onClick={editing.keepLater}>
      {isOpen && fullEditorLink && !App.isMobile && (
        <span ref={(link) => link?.replaceChildren(StudioLink.create(fullEditorLink))} />
      )}
      {state === "failed" && <ErrorBlankSlate onReloadClick={() => setState("loading")} />}
      {state === "restored" && (
        <p className="editor-unsaved" role="status">
          {t("editor.unsaved.text")}
          <button type="button" onClick={() => void startOver()}>
            {t("editor.unsaved.drop")}
          </button>
        </p>
      )}
      <div ref={place} />
      {state === "loading" && <SectionSpinner />}
      {isOpen && editing.item.contentType === "post" && (
        <PostActions key={`${state} ${refreshes}`} editing={editing} />
      )}
    </div>
  );
}
