/** The settings of a post, and how it is withdrawn or deleted. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { Rights } from "../../core/posts/newsEnums";
import { authMgr } from "../../core/session/authMgr";
import { getDefaultScrollable, scrollBy } from "../../ui-kit/dom/scrolling";
import { Icon } from "../../ui-kit/icons/Icon";
import type { SettingsSections } from "../toolbar/PostSettings";
import type { Editing } from "./Editing";
import { confirmDeletion, confirmUnpublishing, getDeleteTexts } from "./questions";

interface PostActionsProps {
  editing: Editing;
  /** Chosen earlier and never saved. */
  unsaved?: SettingsSections;
}

export function PostActions({ editing, unsaved }: PostActionsProps): ReactNode {
  const { post, channel } = editing.item;
  const isPublished = Boolean(post?.published);
  if (editing.canManage) return <AdvancedSettings {...{ editing, unsaved, isPublished }} />;
  if (!isPublished || !authMgr.hasRight(Rights.CONTRIBUTE, channel?.rights ?? [])) return null;
  return (
    <div className="editor-actions">
      <DeleteButton editing={editing} />
    </div>
  );
}

function AdvancedSettings(props: PostActionsProps & { isPublished: boolean }): ReactNode {
  const { editing, unsaved, isPublished } = props;
  const t = useTranslate();
  const [isOpen, setOpen] = useState(false);
  const [toolbar] = useState(() => {
    const { post, channel } = editing.item;
    editing.toolbar?.update({ ...post, channel }, () => setOpen(true), unsaved);
    return editing.toolbar;
  });
  if (!toolbar?.hasSettings && !isPublished) return null;
  return (
    <div className={`advanced-settings ${isOpen ? "open" : ""}`}>
      <button
        type="button"
        className="toggle-advanced-settings"
        aria-expanded={isOpen}
        onClick={() => {
          setOpen(!isOpen);
          if (App.isMobile && !isOpen) void showMore();
        }}
      >
        {t("editor.advanced-settings.toggle")}
        <Icon name="down" />
      </button>
      <div className="advanced-settings-wrapper" hidden={!isOpen}>
        <div ref={(place) => place?.replaceChildren(toolbar?.getWidget() ?? "")} />
        {isPublished && (
          <div className="editor-actions">
            <button
              type="button"
              className="negative light"
              onClick={() => confirmUnpublishing((event) => editing.unpublish(event))}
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
  const scroller = await getDefaultScrollable();
  if (scroller) scrollBy(scroller, 200);
}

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
