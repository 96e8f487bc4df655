/**
 * The form for a new comment, a reply, or the change of a comment. What is written in it stays until the server
 * has accepted it.
 */
import { useTranslate } from "../../../core/adapters/i18n";
import {
  type FocusEvent,
  type FormEvent,
  type KeyboardEvent,
  type ReactNode,
  use,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from "react";
import { flushSync } from "react-dom";
import type { CommentFields } from "../../../core/api/api";
import type { HypermediaLink } from "../../../core/api/HypermediaLinkStore";
import type { Comment, Id } from "../../../core/api/records";
import { whenLate } from "../../../core/api/sendOnce";
import type { SentComment } from "../../../core/comments/deliverComment";
import { App } from "../../../core/config/App";
import { authMgr } from "../../../core/session/authMgr";
import { ButtonFlavor, ButtonStyled } from "../../../ui-kit/button/ButtonStyled";
import { announce } from "../../../ui-kit/focus/announce";
import { Growl } from "../../../ui-kit/growl/Growl";
import { UserAvatar } from "../../../ui-kit/people/UserAvatar";
import { CommentParentType } from "../../../core/comments/commentActions";
import { CommentContext } from "../CommentContext";
import { usePressInPage } from "../usePressInPage";
import { whenShown } from "../whenShown";
import { afterPress } from "../../../ui-kit/dom/afterPress";
import type { CommentDraft } from "./commentDrafts";
import { CommentImagePicker } from "./CommentImagePicker";
import { CommentTextField } from "./CommentTextField";
import type { CommentField } from "./CommentTextFieldProps";
import { closeEditForm, saveComment, sendComment } from "../../../core/comments/commentWrites";
import { commentField } from "./focusField";
import { takeFiles } from "./takeFiles";
import { useCommentDraft } from "./useCommentDraft";
import { useCommentImage } from "./useCommentImage";
import { useFormInSight } from "./useFormInSight";
import { useSending } from "./useSending";

/**
 * A reply and an edit may both come with the comment type as parentType, as CommentReplyForm and
 * CommentEditForm do. Only initialData tells them apart.
 */
export interface CommentComposeFormProps {
  parentType: Comment["parentType"];
  /** Id of the post or comment that is answered, or of the comment that is changed. */
  parentId: Id;
  /** The comment as it is; makes this the form that changes it. */
  initialData?: CommentDraft;
  /**
   * Doubles as the accessible name of the field. An empty or absent one makes the field take the
   * label for editing instead.
   */
  placeholder?: string;
  /** Lists the colleagues who can be mentioned. */
  accessorLink?: HypermediaLink | null;
  /** Takes a new comment once the server has it. */
  onSent?: (comment: Comment) => unknown;
}

/**
 * Text goes from the field into the draft while someone types, and from the field, trimmed, into
 * the request on submit. The draft is dropped only after the server call has resolved, so a
 * rejected call leaves text and picture in place.
 */
export function CommentComposeForm(props: CommentComposeFormProps): ReactNode {
  const t = useTranslate();
  const { parentType, parentId, initialData, placeholder = "", accessorLink, onSent } = props;
  const isEdit = initialData !== undefined;
  const isForPost = parentType === CommentParentType.Post;
  // Replies are what remains: neither for a post nor with initialData. Only they show the avatar
  // and shrink to a single line.
  const isReply = !isForPost && !isEdit;
  const { focusTarget, timesCalled } = use(CommentContext);
  const isTarget = focusTarget === "create" && isForPost;

  const form = useRef<HTMLFormElement>(null);
  const field = useRef<CommentField>(null);
  // The prefix keeps two drafts about one comment apart: changing comment 7 uses "edit/7", while
  // answering it uses its parent type before "/7".
  const draft = useCommentDraft(`${isEdit ? "edit" : parentType}/${parentId}`, field, initialData);
  const upload = useCommentImage(draft.setImage);
  // A draft with text opens the form in full from the first render, so a reply that was begun
  // earlier is not folded into the preview line.
  const [focused, setFocused] = useState(draft.text !== "");

  useFormInSight(form, focused);
  const write = () => {
    form.current?.scrollIntoView({ block: "center" });
    field.current?.focus();
  };
  // An effect event reads the current form without becoming a dependency. What whenShown returns
  // is handed on as the cleanup of the effect below.
  const writeSoon = useEffectEvent(() => (form.current ? whenShown(form.current, write) : undefined));
  // timesCalled is a dependency so that asking for the same target a second time moves the focus
  // again, although isTarget has not changed.
  useEffect(() => (isTarget ? writeSoon() : undefined), [isTarget, timesCalled]);
  // Presses on the post's comment action concern the form for the post; replies and edits ignore
  // them.
  usePressInPage(form, ".feed-post-detail .action-comment", () => isForPost && write());

  // Whether the user is writing has to be read first: emptying the draft can give the field a new
  // key, and the replaced element loses the focus. flushSync then puts the new field on the page
  // before anything is focused.
  const startAgain = () => {
    const { activeElement } = document;
    // When the focus is inside an iframe, the document reports the iframe itself as its active
    // element, hence the second selector.
    const isWriting =
      activeElement?.matches(`${commentField}, iframe`) && form.current?.contains(activeElement);
    flushSync(draft.empty);
    // Ready for the next one. On phones the keyboard makes way for the comment.
    if (isWriting && App.isMobile) form.current?.querySelector<HTMLElement>(".save-comment")?.focus();
    else if (isWriting) field.current?.focus();
    // Comes after the focus has been placed: if it is still in the form, the form stays open;
    // otherwise an empty reply folds up.
    if (!form.current?.contains(document.activeElement)) setFocused(false);
  };
  const { isSending, send } = useSending(draft.key, startAgain);
  const isLoading = isSending || upload.isUploading;
  // A new fieldKey mounts another field, which knows nothing of the state set on the one before,
  // so the state is set again then too.
  useEffect(() => {
    if (field.current) field.current.readonly = isSending;
  }, [isSending, draft.fieldKey]);

  // A missing picture becomes null, because JSON leaves out undefined. takeLate compares such
  // bodies as strings, so the order of the keys matters as well.
  const build = (text: string): CommentFields => ({ text, image: draft.image ?? null });
  /** Forms may be gone when the answer comes. */
  const deliver = async (text: string) => {
    // Fixes text and picture before the first await; later changes to the draft do not reach this
    // request.
    const body = build(text);
    if (isEdit) await saveComment(body, parentId);
    else {
      // The draft's memory goes along with a new comment. awaitLate looks there for a comment
      // whose arrival is unknown.
      const sent = await sendComment(body, { parentType, parentID: parentId }, draft.getMemory());
      if (sent) onSent?.(sent);
    }
    announce(t(`rendering.comments.compose.${isEdit ? "saved" : "sent"}`));
    draft.drop();
    if (isEdit) closeEditForm(parentId);
  };

  /** Its author has been told that it had not arrived. What was changed since waits for the next press. */
  const takeLate = useEffectEvent(({ body }: SentComment) => {
    // The form may have no field at this moment; an empty text then stands for it.
    const { value = "" } = field.current ?? {};
    // If "Hi" was sent without a picture, the body is {"text":"Hi","image":null}. A field with "Hi
    // " still matches after trimming and goes through deliver again, while "Hi!" differs and is
    // left alone.
    if (JSON.stringify(build(value.trim())) === JSON.stringify(body)) send(() => deliver(body.text));
  });
  const awaitLate = useEffectEvent(() => {
    const { sent } = draft.getMemory();
    return sent && whenLate(sent, () => takeLate(sent));
  });
  // Runs on mount and again whenever a sending ends, so a draft brought back with an unanswered
  // comment is watched too. Once sending starts, the cleanup ends the watch.
  useEffect(() => (isSending ? undefined : awaitLate()), [isSending]);

  const submit = (event: FormEvent) => {
    event.preventDefault();
    const input = field.current;
    // The button is only aria-disabled, which does not stop the browser from submitting, and the
    // keyboard shortcut submits as well. This check is what holds back a second sending or one
    // during an upload.
    if (isLoading || !input) return;
    const text = input.value.trim();
    // Blanks and line breaks alone count as no text, and a picture does not make up for it.
    if (!text) {
      new Growl(t("rendering.comments.compose.submit.error"), { type: "warning" });
      input.focus();
      return;
    }
    send(() => deliver(text));
  };

  /** An empty reply takes a single line again. */
  const leave = ({ currentTarget, relatedTarget }: FocusEvent) => {
    // React's blur event bubbles, so moving from the field to a button of the form arrives here
    // too; relatedTarget tells that the focus stayed inside. It is null when nothing takes the
    // focus, and then the form counts as left.
    const isEmpty = !field.current?.value.trim() && !draft.image && !isLoading;
    if (isEmpty && !currentTarget.contains(relatedTarget)) afterPress(() => setFocused(false));
  };

  const cancel = () => {
    draft.drop();
    closeEditForm(parentId);
  };

  const user = authMgr.getUser();
  // Conditions that do not hold leave false or undefined in the list, which are filtered out
  // before joining. A picture or a running request keeps a reply from the preview state.
  const classes = [
    "comment-compose",
    isReply && !focused && !draft.image && !isLoading && "preview",
    isEdit && "edit-mode",
    draft.image && "with-image",
    upload.isUploading && "uploading",
  ];
  const submitLabel = t(isEdit ? "save" : "rendering.comments.compose.submit");
  return (
    <form
      ref={form}
      className={classes.filter(Boolean).join(" ")}
      onSubmit={submit}
      onInput={() => {
        draft.keepText();
        setFocused(true);
      }}
      onKeyDown={submitByKey}
      onFocus={() => setFocused(true)}
      onBlur={leave}
      {...takeFiles((file) => !isSending && upload.upload(file, "drop"))}
    >
      {isReply && user && <UserAvatar user={user} size={27} />}
      <div className="comment-compose-box">
        <CommentTextField
          key={draft.fieldKey}
          ref={field}
          placeholder={placeholder}
          aria-label={placeholder || t("rendering.comments.actions.edit")}
          defaultValue={draft.text}
          defaultHeight={isForPost ? 60 : 80}
          autoFocus={isTarget}
          onFocus={() => setFocused(true)}
          accessorLink={accessorLink}
        />
        <div className="comment-compose-bar">
          <CommentImagePicker
            image={draft.image}
            upload={upload}
            isDisabled={isLoading}
            onRemove={() => draft.setImage()}
          />
          {isEdit && (
            <ButtonStyled
              type="reset"
              className="cancel-edit"
              flavor={ButtonFlavor.NEUTRAL}
              flavorLight
              text={t("rendering.comments.compose.cancel")}
              onClick={cancel}
            />
          )}
          <ButtonStyled
            type="submit"
            className="save-comment"
            text={submitLabel}
            label={submitLabel}
            aria-busy={isSending}
            // Not `disabled`, which would take the focus away from those who move by keyboard.
            aria-disabled={isLoading}
          />
        </div>
      </div>
    </form>
  );
}

/**
 * Ctrl or Cmd with Enter sends; Enter alone stays a line break. While an input method is
 * composing, Enter confirms its suggestion and must not send. requestSubmit, unlike submit(),
 * fires the submit event, so the checks in the form's handler still run.
 */
function submitByKey(event: KeyboardEvent<HTMLFormElement>): void {
  if (event.key !== "Enter" || !(event.ctrlKey || event.metaKey) || event.nativeEvent.isComposing) return;
  event.preventDefault();
  event.currentTarget.requestSubmit();
}
