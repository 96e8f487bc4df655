/** Adds one of the app's own blocks at the caret, once its dialog has been filled in. */
import type { BlockConfigProps } from "../../../content/blocks/base/BlockConfigForm";
import { ANIMATION_BLOCK_TAG } from "../../../content/blocks/animation/animationBlock";
import { renderBlockElement } from "../../../content/config/BlockAttributeSerializer";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { lazyPart } from "../../../ui-kit/lazy/lazyPart";
import { openConfigModal } from "../../../ui-kit/modal/openConfigModal";
import type { Editor } from "../component/hugerte";

const dialogs = {
  embedded: lazyPart<BlockConfigProps>(
    async () =>
      (await import("../../../content/blocks/embedded/EmbeddedBlockConfigDialog")).EmbeddedBlockConfigDialog,
  ),
  "group-subscription": lazyPart<BlockConfigProps>(
    async () =>
      (await import("../../../content/blocks/group-subscription/GroupSubscriptionConfigDialog"))
        .GroupSubscriptionConfigDialog,
  ),
};

export function addBlock(editor: Editor, type: keyof typeof dialogs): void {
  const BlockDialog = dialogs[type];
  openConfigModal(`${type}-config-modal-container`, (close) => (
    <BlockDialog editor={editor} closeModal={close} />
  ));
}

export function addAnimation(editor: Editor): void {
  import("../../../content/blocks/animation/openAnimationDialog")
    .then(({ openAnimationDialog }) =>
      openAnimationDialog((type) => editor.insertContent(renderBlockElement(ANIMATION_BLOCK_TAG, { type }))),
    )
    .catch(defaultOnError);
}
