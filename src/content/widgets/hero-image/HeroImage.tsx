/** A banner: a picture cut to what the editor has chosen, with a heading and a few words on it. */
import type { ReactNode } from "react";
import { App } from "../../../core/config/App";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import type { SafeHtml } from "../../../ui-kit/html/sanitize";
import { loadImages } from "../../../ui-kit/images/contentImages";
import type { CommonConfigProps } from "../../config/commonConfig";
import { ConfigForm } from "../../config/ConfigForm";
import { pictureForm } from "../../config/pictureForm";
import { ContentWidget } from "../ContentWidget";
import { cropForScreen, cropImageUrl, readCrop } from "../cropImage";
import type { WidgetConfig, WidgetValues } from "../manager/LegacyWidget";
import { registerWidget } from "../manager/registerWidget";
import { writePlaceholder } from "../placeholder";
import type { HeroImageConfigValues } from "./heroImageConfigProps";
import { heroImageMessages } from "./heroImageMessages";
import { HeroImageWidget, readOverlayOpacity } from "./HeroImageWidget";

const id = "quillmere.content.widgets.HeroImage";

/** Settings by their names in the editor's values, as they are stored. */
const settings = {
  mobileZone: "mobile-zone",
  backgroundImageUrl: "background-image-url",
  cropOriginX: "crop-origin-x",
  cropOriginY: "crop-origin-y",
  cropWidth: "crop-width",
  cropHeight: "crop-height",
  backgroundOverlayColor: "background-overlay-color",
  fixedHeightMobile: "fixed-height-mobile",
  fixedHeightDesktop: "fixed-height-desktop",
} as const;

/**
 * Stored settings are text, numbers included, and any of them may be missing.
 */
type Settings = { [Name in keyof typeof settings]?: string };
type HeroImageValues = WidgetValues & Settings;

/**
 * The result has each name, with undefined for what is not stored, so defaults in a destructuring
 * still apply.
 */
const readSettings = (config: WidgetConfig): Settings =>
  Object.fromEntries(Object.entries(settings).map(([name, key]) => [name, config[key]]));

/**
 * Gives undefined if one of the four is missing, empty or not a number; the picture is then shown
 * uncropped.
 */
const cropOf = ({ cropOriginX: x, cropOriginY: y, cropWidth: width, cropHeight: height }: Settings) =>
  readCrop({ x, y, width, height });

/**
 * Settings travel in a circle. The stored config is read into values, _prepareInitialValues turns
 * these into numbers and a crop for the form, readForm turns them back into text, and getCode
 * writes them as attributes. The two texts stay out of the form: they are edited in the banner
 * itself, and getCode takes them from its markup. _initUI draws the banner from the stored config.
 */
export default class HeroImage extends ContentWidget<HeroImageValues, HeroImageConfigValues> {
  protected override readonly id = id;
  protected override readonly className = "hero-image-wrapper";
  protected override readonly hasNestedEditables = true;
  protected override readonly messages = heroImageMessages;

  protected override readValues(config: WidgetConfig) {
    return readSettings(config);
  }

  protected override _initUI(): HTMLElement {
    const { config } = this;
    const stored = readSettings(config);
    // The mobile height is used only where App says both mobile and compact; a tablet-sized mobile
    // view gets the desktop one.
    const { backgroundImageUrl = "", fixedHeightMobile, fixedHeightDesktop } = stored;
    const crop = cropOf(stored);
    // The config holds the texts as markup; parsing it apart from the page lets each be picked out
    // by its data attribute.
    const texts = parseInert(config.innerHTML);
    // Only direct children count, as getCode writes them, so a nested element with the same
    // attribute is not mistaken for the text. A missing one gives undefined.
    const text = (name: string) =>
      texts.querySelector(`:scope > [data-${name}]`)?.innerHTML as SafeHtml | undefined;
    return this.createElement(
      "hero-image-widget",
      <HeroImageWidget
        backgroundImageUrl={crop ? cropForScreen(crop, backgroundImageUrl) : backgroundImageUrl}
        backgroundPositionPointPercentage={stored.mobileZone}
        backgroundOverlayColor={stored.backgroundOverlayColor}
        backgroundOverlayOpacity={config["background-overlay-opacity"]}
        fixedHeight={App.isMobile && App.isCompact ? fixedHeightMobile : fixedHeightDesktop}
        headingContent={text("heading")}
        descriptionContent={text("description")}
        isEditor={config.isEditor}
      />,
    );
  }

  afterRender(): void {
    loadImages(this.widget, true);
  }

  /**
   * Settings come from the values, the texts from the markup in the editor. There they lie deep
   * inside the drawn banner, so the search goes to any depth, unlike the one in _initUI.
   */
  getCode(values: HeroImageValues, wrapperHTML = ""): string {
    const wrapper = parseInert(wrapperHTML);
    const inner = ["heading", "description"].map((name) => {
      // A text that is not found is written as an empty div, so the stored markup has both places.
      const text = wrapper.querySelector(`div[data-${name}]`)?.innerHTML ?? "";
      return `<div data-${name}="">${text}</div>`;
    });
    // The same table that reads the settings names the attributes: mobileZone becomes
    // "data-widget-conf-mobile-zone". A new entry in it is thus both read and written.
    const attributes = Object.entries(settings).map(([name, key]) => [
      `data-widget-conf-${key}`,
      values[name as keyof Settings],
    ]);
    return writePlaceholder(id, values, Object.fromEntries(attributes), inner.join(""));
  }

  override async _prepareInitialValues(values?: HeroImageValues): Promise<Partial<HeroImageConfigValues>> {
    // A new widget has no values yet and starts with the middle of the picture in view.
    if (!values) return { mobileZonePercentage: 50 };
    // parseFloat also takes text with a unit: "30%" gives 30. Missing text gives NaN and becomes
    // 50 below, whereas "0", the left edge, stays 0.
    const zone = Number.parseFloat(values.mobileZone ?? "");
    return {
      ...(await super._prepareInitialValues(values)),
      fileUrl: values.backgroundImageUrl,
      overlayColor: values.backgroundOverlayColor,
      overlayOpacity: readOverlayOpacity(values.attributes?.["data-widget-conf-background-overlay-opacity"]),
      cropInfo: cropOf(values),
      mobileZonePercentage: Number.isNaN(zone) ? 50 : zone,
    };
  }

  protected override renderForm(form: CommonConfigProps<HeroImageConfigValues>): ReactNode {
    // The form gets the plain crop function as its transform, while the page uses the one that
    // also fits the picture to the screen.
    return <ConfigForm form="HeroImageWidgetConfig" {...form} {...pictureForm} urlTransform={cropImageUrl} />;
  }

  /**
   * The reverse of _prepareInitialValues for the picture, its colour, the crop and the zone.
   * Without a crop all four of its settings are undefined, which readCrop later takes as no crop.
   */
  protected override readForm(form: HeroImageConfigValues): Settings {
    const { cropInfo, fileUrl, overlayColor, mobileZonePercentage } = form;
    // Zero becomes "0" and not a missing value. This matters for a crop at the left or top edge,
    // and for a zone of 0, which the banner would replace by 50 if it came as a number.
    const text = (value?: number) => value?.toString();
    return {
      backgroundImageUrl: fileUrl,
      backgroundOverlayColor: overlayColor,
      mobileZone: text(mobileZonePercentage),
      cropOriginX: text(cropInfo?.x),
      cropOriginY: text(cropInfo?.y),
      cropWidth: text(cropInfo?.width),
      cropHeight: text(cropInfo?.height),
    };
  }
}

// The id is the one that getCode writes into the placeholder.
registerWidget(id, HeroImage);
