/** Shows one folder of the menu: its picture, its description and its entries, each of which leads on. */
import { type ReactNode, useEffect, useEffectEvent } from "react";
import { api } from "../../core/api/api";
import { inTime } from "../../core/api/inTime";
import type { Id, MenuNode } from "../../core/api/records";
import type { ServerCall } from "../../core/api/serverCall";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { holdPagesOf } from "../../core/menu/findMenuItem";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { NavigationData } from "../../core/page/Page";
import { razo } from "../../core/razo";
import { authMgr } from "../../core/session/authMgr";
import { type UnreadChange, UnreadMgr } from "../../core/state/UnreadMgr";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { toErrorRecord } from "../../ui-kit/errors/errorText";
import { LoaderSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { FramedPage } from "../frame/FramedPage";
import { PublicLoginHint } from "../frame/PublicLoginHint";
import { MenuFolder } from "./MenuFolder";

/** Folders as they were last loaded, and what they told of those below them: a page starts with that. */
const knownFolders = new Map<Id, MenuNode>();
// A changed menu can outdate any of the remembered folders, so all of them go.
authMgr.on("menuChanged", () => knownFolders.clear());

/**
 * show() starts with the best data at hand and calls #load() when entries are lacking. Each load
 * ends in #receive() or #showFailure(), and both draw the page again from menuItemData and
 * #hasFailed.
 */
export class MenuFolderPage extends FramedPage {
  menuItemID?: Id;
  menuItemData?: MenuNode;
  #call?: ServerCall<MenuNode>;
  #hasFailed = false;

  constructor() {
    super("menuPage");
  }

  override get title(): string {
    return this.#titles?.title ?? "";
  }

  override get headerTitle(): string {
    return this.#titles?.headerTitle ?? "";
  }

  /**
   * Worked out anew on each read, so the titles follow menuItemData as soon as a load has replaced
   * it.
   */
  get #titles() {
    return navigationMgr()?.getPageTitles(this, this.menuItemData?.config?.localization);
  }

  protected override subjectOf({ menuItemID }: NavigationData): unknown {
    return menuItemID;
  }

  /** Phones show folders of the menu's top level as pages. */
  protected override opensAsOverlay(data: NavigationData): boolean {
    // This goes by the field, which show() sets before it calls super.show(). A folder that
    // authMgr does not hold counts as one below the top level.
    const held = authMgr.getMenuItem(this.menuItemID ?? "");
    return App.isMobile && super.opensAsOverlay({ ...data, asPage: Boolean(held && !held.parent) });
  }

  override show(data: NavigationData = {}): unknown {
    const { menuItemID } = data;
    // Without a usable id there is nothing to load, so the page is left before any state changes.
    if (typeof menuItemID !== "string" || !menuItemID) return this.leaveForHome();
    const held = authMgr.getMenuItem(menuItemID);
    const isComplete = hasEntries(held);
    this.menuItemID = menuItemID;
    this.classNames = `menupage-${menuItemID}`;
    // A held folder with entries wins, then the one remembered from an earlier load. A held folder
    // without entries comes last: it can still give title and picture while the spinner shows.
    this.menuItemData = isComplete ? held : (knownFolders.get(menuItemID) ?? held);
    if (!isComplete) void this.#load();
    return super.show(data);
  }

  protected render(): ReactNode {
    return (
      <>
        <PublicLoginHint />
        {this.menuItemData && !this.#isEmptyFailure && <MenuFolder node={this.menuItemData} />}
        {this.#isEmptyFailure && (
          <ErrorBlankSlate errorMessage={i18n.get("menuPage.error")} onReloadClick={() => this.refresh()} />
        )}
        {!this.#hasFailed && !hasEntries(this.menuItemData) && <LoaderSpinner asRelative />}
        <UnreadWatch onChange={() => this.#load()} />
      </>
    );
  }

  /** Entries that are on screen stay when they cannot be loaded anew: they still lead on. */
  get #isEmptyFailure(): boolean {
    // With entries at hand this stays false after a failed load, so render() keeps the list and
    // shows no error slate.
    return this.#hasFailed && !hasEntries(this.menuItemData);
  }

  refresh(): Promise<void> {
    return this.#load();
  }

  refreshOnPull(): Promise<void> {
    return this.#load();
  }

  /** Loads the folder with its entries. What is on screen stays until the new ones are there. */
  async #load(): Promise<void> {
    // Ending the former call first keeps an older answer from arriving after a newer one.
    api.abortCall(this.#call);
    const call = api.getMenuItem(this.menuItemID ?? "");
    this.#call = call;
    // Reset before drawing, so that a retry replaces the error slate with the spinner.
    this.#hasFailed = false;
    this.renderTree();
    try {
      // An error thrown while the answer is taken in also lands in the catch below, not only a
      // failed call.
      this.#receive(await inTime(call));
    } catch (error) {
      this.#showFailure(error);
    }
    // A run that was overtaken finds a newer call here and must leave it, or dispose() could no
    // longer abort that one.
    if (this.#call === call) this.#call = undefined;
  }

  #receive(node?: MenuNode): void {
    // An answer without entries is taken over too, and then counts as a failure, so the error
    // slate shows.
    this.menuItemData = node;
    if (!hasEntries(node)) {
      this.#showFailure({});
      return;
    }
    for (const child of node.children.data) {
      // A child that was loaded as a folder itself is kept, because the copy listed in its parent
      // may lack its entries.
      if (!knownFolders.has(child.id)) knownFolders.set(child.id, child);
    }
    // The folder itself is overwritten, since this answer is the newest.
    knownFolders.set(node.id, node);
    holdPagesOf(node);
    if (node.unreadMarker) UnreadMgr.discoveredUnreadMarker(node.unreadMarker);
    this.renderTree();
    // Header and document titles are read from menuItemData, so they are refreshed only after it
    // has been set.
    this.refreshHeader();
    navigationMgr()?.showPageIdentifierToDocRootEl(this);
    navigationMgr()?.updateTitle(this);
  }

  #showFailure(error: unknown): void {
    const failure = toErrorRecord(error);
    // A load ended by a newer one or by dispose() is no failure and leaves the screen as it is.
    if (failure.type === "req-abort-by-user") return;
    this.#hasFailed = true;
    this.renderTree();
    // Errors with a type are passed on as they are; others are told with the page's general text.
    defaultOnError(failure.type ? failure : i18n.get("menuPage.error"));
  }

  override dispose(): void {
    // Aborted before the page is taken down, so that no late answer draws into it.
    this.#call = api.abortCall(this.#call);
    super.dispose();
  }
}

/** Entries show fresh counts. The first report after the app's start is no change. */
function UnreadWatch({ onChange }: { onChange: () => unknown }): ReactNode {
  // The effect event sees the latest onChange although the effect subscribes only once. The page
  // passes a new function with every render, which would otherwise mean a new subscription each
  // time.
  const react = useEffectEvent(({ oldValue }: UnreadChange) => {
    if (oldValue) onChange();
  });
  useEffect(() => {
    // Kept in a constant because off() needs the same function that on() was given.
    const listener = (change: UnreadChange) => react(change);
    UnreadMgr.on("hasUnreadsChanged", listener);
    return () => void UnreadMgr.off("hasUnreadsChanged", listener);
  }, []);
  return null;
}

/**
 * An empty list counts as no entries. As a type guard it lets callers read node.children.data
 * without further checks.
 */
function hasEntries(node?: MenuNode): node is MenuNode & { children: { data: MenuNode[] } } {
  return Boolean(node?.children?.data?.length);
}

razo.setModule("yq.ui.menuPage", MenuFolderPage);
