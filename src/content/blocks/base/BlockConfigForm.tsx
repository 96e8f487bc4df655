/** The dialog of a built-in block: reads the block's values, shows its form, and writes the block anew. */
import { ThemeProvider } from "@emotion/react";
import { type ReactNode, useEffect, useState } from "react";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import type { WidgetConfigValues } from "../../../ui-kit/form-kit/WidgetConfigSchema";
import { ConfigI18nProvider } from "../../../ui-kit/form-kit/ConfigI18nProvider";
import { getEnhancedTheme } from "../../../ui-kit/theme/themeInfo";
import { type ConfigMessageKeys, configMessages } from "../../config/commonConfig";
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

interface BlockConfigFormProps<Values> {
  /** For forms that do not bring their texts. */
  messages?: ConfigMessageKeys;
  /** The form's values for a new block are its own defaults. */
  loadInitialValues: () => Promise<Partial<Values>>;
  closeModal: () => void;
  children: (initialValues: Partial<Values>) => ReactNode;
}

/** Shows the form once its values are there. */
export function BlockConfigForm<Values>(props: BlockConfigFormProps<Values>): ReactNode {
  const { messages, loadInitialValues, closeModal, children } = props;
  const [values, setValues] = useState<Partial<Values>>();
  const [catalogue] = useState(() => configMessages(messages));
  useEffect(() => {
    let isGone = false;
    loadInitialValues().then(
      (loaded) => !isGone && setValues(loaded),
      (error) => {
        defaultOnError(error);
        closeModal();
      },
    );
    return () => {
      isGone = true;
    };
    // The dialog stays with the values that it was opened for.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);
  return (
    values && (
      <ConfigI18nProvider messages={catalogue}>
        <ThemeProvider theme={getEnhancedTheme()}>{children(values)}</ThemeProvider>
      </ConfigI18nProvider>
    )
  );
}

/** The part of the form's values that all blocks have. */
export async function readCommonValues(block: WidgetBlock): Promise<WidgetConfigValues> {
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
export function writeBlock(
  { block, editor, isChanged }: Pick<BlockConfigProps, "block" | "editor"> & { isChanged: boolean },
  tag: string,
  values: Partial<WidgetConfigValues>,
  change: (block: WidgetBlock) => void,
): void {
  if (!editor || (block && !isChanged)) return;
  changeByHand(() => {
    const changed = (block?.cloneNode() ?? document.createElement(tag)) as WidgetBlock;
    changed.unmount();
    change(changed);
    changed.widgetTitle = values.widgetTitle ?? "";
    changed.deviceVisibility = toDeviceVisibility(values);
    changed.groupVisibilityOnlyif = joinIds(values.groupVisibility) ?? "";
    if (block) block.replaceWith(changed);
    else editor.insertContent(changed.outerHTML);
  }, editor);
}
