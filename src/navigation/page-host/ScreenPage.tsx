/**
 * A page for one content screen, for phones without the newer page host. The screen brings the header and what
 * scrolls, and describes the page, as it does there.
 */
import type { ReactNode } from "react";
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { NavigationData, Page } from "../../core/page/Page";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import { FramedPage } from "../frame/FramedPage";
import "./content-page.css";
import { findRoute } from "./contentRoutes";
import { createPageHeader, describablePage } from "./describablePage";
import { PageContext, type RefreshablePage } from "./PageContext";
import { RouteContext, type RouteContextValue } from "./RouteContext";

export abstract class ScreenPage extends FramedPage {
  readonly refreshRef: { current: RefreshablePage | null } = { current: null };
  /** Of the screen's frame. */
  pullToRefresh?: Page["pullToRefresh"];
  readonly #description = describablePage(this);

  /** The address for which the screen is shown; nothing when the page was opened without a subject. */
  protected abstract routeOf(data: NavigationData): RouteContextValue | undefined;
  protected abstract renderScreen(): ReactNode;
  /** What a finger does that pulls the content down, besides loading it again. */
  protected onPull?(): void;

  protected override subjectOf(data: NavigationData): string | undefined {
    return this.routeOf(data)?.params["id"];
  }

  get url(): string | undefined {
    return this.routeOf(this.data)?.path;
  }

  override show(data: NavigationData = {}): unknown {
    const route = this.routeOf(data);
    if (!route) return this.leaveForHome();
    findRoute(route.path).prefetch?.(route.params);
    const isOpen = this.widget !== null && this.subjectOf(data) === this.subjectOf(this.data);
    const shown = super.show(data);
    if (isOpen) this.refreshRef.current?.callAgain?.();
    return shown;
  }

  protected render(): ReactNode {
    const route = this.routeOf(this.data);
    if (!route) return null;
    const page = {
      ...this.#description,
      header: this.header,
      locationSearch: this.data.search,
      hash: this.data.hash,
      isOverlay: this.isOverlay,
      isMainPage: navigationMgr()?.isMainPage(this) ?? false,
      setTitle: (title: string) => this.setTitle(title),
      refreshRef: this.refreshRef,
      onPull: () => this.onPull?.(),
    };
    return (
      <PageContext value={page}>
        <RouteContext value={route}>{this.renderScreen()}</RouteContext>
      </PageContext>
    );
  }

  protected override createContent(widget: HTMLElement): void {
    this.treeContainer = widget;
    if (!App.isMobile && !this.isOverlay) this.header = createPageHeader();
  }

  /** The screen draws it. */
  override refreshHeader(): void {
    if (this.isOverlay) this.widget?.setAttribute("aria-label", this.headerTitle);
  }

  /** Screen readers of iOS would else stay on the page before. */
  setFocus(): void {
    if (!AccessibilityHelper.focusHeader(this.widget)) this.widget?.focus();
  }

  refresh(): unknown {
    return this.refreshRef.current?.refresh();
  }
}
