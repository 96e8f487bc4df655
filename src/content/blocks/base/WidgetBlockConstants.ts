/** Names that widget-like blocks, their dialogs and the editor share. */
export const ON_CARD_ATTRIBUTE = "on-card";
/**
 * Unlike the three visibility names below, a change of this one reaches the base class for readers
 * too, so a drawn title can follow it.
 */
export const WIDGET_TITLE_ATTRIBUTE = "widget-title";
export const TITLE_LINK_ATTRIBUTE = "title-link";
export const DEVICE_VISIBILITY_ATTRIBUTE = "device-visibility";
export const GROUP_VISIBILITY_ONLYIF_ATTRIBUTE = "group-visibility-onlyif";
export const GROUP_VISIBILITY_UNLESS_ATTRIBUTE = "group-visibility-unless";

/**
 * For readers WidgetBlockElement ignores changes of these names, since whether they get a block is
 * settled when it is attached.
 */
export const VISIBILITY_ATTRIBUTES = [
  DEVICE_VISIBILITY_ATTRIBUTE,
  GROUP_VISIBILITY_ONLYIF_ATTRIBUTE,
  GROUP_VISIBILITY_UNLESS_ATTRIBUTE,
];

/**
 * widgetBlock puts these before a block's own attributes in its definition, so a name added here
 * reaches every block defined that way.
 */
export const COMMON_WIDGET_ATTRIBUTES = [
  ON_CARD_ATTRIBUTE,
  TITLE_LINK_ATTRIBUTE,
  WIDGET_TITLE_ATTRIBUTE,
  ...VISIBILITY_ATTRIBUTES,
];

export const WIDGET_TITLE_CLASS = "content-widget-title";
/**
 * Stands on the content's div with or without a card; the extra class "on-card" marks a real one.
 */
export const WIDGET_CARD_CLASS = "widget-card";
export const WIDGET_CARD_SELECTOR = ".widget-card";
export const CONTEXT_MENU_CLASS = "content-block-context-menu";
export const CONTEXT_MENU_SELECTOR = ".content-block-context-menu";
export const CONTEXT_ACTION_EDIT_CLASS = "context-action-edit";
export const CONTEXT_ACTION_TOGGLE_CARD_CLASS = "context-action-toggle-card";
export const CONTEXT_ACTION_DELETE_CLASS = "context-action-delete";
export const INDICATOR_NO_DESKTOP_CLASS = "context-indicator-nodesktop";
export const INDICATOR_NO_MOBILE_CLASS = "context-indicator-nomobile";
export const INDICATOR_GROUPS_CLASS = "context-indicator-groups";
export const MAX_GROUP_BADGE_COUNT = 9;
