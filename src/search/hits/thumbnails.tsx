/** The pictures at the left of hits. Their titles say the same in words. */
import type { ReactNode } from "react";
import type { SearchResultEntry } from "../../core/api/records";
import { AppThumbnail } from "../../navigation/launchpad/AppThumbnail";
import { FileIcon } from "../../ui-kit/file-icons/FileIcon";
import { plainText } from "../../ui-kit/html/sanitize";
import { Icon } from "../../ui-kit/icons/Icon";
import { IconName } from "../../ui-kit/icons/IconName";
import { ImageUtil } from "../../ui-kit/images/ImageUtil";
import { UserAvatarById } from "../../ui-kit/people/UserAvatarById";

/**
 * Each component here turns one search hit into the picture at its left. They share
 * ThumbnailProps, so a result spec can exchange one for another. UserThumbnail hands the whole hit
 * on to ImageThumbnail when it has no author to show.
 */
export interface ThumbnailProps {
  result: SearchResultEntry;
}

/** In px. */
const size = 40;

export function ImageThumbnail({ result: { image, icon } }: ThumbnailProps): ReactNode {
  // Tried in order: the character of a font image, the hit's own icon, the search icon. An empty
  // character falls through as well.
  if (image?.type !== "image" || !image.href)
    return <Icon char={(image?.type === "font" && image.char) || icon?.char || IconName.search} />;
  const area = { cMode: "fill", width: size, height: size, adjustToRetina: true };
  return <img src={ImageUtil.resizeImage(image.href, area)} alt="" loading="lazy" />;
}

export function UserThumbnail({ result }: ThumbnailProps): ReactNode {
  const { authorId } = result;
  // The text "null" counts as no author, too.
  if (!authorId || authorId === "null") return <ImageThumbnail result={result} />;
  return <UserAvatarById userId={authorId} size={size} />;
}

export function LaunchpadAppThumbnail({ result: { image } }: ThumbnailProps): ReactNode {
  return <AppThumbnail image={image?.type === "image" ? image.href : undefined} label="" />;
}

export function FileThumbnail({ result }: ThumbnailProps): ReactNode {
  // The last piece after a dot is the type: "plan.v2.pdf" gives "pdf". A title without a dot is
  // passed whole.
  return <FileIcon type={plainText(result.title).split(".").at(-1)} width={size} height={size} />;
}
