/*
 * Pairs the English texts of the hero image form with message keys that share one prefix. The text
 * itself is the property name, tags such as <0> included, so a changed letter there makes a
 * different entry.
 */
import type { ConfigMessageKeys } from "../../config/commonConfig";

/**
 * key("image.error") gives "widgets.config.hero-image.image.error".
 */
const key = (name: string) => `widgets.config.hero-image.${name}`;

/** The texts of the form. */
export const heroImageMessages: ConfigMessageKeys = {
  "Hero image widget": key("heading"),
  Image: key("image"),
  "The image should be in 3:1 format with a size of at least 910 x 303 pixels.": key("image.size.hint"),
  "<0>Drop your image here </0><1>or click here to select one</1>": key("image.dropzone.hint"),
  "<0>Unsupported file, please select another file</0>": key("image.dropzone.unsupported"),
  "You have to upload an image": key("image.error"),
  "Mobile zone": key("mobile-zone"),
  "Move the slider to<0/>select the area of the<1/>image that needs to<2/>be visible on all devices,<3/>including small displays":
    key("mobile-zone.label"),
  "Hint: Move the slider to select the area of the image that needs to be visible on all devices, including small displays":
    key("mobile-zone.aria-label"),
  "Color overlay": key("color-overlay"),
};
