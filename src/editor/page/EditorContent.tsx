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
import type { UnsavedWork } from "./unsavedWork";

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
      <LoadedItem editing={editing} />
      {fullEditorLink && !App.isMobile && (
        <span ref={(place) => place?.replaceChildren(StudioLink.create(fullEditorLink))} />
      )}
    </>
  );
}

function LoadedItem({ editing }: { editing: Editing }): ReactNode {
  const t = useTranslate();
  const [unsaved, setUnsaved] = useState(() => editing.findUnsaved());
  const startOver = () => {
    editing.dropWork();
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
      <EditorForm editing={editing} unsaved={unsaved} />
      {editing.item.contentType === "post" && (
        <PostActions key={unsaved?.id} editing={editing} unsaved={unsaved?.settings} />
      )}
    </>
  );
}

function EditorForm({ editing, unsaved }: { editing: Editing; unsaved?: UnsavedWork }): ReactNode {
  const place = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!place.current) return;
    editing.renderForm(place.current, unsaved);
    return () => editing.form?.dispose();
  }, [editing, unsaved]);
  return <div ref={place} />;
}
