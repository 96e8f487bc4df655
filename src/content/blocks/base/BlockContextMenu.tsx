/** What editors do with a block in their text: set it up, put it on a card, delete it. And who will see it. */
import createCache from "@emotion/cache";
import { CacheProvider, css } from "@emotion/react";
import { type ReactNode, useEffect, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { IconButton } from "../../../ui-kit/button/IconButton";
import { Icon } from "../../../ui-kit/icons/Icon";
import { WidgetConfigModal } from "../../../ui-kit/modal/WidgetConfigModal";
import { ClientThemeProvider } from "../../../ui-kit/theme/clientTheme";
import { getTheme } from "../../../ui-kit/theme/ThemeStore";
import { CardIcon, DesktopOnlyIcon, MobileOnlyIcon } from "../../../ui-kit/form-kit/icons/WidgetStateIcons";
import { BlockVisibility } from "./BlockVisibility";
import { getEditor } from "./contentEditor";
import {
  CONTEXT_ACTION_DELETE_CLASS,
  CONTEXT_ACTION_EDIT_CLASS,
  CONTEXT_ACTION_TOGGLE_CARD_CLASS,
  CONTEXT_MENU_CLASS,
  INDICATOR_GROUPS_CLASS,
  INDICATOR_NO_DESKTOP_CLASS,
  INDICATOR_NO_MOBILE_CLASS,
} from "./WidgetBlockConstants";
import type { WidgetBlock } from "./WidgetBlockElement";

/** Dialogs open in the app's document, not in the editor's. */
const configStylesCache = createCache({ key: "css" });

/**
 * Draws the toolbar of a block and, while `isOpen` is set, the block's dialog, which the edit
 * button or a double click opens. Title, card state and device visibility are read from the
 * element during rendering and nothing here subscribes to them, so the toolbar shows a change only
 * once it is rendered again.
 */
export function BlockContextMenu({ block }: { block: WidgetBlock }): ReactNode {
  const t = useTranslate();
  const [isOpen, setOpen] = useState(false);
  // The block is a custom element outside this component's own output, so the listener is attached
  // by hand. The cleanup removes the same function when `block` changes or the menu goes; without
  // it, listeners would pile up.
  useEffect(() => {
    const open = (event: MouseEvent) => {
      // What stands in a part that can be edited, such as a gallery, has a dialog of its own.
      const part = (event.target as Element).closest('[contenteditable="true"]');
      // `closest` also climbs past the block and may end at an editable ancestor such as the
      // editor's body. Only an editable part inside the block leaves the event alone; a double
      // click on the block's fixed parts goes on to open this dialog.
      if (part && block.contains(part)) return;
      event.preventDefault();
      // Keeps the double click from the block's later listeners and from elements further up,
      // which could otherwise act on it as well.
      event.stopImmediatePropagation();
      setOpen(true);
    };
    block.addEventListener("dblclick", open);
    return () => block.removeEventListener("dblclick", open);
  }, [block]);

  const action = (name: string) => t(`content-blocks.context-menu.actions.${name}`);
  // An empty string means no limit by device. With "desktop" only the first icon below shows, with
  // "mobile" only the second, and "none" matches both patterns, so both show.
  const { deviceVisibility } = block;
  // Positive for the number of groups that see the block, negative for those that don't; the
  // second list counts only if the first is empty. Two ids in the first give 2; none there and
  // three in the second give -3, within the limit of `MAX_GROUP_BADGE_COUNT`. Zero hides the
  // badge.
  const badge = BlockVisibility.groupVisibilityIndicatorBadge(block);
  return (
    <>
      <div
        role="toolbar"
        className={CONTEXT_MENU_CLASS}
        css={look(Boolean(block.widgetTitle))}
        data-mce-bogus="all"
        // The editor would take the focus back from the dialogs.
        onClick={(event) => event.stopPropagation()}
      >
        <div>
          <IconButton
            name="settings2"
            label={action("edit")}
            title={action("edit")}
            className={CONTEXT_ACTION_EDIT_CLASS}
            onClick={() => setOpen(true)}
          />
          <button
            type="button"
            aria-label={action("toggle-card")}
            title={action("toggle-card")}
            aria-pressed={block.isOnCard}
            className={CONTEXT_ACTION_TOGGLE_CARD_CLASS}
            onClick={() => BlockVisibility.toggleCard(block)}
          >
            <CardIcon on={block.isOnCard} width={20} height={20} stroke="currentcolor" />
          </button>
          <IconButton
            name="trash"
            label={action("delete")}
            title={action("delete")}
            className={CONTEXT_ACTION_DELETE_CLASS}
            onClick={() => BlockVisibility.removeBlock(block)}
          />
        </div>
        {(deviceVisibility || badge !== 0) && (
          <div className="indicators">
            {/^(?:none|desktop)$/.test(deviceVisibility) && (
              <DesktopOnlyIcon width={20} height={20} className={INDICATOR_NO_MOBILE_CLASS} />
            )}
            {/^(?:none|mobile)$/.test(deviceVisibility) && (
              <MobileOnlyIcon width={20} height={20} className={INDICATOR_NO_DESKTOP_CLASS} />
            )}
            {badge !== 0 && (
              <span className={INDICATOR_GROUPS_CLASS}>
                <Icon name="group" />
                <span className="badge">{badge}</span>
              </span>
            )}
          </div>
        )}
      </div>
      {isOpen && (
        <CacheProvider value={configStylesCache}>
          <ClientThemeProvider theme={getTheme()}>
            <WidgetConfigModal
              render={(close) => block.renderConfig(close)}
              onAfterClose={() => {
                // Takes the dialog out of the tree. If a submit has put a new element in the
                // block's place, that one was selected there and this one is no longer connected,
                // which is why the selection below is conditional.
                setOpen(false);
                // Else the caret would be at the end of the text.
                if (block.isConnected) getEditor(block)?.selection.select(block);
              }}
            />
          </ClientThemeProvider>
        </CacheProvider>
      )}
    </>
  );
}

/**
 * Hidden by opacity rather than `display`, so that it can fade and its buttons can still take
 * keyboard focus, which shows it through `:focus-within`. The hover and selection rules use child
 * selectors: the toolbar has to stay a direct child of the element that is hovered or marked as
 * selected. With a title it starts 60px lower, otherwise at the top edge.
 */
const look = (isBelowTitle: boolean) => css`
  position: absolute;
  z-index: 300;
  top: ${isBelowTitle ? 60 : 0}px;
  right: 0;
  opacity: 0;
  /* It may lie over the menu of the block above. */
  pointer-events: none;
  transition: opacity 0.5s;

  *:hover > &,
  [data-mce-selected] > &,
  &:focus-within {
    opacity: 1;
    pointer-events: auto;
  }

  > div {
    overflow: hidden;
    border-radius: 2px;
    color: #fff;
    background: #333;
  }

  > .indicators {
    margin-top: 5px;
    background: #757575;
  }

  button,
  .indicators > * {
    position: relative;
    display: flex;
    align-items: center;
    justify-content: center;
    width: 30px;
    height: 30px;
    font-size: 20px;
  }

  .indicators > svg {
    padding: 5px;
  }

  .badge {
    position: absolute;
    right: 1px;
    bottom: 1px;
    min-width: 15px;
    border-radius: 8px;
    font: 11px/15px sans-serif;
    text-align: center;
    background: #000;
  }
`;
