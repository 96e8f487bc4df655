/** What stands in the editor: the form, and for posts the settings and what else can be done with them. */
import { type ReactNode, useEffect, useRef, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { SectionSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { StudioLink } from "../../ui-kit/studio-link/StudioLink";
import type { Editing } from "./Editing";
import { PostActions } from "./PostActions";

export interface EditorContentProps {
  editing: Editing;
  fullEditorLink?: string;
}

export function EditorContent({ editing, fullEditorLink }: EditorContentProps): ReactNode {
  const [state, setState] = useState(editing.isLoaded ? "loaded" : "loading");
  useEffect(() => {
    if (state !== "loading") return;
    editing.load().then(
      () => setState("loaded"),
      (error: unknown) => {
        defaultOnError(error);
        setState("failed");
      },
    );
  }, [editing, state]);

  if (state === "loading") return <SectionSpinner />;
  if (state === "failed") return <ErrorBlankSlate onReloadClick={() => setState("loading")} />;
  return (
    <>
      <EditorForm editing={editing} />
      {editing.item.contentType === "post" && <PostActions editing={editing} />}
      {fullEditorLink && !App.isMobile && (
        <span ref={(place) => place?.replaceChildren(StudioLink.create(fullEditorLink))} />
      )}
    </>
  );
}

function EditorForm({ editing }: { editing: Editing }): ReactNode {
  const t = useTranslate();
  const place = useRef<HTMLDivElement>(null);
  const [unsaved, setUnsaved] = useState(() => editing.findUnsaved());
  useEffect(() => {
    if (!place.current) return;
    editing.renderForm(place.current, unsaved);
    return () => editing.form?.dispose();
  }, [editing, unsaved]);
  const startOver = () => {
    editing.dropTexts();
    setUnsaved(undefined);
  };
  return (
    <>
      {unsaved && (
        <p className="editor-unsaved" role="status">
          {t("editor.unsaved.text")}
          <button type="button" onClick={startOver}>
            {t("editor.unsaved.drop")}
          </button>
        </p>
      )}
      <div ref={place} />
    </>
  );
}
