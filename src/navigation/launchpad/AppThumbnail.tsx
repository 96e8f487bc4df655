/** The icon of an app, or a general one. */
import type { ReactNode } from "react";
import { Icon } from "../../ui-kit/icons/Icon";
import { ImageUtil } from "../../ui-kit/images/ImageUtil";

export const LAUNCHPAD_APP_IMAGE_OPTIONS = {
  width: 50,
  height: 50,
  cMode: "limit",
  adjustToRetina: true,
} as const;

export function AppThumbnail({ image, label }: { image?: string; label: string }): ReactNode {
  // An app without an image, or with an empty string for one, gets the icon. An empty label is
  // allowed where the name stands beside the picture: screen readers skip an image with an empty
  // `alt`.
  if (!image) return <Icon name="embeddedPage" label={label} />;
  return <img src={ImageUtil.resizeImage(image, LAUNCHPAD_APP_IMAGE_OPTIONS)} alt={label} loading="lazy" />;
}
