/** The services through which a post can be shared, with the address that opens each of them. */
import { encodeURLText } from "../../../core/common/encodeURLText";
import { i18n } from "../../../core/i18n/i18n";
import { cutText } from "../models/cutText";
import type { PostModel } from "../models/PostModel";

export interface ShareProvider {
  id: "facebook" | "twitter" | "linkedin" | "email";
  link: string;
}

export function shareProviders(post: PostModel): ShareProvider[] {
  const { shareUrl: url, shareUrlPointsToSelf } = post;
  if (!url) return [];
  const title = cutText(post.shareSubject, 200);
  // Another page than the post has texts of its own.
  const own = (texts: Record<string, string>) => (shareUrlPointsToSelf ? texts : {});
  return [
    { id: "facebook", link: `https://www.facebook.com/sharer/sharer.php?${query({ u: url })}` },
    {
      id: "twitter",
      link: `https://twitter.com/intent/tweet?${query({ url, ...own({ text: post.shareContent({ length: 100 }) }) })}`,
    },
    {
      id: "linkedin",
      link: `https://www.linkedin.com/shareArticle?${query({ url, ...own({ title, summary: post.shareContent({ length: 256 }) }) })}`,
    },
    { id: "email", link: `mailto:?${query({ subject: title, body: i18n.get("post.share.email") + url })}` },
  ];
}

/** Mail programs show a "+" as it stands, so blanks are written as "%20". */
const query = (values: Record<string, string>) =>
  Object.entries(values)
    .map(([name, value]) => `${name}=${encodeURLText(value)}`)
    .join("&");
