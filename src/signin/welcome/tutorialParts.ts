/*
 * Turns the tenant's stored tutorial into the pages to show, with texts picked by i18n and a
 * picture chosen by screen size. If none is stored, one page of built-in texts takes its place, so
 * the list is never empty.
 */
import type { BranchConfig, Images } from "../../core/api/records";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";

type StoredPart = NonNullable<BranchConfig["tutorialParts"]>[number];

export interface TutorialPart {
  title?: string;
  /** Markup of the tenant. */
  content: string;
  picture?: string;
}

/** The tenant's pages in the reader's language, or the one that every tenant has. */
export function tutorialParts(): TutorialPart[] {
  const parts = authMgr.getBranchConfig()?.tutorialParts ?? [];
  if (parts.length > 0) return parts.map(toPart);
  return [{ title: i18n.get("welcome.firstPage.title"), content: i18n.get("welcome.firstPage.content") }];
}

/**
 * Empty content is replaced by the built-in text, but a missing title stays missing.
 */
function toPart({ contents }: StoredPart): TutorialPart {
  const { title, content, image } = i18n.getContent(contents) ?? {};
  return { title, content: content || i18n.get("welcome.firstPage.content"), picture: pictureFor(image) };
}

/**
 * Neither size stands in for the other.
 */
const pictureFor = (image?: Images) => (App.isCompact ? image?.compact_first : image?.wide_first)?.url;
