/** The dialog of a built-in block: reads the block's values, shows its form, and writes the block anew. */
import { ThemeProvider } from "@emotion/react";
import { type ReactNode, useState } from "react";
import type { WidgetConfigValues } from "../../../ui-kit/form-kit/WidgetConfigSchema";
import { ConfigI18nProvider } from "../../../ui-kit/form-kit/ConfigI18nProvider";
import { LoadedContent } from "../../../ui-kit/modal/lateContent";
import { getEnhancedTheme } from "../../../ui-kit/theme/themeInfo";
import {
  type CommonConfigProps,
  type ConfigMessageKeys,
  commonConfigProps,
  configMessages,
} from "../../config/commonConfig";
import {
  fromDeviceVisibility,
  fromGroupVisibility,
  joinIds,
  toDeviceVisibility,
} from "../../config/WidgetVisibilityValues";
import { changeByHand, type ContentEditor } from "./contentEditor";
import type { WidgetBlock } from "./WidgetBlockElement";

export interface BlockConfigProps {
  /** Nothing for a new block. */
  block?: WidgetBlock;
  /** Without an editor nothing is written. */
  editor?: ContentEditor;
  closeModal: () => void;
}

interface BlockConfigFormProps<Values> extends BlockConfigProps {
  tag: string;
  /** For forms that do not bring their texts. */
  messages?: ConfigMessageKeys;
  /** What the form starts from, besides what all blocks have. */
  read: (block: WidgetBlock) => Partial<Values> | Promise<Partial<Values>>;
  /** The same for a new block, where the form has no defaults of its own. */
  readNew?: () => Partial<Values> | Promise<Partial<Values>>;
  write: (block: WidgetBlock, values: Values) => void;
  /** The form, with the properties that all forms take. */
  children: (form: CommonConfigProps<Values>) => ReactNode;
}

export function BlockConfigForm<Values extends WidgetConfigValues>(
  props: BlockConfigFormProps<Values>,
): ReactNode {
  const { block, closeModal, messages, read, readNew, children } = props;
  const [catalogue] = useState(() => configMessages(messages));
  const load = async (): Promise<Partial<Values>> => {
    if (!block) return (await readNew?.()) ?? {};
    const [common, own] = await Promise.all([readCommonValues(block), read(block)]);
    return { ...common, ...own };
  };
  const onSubmit = (values: Values, isChanged: boolean) => {
    closeModal();
    if (!block || isChanged) replaceBlock(props, values);
  };
  const form = { ...commonConfigProps(), onSubmit, onCancel: closeModal };
  return (
    <ConfigI18nProvider messages={catalogue}>
      <ThemeProvider theme={getEnhancedTheme()}>
        <LoadedContent load={load} close={closeModal}>
          {(initialValues) => children({ ...form, initialValues })}
        </LoadedContent>
      </ThemeProvider>
    </ConfigI18nProvider>
  );
}

async function readCommonValues(block: WidgetBlock): Promise<WidgetConfigValues> {
  return {
    widgetTitle: block.widgetTitle,
    ...fromDeviceVisibility(block.deviceVisibility),
    ...(await fromGroupVisibility(block.groupVisibilityOnlyif)),
  };
}

/**
 * Puts a block with the new values in the place of the old one, or at the caret, as one undo step. What the dialog
 * does not know stays as it is.
 */
function replaceBlock<Values extends WidgetConfigValues>(
  { block, editor, tag, write }: BlockConfigFormProps<Values>,
  values: Values,
): void {
  if (!editor) return;
  changeByHand(() => {
    const changed = (block?.cloneNode() ?? document.createElement(tag)) as WidgetBlock;
    changed.unmount();
    write(changed, values);
    changed.widgetTitle = values.widgetTitle ?? "";
    changed.deviceVisibility = toDeviceVisibility(values);
    changed.groupVisibilityOnlyif = joinIds(values.groupVisibility) ?? "";
    if (block) {
      block.replaceWith(changed);
      editor.selection.select(changed);
    } else editor.insertContent(changed.outerHTML);
  }, editor);
}
