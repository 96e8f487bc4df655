/** Sets up an infobox block. */
import type { ReactNode } from "react";
import {
  type BlockConfigProps,
  BlockConfigForm,
  readCommonValues,
  writeBlock,
} from "../base/BlockConfigForm";
import { BlockUtil } from "../base/BlockUtil";
import { INFOBOX_BLOCK_TAG } from "./infoboxBlock";
import { InfoboxConfigForm, type InfoboxConfigValues } from "./InfoboxConfigForm";
import { readInfoboxContent, writeInfoboxContent } from "./InfoboxContent";
import { normalizeInfoboxType } from "./infoboxTypes";

export function InfoboxBlockConfig({ block, editor, closeModal }: BlockConfigProps): ReactNode {
  const submit = (values: InfoboxConfigValues, isChanged: boolean) => {
    closeModal();
    writeBlock({ block, editor, isChanged }, INFOBOX_BLOCK_TAG, values, (changed) => {
      changed.setInnerContent(writeInfoboxContent(values));
      BlockUtil.updateAttribute(changed, "type", values.type);
    });
  };
  return (
    <BlockConfigForm<InfoboxConfigValues>
      closeModal={closeModal}
      loadInitialValues={async () =>
        block
          ? {
              ...(await readCommonValues(block)),
              ...readInfoboxContent(block.toStoredForm(), true),
              type: normalizeInfoboxType(block.getAttribute("type") ?? undefined),
            }
          : {}
      }
    >
      {(initialValues) => (
        <InfoboxConfigForm initialValues={initialValues} onSubmit={submit} onClose={closeModal} />
      )}
    </BlockConfigForm>
  );
}
