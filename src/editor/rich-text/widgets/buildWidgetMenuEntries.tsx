/** The entries of the menu that adds widgets and content blocks. */
import { contentBlockList } from "../../../content/blocks/ContentBlockList";
import type { BlockDefinition } from "../../../content/blocks/base/BlockDefinition";
import { renderBlockElement } from "../../../content/config/BlockAttributeSerializer";
import { ConfigForm } from "../../../content/config/ConfigForm";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { i18n } from "../../../core/i18n/i18n";
import type { IconName } from "../../../ui-kit/icons/IconName";
import { getEnhancedTheme } from "../../../ui-kit/theme/themeInfo";
import { openConfigModal } from "../../../ui-kit/modal/openConfigModal";
import { openPersonalizationDialog } from "../personalization/PersonalizationPicker";
import { ContentMode } from "../ContentMode";
import type { Editor } from "../component/hugerte";
import type { RichTextField } from "../RichTextField";
import { addAnimation, addBlock } from "./addBlock";
import { offeredWidgets } from "./offeredWidgets";
import type { WidgetMenuEntry } from "./WidgetMenu";

type OpenWidgetDialog = (widgetId: string, options?: { type: string }) => void;

/** Each entry closes the menu before it does anything else. */
export function buildWidgetMenuEntries(
  closeMenu: () => void,
  openWidgetDialog: OpenWidgetDialog,
  editor: Editor,
  field: RichTextField,
): WidgetMenuEntry[] {
  // Entries appear in the order in which they are added below: widgets, personalization,
  // animation, embedded page, group subscription, external blocks.
  const { contentMode, showPersonalizedButton, showAnimationButton } = field.options;
  const has = (flag: FeatureFlag) => FlagMgr.has(flag);
  const isArticle = contentMode === ContentMode.ArticlePost;
  const isIntranet = has(FeatureFlag.INTRANET_CONTENT_WIDGETS);

  const entries: WidgetMenuEntry[] = [];
  // The type doubles as the last part of the translation key: "embedded" is labelled by
  // "editor.toolbar.widgets.embedded". A new type needs a text under that key.
  const add = (type: string, icon: IconName, onClick: () => void) =>
    entries.push({ label: i18n.get(`editor.toolbar.widgets.${type}`), type, icon, onClick });
  for (const { id, type, icon, options } of offeredWidgets(contentMode))
    add(type, icon, () => openWidgetDialog(id, options));
  // Both are required: the flag for the app and the option of this field.
  if (has(FeatureFlag.PERSONALIZED_PLACEHOLDERS) && showPersonalizedButton) {
    add("personalization", "positionWithinCompany2", () =>
      openPersonalizationDialog((placeholder) => editor.insertContent(placeholder)),
    );
  }
  // Articles offer animations without the field's option, but not without the flag.
  if (has(FeatureFlag.JOYFUL_ANIMATIONS) && (showAnimationButton || isArticle)) {
    add("animation", "happiness", () => void addAnimation(editor));
  }
  // Either flag is enough, yet never in an article. An article with `INTRANET_CONTENT_WIDGETS`
  // alone thus gets the group subscription below, but no embedded page.
  if (!isArticle && (isIntranet || has(FeatureFlag.EMBEDDED_PAGE_WIDGET))) {
    add("embedded", "embeddedPage", () => addBlock(editor, "embedded"));
  }
  if (isIntranet || has(FeatureFlag.GROUP_SUBSCRIPTION_WIDGET)) {
    add("group-subscription", "inviteGroup", () => addBlock(editor, "group-subscription"));
  }
  if (has(FeatureFlag.THIRD_PARTY_WIDGETS)) {
    entries.push(...buildExternalBlockEntries(contentBlockList.getExternalBlocks(), editor));
  }
  // Wrapping at the end covers external blocks as well, so no entry added above has to close the
  // menu itself. Nothing is closed or opened while the list is built, which is why it can also be
  // built just to be counted.
  return entries.map((entry) => ({
    ...entry,
    onClick() {
      closeMenu();
      entry.onClick();
    },
  }));
}

/**
 * Turns the definitions of external blocks into entries that open a form drawn from the block's
 * own schema. Their labels come from the definition and not from the translations of the built-in
 * types.
 */
function buildExternalBlockEntries(definitions: BlockDefinition[], editor: Editor): WidgetMenuEntry[] {
  return definitions.map((definition) => {
    // An empty label counts as missing, too. The same text heads the form and names the tile.
    const label = definition.label || i18n.get("editor.toolbar.widgets.unnamed");
    // The form is made only on a click, so the theme is read at that moment and not when the menu
    // is built.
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
            // The block goes into the text as an element named after its definition, with the
            // submitted values as attributes. Closing the form without submitting inserts nothing.
            editor.insertContent(renderBlockElement(definition.name, values));
            close();
          }}
          onClose={close}
        />
      ));
    // All external blocks carry this one type, and `iconUrl` is what the menu draws for them.
    return { label, type: "externalSVG", iconUrl: definition.iconUrl, onClick };
  });
}
