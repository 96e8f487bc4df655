/** What distinguishes the kinds of hits: how they open, and the picture beside them. */
import type { ComponentType } from "react";
import type { SearchResultEntry } from "../../core/api/records";
import { openApp, openInstallationResult, openResult, type OpenResult } from "./openResult";
import {
  FileThumbnail,
  ImageThumbnail,
  LaunchpadAppThumbnail,
  type ThumbnailProps,
  UserThumbnail,
} from "./thumbnails";

export interface ResultSpec {
  openResultHandler: OpenResult;
  ThumbnailComponent: ComponentType<ThumbnailProps>;
}

const post: ResultSpec = { openResultHandler: openResult, ThumbnailComponent: ImageThumbnail };

const specs: Record<SearchResultEntry["type"], ResultSpec> = {
  post,
  ms365: post,
  medium: { ...post, ThumbnailComponent: FileThumbnail },
  user: { ...post, ThumbnailComponent: UserThumbnail },
  installation: { ...post, openResultHandler: openInstallationResult },
  launchpadApp: { openResultHandler: openApp, ThumbnailComponent: LaunchpadAppThumbnail },
};

/** A kind that the app does not know yet is treated like a post. */
export const getResultSpec = (type: SearchResultEntry["type"]): ResultSpec => specs[type] ?? post;
