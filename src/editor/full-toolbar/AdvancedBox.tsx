/** Moves and copies a post to other channels, and fills it from a web page. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { Post } from "../../core/api/records";
import { navigationMgr } from "../../core/page/navigationMgr";
import { loadDialog } from "../../ui-kit/dialog/loadDialog";
import type { EditedPost, ToolbarSettings } from "../toolbar/PostSettings";
import type { ToolbarHost } from "../toolbar/ToolbarHost";
import { copyPosts, movePosts } from "./bulkActions";
import { type ImportedPage, openNewsImport } from "./NewsImport";
import { ToolbarAction, ToolbarBox } from "./ToolbarBox";

interface AdvancedBoxProps {
  post: EditedPost;
  isStored: boolean;
  canImport: boolean;
  host: ToolbarHost;
  /**
   * Called at the click, not while drawing, so it yields the settings of that moment.
   */
  getSettings: () => ToolbarSettings;
  onImport: (page: ImportedPage) => void;
}

export function AdvancedBox(props: AdvancedBoxProps): ReactNode {
  const { isStored, canImport, onImport } = props;
  const t = useTranslate();
  // With neither use the box would stand empty.
  if (!isStored && !canImport) return null;
  return (
    <ToolbarBox title="editor.toolbar.advance.title">
      {isStored &&
        (["move", "copy"] as const).map((action) => (
          <ToolbarAction
            key={action}
            textKey={`editor.toolbar.${action}`}
            className="advancedPostOption"
            onClick={() => void start(action, props)}
          />
        ))}
      {canImport && (
        <button type="button" className="light advancedPostOption" onClick={() => openNewsImport(onImport)}>
          {t("editor.toolbar.import.title")}
        </button>
      )}
    </ToolbarBox>
  );
}

/** What was changed and not saved goes along. */
async function start(action: "move" | "copy", { post, host, getSettings }: AdvancedBoxProps): Promise<void> {
  const settings = getSettings();
  const hasChanged = host.hasChanged?.() ?? false;
  // Holds because moving and copying are offered for stored posts alone.
  const stored = post as Post;
  // Makes the callback for copyPosts and movePosts. Called with an error it stays on the page;
  // otherwise it goes to the page of the given channel.
  const leave = (channelID?: string) => (error?: unknown) => {
    if (error !== undefined) return;
    navigationMgr()?.goTo(`/admin/plugin/news/${channelID}/`, { ignoreHasChanged: true });
  };
  if (action === "copy") {
    // False spreads to nothing, so without changes the stored post is copied as it is; otherwise
    // the unsaved values override the stored ones.
    const changes = hasChanged && host.getSaveData?.(null, { ...settings, withFullContents: true });
    copyPosts([{ ...stored, ...changes }], stored.channel, leave(stored.channelID));
    return;
  }
  // A host that can fetch the latest data decides which channel the post is moved from. No result
  // ends the move.
  const latest = host.getLatestData ? await loadDialog(host.getLatestData()) : stored;
  if (!latest) return;
  // Only an explicit false counts as failure: a host without save gives undefined, which passes
  // for success.
  const save = async () => (await host.save?.({}, settings)) !== false;
  movePosts([stored], latest.channel, leave(latest.channelID), hasChanged ? save : undefined);
}
