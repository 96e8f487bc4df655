/*
 * Shows the hero image form with a picture in place, a translucent overlay and the mobile zone at
 * 70 percent. An added picture stays in the browser, as its address is an object URL.
 */
import { pictureForm } from "../../content/config/pictureForm";
import { samplePicture } from "../picture/samplePicture";
import { sampleInputs } from "../samples";
import { HeroImageWidgetConfig } from "./HeroImageWidgetConfig";

export const title = "Widget form: hero image";

export default function HeroImageForm() {
  return (
    <HeroImageWidgetConfig
      {...sampleInputs}
      {...pictureForm}
      uploadFile={async (file) => URL.createObjectURL(file)}
      initialValues={{
        fileUrl: samplePicture,
        overlayColor: "rgba(0, 0, 95, 0.3)",
        mobileZonePercentage: 70,
      }}
    />
  );
}
