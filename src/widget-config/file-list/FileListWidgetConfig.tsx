/*
 * Builds the form for a list of files out of the shared form frame and one section. `uploadFile`
 * and `loader` go to `FilesField`, all other props to `WidgetConfigForm`, and the two meet in the
 * form value `files`.
 */
import type { ReactNode } from "react";
import type {
  FileListConfigValues,
  FileListWidgetConfigProps,
} from "../../content/blocks/file-list/fileListConfigProps";
import { WidgetConfigForm } from "../../ui-kit/form-kit/config-form/WidgetConfigForm";
import { useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { BaseConfigSection, BaseSectionTitle } from "../../ui-kit/form-kit/WidgetConfigLayout";
import { fileListRules } from "./fileListRules";
import { FilesField } from "./FilesField";

/**
 * The spread comes first, so the heading, block, defaults and rules set here win over props of the
 * same name. The default list is empty, which `fileListRules` rejects until a file is added.
 */
export function FileListWidgetConfig({ uploadFile, loader, ...props }: FileListWidgetConfigProps): ReactNode {
  const text = useConfigText();
  return (
    <WidgetConfigForm<FileListConfigValues>
      {...props}
      heading="File list widget"
      block="file-list-widget-config"
      defaults={{ files: [] }}
      rules={fileListRules}
    >
      <BaseConfigSection>
        <BaseSectionTitle className="ui-commons__file-list-widget-config__section-title">
          {text("Files")}
        </BaseSectionTitle>
        <FilesField {...{ uploadFile, loader }} />
      </BaseConfigSection>
    </WidgetConfigForm>
  );
}
