/** Adds one of the app's own blocks at the caret, once its dialog has been filled in. */
import type { BlockConfigProps } from "../../../content/blocks/base/BlockConfigForm";
import { ANIMATION_BLOCK_TAG } from "../../../content/blocks/animation/animationBlock";
import { renderBlockElement } from "../../../content/config/BlockAttributeSerializer";
import { loadDialog } from "../../../ui-kit/dialog/loadDialog";
import { lazyContent } from "../../../ui-kit/modal/lateContent";
import { openConfigModal } from "../../../ui-kit/modal/openConfigModal";
import type { Editor } from "../component/hugerte";

/**
 * The keys are the types that `addBlock` accepts, so a further block needs an entry here. The
 * dynamic imports keep the code of each dialog out of this module.
 */
const dialogs = {
  embedded: lazyContent<BlockConfigProps>(
    async () =>
      (await import("../../../content/blocks/embedded/EmbeddedBlockConfigDialog")).EmbeddedBlockConfigDialog,
  ),
  "group-subscription": lazyContent<BlockConfigProps>(
    async () =>
      (await import("../../../content/blocks/group-subscription/GroupSubscriptionConfigDialog"))
        .GroupSubscriptionConfigDialog,
  ),
};

/**
 * Inserts nothing itself: the dialog is handed the editor and the means to close. The type also
 * names the container, so "embedded" opens in "embedded-config-modal-container".
 */
export function addBlock(editor: Editor, type: keyof typeof dialogs): void {
  const BlockDialog = dialogs[type];
  openConfigModal(`${type}-config-modal-container`, (close) => (
    <BlockDialog editor={editor} closeModal={close} />
  ));
}

/**
 * Resolves once the dialog has been opened, not when an animation has been chosen; the insertion
 * happens later, in the callback. If loading yields no code, nothing opens and the text stays as
 * it is.
 */
export async function addAnimation(editor: Editor): Promise<void> {
  const code = await loadDialog(import("../../../content/blocks/animation/openAnimationDialog"));
  code?.openAnimationDialog((type) =>
    editor.insertContent(renderBlockElement(ANIMATION_BLOCK_TAG, { type })),
  );
}
