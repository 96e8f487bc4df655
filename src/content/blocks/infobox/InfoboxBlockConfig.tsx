/** Sets up an infobox block. */
import type { ReactNode } from "react";
import { type BlockConfigProps, BlockConfigForm } from "../base/BlockConfigForm";
import { BlockUtil } from "../base/BlockUtil";
import type { WidgetBlock } from "../base/WidgetBlockElement";
import { INFOBOX_BLOCK_TAG } from "./infoboxBlock";
import { InfoboxConfigForm, type InfoboxConfigValues } from "./InfoboxConfigForm";
import { readInfoboxTexts, writeInfoboxTexts } from "./InfoboxContent";
import { normalizeInfoboxType } from "./infoboxTypes";

/**
 * BlockConfigForm drives the exchange: `read` fills the form from a block, `write` puts the
 * submitted values back into it. Its onCancel serves as the onClose of InfoboxConfigForm.
 */
export function InfoboxBlockConfig(props: BlockConfigProps): ReactNode {
  return (
    <BlockConfigForm<InfoboxConfigValues>
      {...props}
      tag={INFOBOX_BLOCK_TAG}
      read={readValues}
      write={writeValues}
    >
      {({ initialValues, onSubmit, onCancel }) => (
        <InfoboxConfigForm {...{ initialValues, onSubmit }} onClose={onCancel} />
      )}
    </BlockConfigForm>
  );
}

/**
 * The texts are taken from the stored form of the block. A missing or unknown type becomes "info",
 * so the form starts with one of its radios checked.
 */
const readValues = (block: WidgetBlock): Partial<InfoboxConfigValues> => ({
  ...readInfoboxTexts(block.toStoredForm()),
  type: normalizeInfoboxType(block.getAttribute("type") ?? undefined),
});

/**
 * Title and text become the inner markup of the block, while the type is kept as an attribute.
 */
function writeValues(block: WidgetBlock, values: InfoboxConfigValues): void {
  block.setInnerContent(writeInfoboxTexts(values));
  BlockUtil.updateAttribute(block, "type", values.type);
}
