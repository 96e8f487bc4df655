/** The settings of a post, and how it is withdrawn or deleted. */
import { type ReactNode, useEffect, useState } from "react";
import { flushSync } from "react-dom";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { Rights } from "../../core/posts/newsEnums";
import { authMgr } from "../../core/session/authMgr";
import { getDefaultScrollable, scrollBy } from "../../ui-kit/dom/scrolling";
import { Icon } from "../../ui-kit/icons/Icon";
import type { Toolbar } from "../toolbar/Toolbar";
import type { Editing } from "./Editing";
import { confirmDeletion, confirmUnpublishing, getDeleteTexts } from "./questions";

/**
 * With a toolbar, the settings appear if it has any or if the post is published, since withdrawing
 * and deleting stand among them. Without a toolbar, a published post gets the delete button alone,
 * and an unpublished one gets nothing.
 */
export function PostActions({ editing }: { editing: Editing }): ReactNode {
  const { toolbar, item } = editing;
  const isPublished = Boolean(item.post?.published);
  if (toolbar?.hasSettings || (toolbar && isPublished))
    return <AdvancedSettings {...{ editing, toolbar, isPublished }} />;
  if (toolbar || !isPublished) return null;
  // An item without a channel counts as one without rights. This check covers just the case
  // without a toolbar; the settings above are shown without it.
  if (!authMgr.hasRight(Rights.CONTRIBUTE, item.channel?.rights ?? [])) return null;
  return (
    <div className="editor-actions">
      <DeleteButton editing={editing} />
    </div>
  );
}

interface AdvancedSettingsProps {
  editing: Editing;
  toolbar: Toolbar;
  isPublished: boolean;
}

function AdvancedSettings({ editing, toolbar, isPublished }: AdvancedSettingsProps): ReactNode {
  const t = useTranslate();
  const [isOpen, setOpen] = useState(false);
  // An invalid setting may be hidden in the closed section. flushSync has the section open in the
  // document before the callback returns, whereas an ordinary update could come after the toolbar
  // has gone on, and a hidden field cannot take the focus. What whenInvalid() returns serves as
  // the clean-up of the effect.
  useEffect(() => toolbar.whenInvalid(() => flushSync(() => setOpen(true))), [toolbar]);
  return (
    <div className={`advanced-settings ${isOpen ? "open" : ""}`}>
      <button
        type="button"
        className="toggle-advanced-settings"
        aria-expanded={isOpen}
        onClick={() => {
          setOpen(!isOpen);
          // isOpen still has the value from before the click, so !isOpen means that the section is
          // being opened. Closing it does not scroll.
          if (App.isMobile && !isOpen) void showMore();
        }}
      >
        {t("editor.advanced-settings.toggle")}
        <Icon name="down" />
      </button>
      <div className="advanced-settings-wrapper" hidden={!isOpen}>
        <div ref={(place) => place?.replaceChildren(toolbar.getWidget())} />
        {isPublished && (
          <div className="editor-actions actions buttons-2">
            <button
              type="button"
              className="negative light"
              onClick={() => confirmUnpublishing(() => editing.unpublish())}
            >
              {t("editor.toolbar.postoptions.unpublish")}
            </button>
            <DeleteButton editing={editing} />
          </div>
        )}
      </div>
    </div>
  );
}

/** On phones the settings would open below the edge of the screen. */
async function showMore(): Promise<void> {
  // Finding the scroller is asynchronous. Without one the page stays where it is, and the settings
  // are open all the same.
  const scroller = await getDefaultScrollable();
  if (scroller) scrollBy(scroller, 200);
}

/**
 * The label comes from the same function as the texts of the question, so both speak of the trash
 * or neither does. The deletion itself starts after the consent.
 */
function DeleteButton({ editing }: { editing: Editing }): ReactNode {
  return (
    <button
      type="button"
      className="negative light delete-post"
      onClick={() => confirmDeletion(() => editing.delete())}
    >
      {getDeleteTexts().label}
    </button>
  );
}
