/** The entries of the menu that adds widgets and content blocks. */
import { contentBlockList } from "../../../content/blocks/ContentBlockList";
import type { BlockDefinition } from "../../../content/blocks/base/BlockDefinition";
import { renderBlockElement } from "../../../content/config/BlockAttributeSerializer";
import { ConfigForm } from "../../../content/config/configForms";
import { widgetDirectory } from "../../../content/widgets/widgetDirectory";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { i18n } from "../../../core/i18n/i18n";
import { getEnhancedTheme } from "../../../ui-kit/theme/themeInfo";
import { openConfigModal } from "../../../ui-kit/modal/openConfigModal";
import { openPersonalizationDialog } from "../../dialogs/PersonalizationPicker";
import type { Editor } from "../component/hugerte";
import { insertHTML } from "../component/insertHTML";
import type { RichTextField } from "../RichTextField";
import type { WidgetMenuEntry } from "./WidgetMenu";
import { getWidgetTypes, widgetTypes } from "./widgetTypes";

type OpenWidgetDialog = (widgetId: string, options?: { type: string }) => void;

/** Each entry closes the menu before it does anything else. */
export function buildWidgetMenuEntries(
  closeMenu: () => void,
  openWidgetDialog: OpenWidgetDialog,
  editor: Editor,
  field: RichTextField,
): WidgetMenuEntry[] {
  const widgets = getWidgetTypes(field.options.contentMode).flatMap((type) => {
    const { widget, icon, options } = { options: undefined, ...widgetTypes[type] };
    const id = `quillmere.content.widgets.${widget}`;
    if (!widgetDirectory.keys().includes(`./${id}`)) return [];
    const label = i18n.get(`editor.toolbar.widgets.${type}`);
    return { label, type, icon, onClick: () => openWidgetDialog(id, options) };
  });
  const personalization: WidgetMenuEntry = {
    label: i18n.get("editor.toolbar.widgets.personalization"),
    type: "personalization",
    icon: "identifier",
    onClick: () => openPersonalizationDialog((placeholder) => insertHTML(editor, placeholder)),
  };
  const isPersonal =
    field.options.showPersonalizedButton && FlagMgr.has(FeatureFlag.PERSONALIZED_PLACEHOLDERS);
  const external = FlagMgr.has(FeatureFlag.THIRD_PARTY_WIDGETS)
    ? buildExternalBlockEntries(contentBlockList.getExternalBlocks(), editor)
    : [];
  return [...widgets, ...(isPersonal ? [personalization] : []), ...external].map((entry) => ({
    ...entry,
    onClick() {
      closeMenu();
      entry.onClick();
    },
  }));
}

function buildExternalBlockEntries(definitions: BlockDefinition[], editor: Editor): WidgetMenuEntry[] {
  return definitions.map((definition) => {
    const label = definition.label || i18n.get("editor.toolbar.widgets.unnamed");
    const onClick = () =>
      openConfigModal("external-widget-config-modal-container", (close) => (
        <ConfigForm
          form="SchemaConfigForm"
          label={label}
          title=""
          deviceVisibility=""
          groupVisibilityOnlyIf=""
          schema={definition.configurationSchema}
          uiSchema={definition.uiSchema}
          theme={getEnhancedTheme()}
          onSubmit={(values) => {
            insertHTML(editor, renderBlockElement(definition.name, values));
            close();
          }}
          onClose={close}
        />
      ));
    return { label, type: "externalSVG", iconUrl: definition.iconUrl, onClick };
  });
}
