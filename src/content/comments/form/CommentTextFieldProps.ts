/** What both kinds of comment fields take from their form, and offer it. */
import type { Ref } from "react";
import type { HypermediaLink } from "../../../core/api/HypermediaLinkStore";
import type { CommentTextareaProps } from "./CommentTextarea";

export interface CommentField {
  focus(): void;
  /** Plain text; with mentions it is markup. */
  value: string;
  /** To be written only. */
  readonly: boolean;
}

export interface CommentTextFieldProps extends Omit<CommentTextareaProps, "ref" | "defaultValue"> {
  defaultValue?: string;
  /** Lists the colleagues who can be mentioned. */
  accessorLink?: HypermediaLink | null;
  onFocus: () => unknown;
  ref?: Ref<CommentField>;
}
