/** The kinds of text that a rich-text field edits. The value is part of a class of the edited text. */
export enum ContentMode {
  Comment = "comment",
  PicturePost = "picture-post",
  StaticPage = "static-page",
  JourneyPost = "journey-post",
  UpdatePost = "update-post",
  ArticlePost = "article-post",
  TutorialPage = "tutorial-page",
  LegalDocument = "legal-document",
  NewsExport = "news-export",
  RichText = "rich-text",
}
