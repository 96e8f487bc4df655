/**
 * The editor's field for a comment. Its code comes when somebody begins to write: until then a plain text area stands
 * in its place, and what is typed there goes on in the editor.
 */
import {
  type ReactNode,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import { flushSync } from "react-dom";
import { encodeHTML, plainText } from "../../../ui-kit/html/sanitize";
import type { CommentContents, CommentEditor, CommentEditorForm } from "./commentEditor";
import { CommentTextarea } from "./CommentTextarea";
import type { CommentTextFieldProps } from "./CommentTextFieldProps";
import { focusField } from "./focusField";
import { passKeysOn } from "./passKeysOn";

const toContents = (text = ""): CommentContents => ({ en_US: { content: text } });

const textOf = (form: CommentEditorForm | null) =>
  form?.getContents()["en_US"]?.["content"] as string | undefined;

/** Typed text as the editor writes it. Markup would lose a blank at the end of a line. */
const toMarkup = (text: string) =>
  text.trim() &&
  text
    .split("\n")
    .map((line) => `<p>${encodeHTML(line).replace(/ ?$/, (blank) => (blank || !line ? "&nbsp;" : ""))}</p>`)
    .join("");

/** What a text area can show of it: mentions are names there. */
const toPlainText = (markup: string) =>
  plainText(markup.replace(/<br\b[^>]*>|<\/p>\s*(?=<p\b)/gi, "\n")).replaceAll("\u00a0", " ");

export interface MentionFieldProps extends CommentTextFieldProps {
  loadEditor: () => Promise<CommentEditor>;
}

export function MentionField({ loadEditor, accessorLink, ref, ...props }: MentionFieldProps): ReactNode {
  const { placeholder = "", defaultValue = "", defaultHeight, autoFocus = false, onFocus } = props;
  const place = useRef<HTMLDivElement>(null);
  const area = useRef<HTMLTextAreaElement>(null);
  const form = useRef<CommentEditorForm>(null);
  /** Of the editor before, or of the one to come. */
  const text = useRef(defaultValue);
  const isComposing = useRef(false);
  /** What the form asked for, which the editor to come is told. */
  const state = useRef({ isReadonly: false, hasFocus: autoFocus });
  // A text area does not show all that has been written in the editor.
  const [isWriting, setWriting] = useState(defaultValue !== "");
  const [hasArea, setHasArea] = useState(defaultValue === "");

  const readText = () => {
    if (!area.current) return form.current ? (textOf(form.current) ?? "") : text.current;
    const { value } = area.current;
    // With its mentions, as long as nobody has changed it.
    return value === toPlainText(text.current) ? text.current : toMarkup(value);
  };
  const takeOver = useEffectEvent(() => {
    if (!area.current) return;
    const hasFocus = document.activeElement === area.current;
    form.current?.applyChanges(toContents(readText()));
    // What is out of sight takes no focus.
    flushSync(() => setHasArea(false));
    if (!hasFocus) return;
    form.current?.getField("content")?.focus();
    passKeysOn();
  });
  /** What an input method has begun ends where it is. */
  const takeOverWhenComposed = useEffectEvent(() => {
    if (!isComposing.current) takeOver();
    else area.current?.addEventListener("compositionend", () => setTimeout(takeOver), { once: true });
  });
  const create = useEffectEvent((Editor: CommentEditor, parent: HTMLElement) => {
    form.current = new Editor({
      contentType: "comment",
      contents: toContents(text.current),
      parent,
      disableMultiLang: true,
      minRichTextHeight: defaultHeight,
      // As long as there is the text area, it has the focus.
      autoFocusRichText: !area.current && state.current.hasFocus,
      richTextPlaceholder: placeholder,
      onRichTextFocus: onFocus,
      accessor: accessorLink,
      onUpdate: takeOverWhenComposed,
    });
    form.current.getField("content")?.setReadonly(state.current.isReadonly);
    // The next editor must not take it from where it is then.
    state.current.hasFocus = false;
  });
  /** Then the comment can be written as plain text. */
  const fail = useEffectEvent(() => {
    if (hasArea || !place.current) return;
    flushSync(() => setHasArea(true));
    if (!area.current) return;
    area.current.value = toPlainText(text.current);
    area.current.readOnly = state.current.isReadonly;
    if (state.current.hasFocus) focusField(area.current);
  });

  // An editor keeps the placeholder that it was made with: another one takes a new editor, with the same text.
  // An editor's text can be read only as long as it is on the page.
  useLayoutEffect(() => {
    if (!isWriting) return undefined;
    const parent = place.current;
    let isGone = false;
    loadEditor().then((Editor) => !isGone && place.current && create(Editor, place.current), fail);
    return () => {
      isGone = true;
      text.current = textOf(form.current) ?? text.current;
      const hasFocus = parent?.contains(document.activeElement);
      form.current?.dispose();
      form.current = null;
      // It waits here for the next editor.
      if (hasFocus) parent?.parentElement?.focus();
    };
  }, [isWriting, placeholder, loadEditor]);

  const focus = () => {
    if (area.current) focusField(area.current);
    else if (form.current) form.current.getField("content")?.focus();
    else state.current.hasFocus = true;
  };
  useImperativeHandle(ref, () => ({
    focus,
    get value() {
      return readText();
    },
    set value(changed) {
      text.current = changed;
      form.current?.applyChanges(toContents(changed));
    },
    set readonly(isReadonly: boolean) {
      state.current.isReadonly = isReadonly;
      if (area.current) area.current.readOnly = isReadonly;
      form.current?.getField("content")?.setReadonly(isReadonly);
    },
  }));

  const write = () => {
    setWriting(true);
    onFocus();
  };
  return (
    <div
      className="mention-field"
      tabIndex={-1}
      onFocus={({ target, currentTarget }) => target === currentTarget && focus()}
    >
      {hasArea && (
        <CommentTextarea
          {...props}
          ref={area}
          onFocus={write}
          onCompositionStart={() => void (isComposing.current = true)}
          onCompositionEnd={() => void (isComposing.current = false)}
        />
      )}
      <div ref={place} className={hasArea ? "waiting" : undefined} />
    </div>
  );
}
