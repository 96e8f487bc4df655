/*
 * Shows the button form with a sample label, target and text colour. `bgColor` and `targetType`
 * are left out of the values, so the defaults stand in for them.
 */
import { brandingTexts } from "../../content/config/brandingColors";
import { sampleInputs } from "../samples";
import { ButtonWidgetConfig } from "./ButtonWidgetConfig";

export const title = "Widget form: button";

export default function ButtonForm() {
  return (
    <ButtonWidgetConfig
      {...sampleInputs}
      initialValues={{ label: "Book a course", targetUrl: "zavik.example/courses", textColor: "#ffffff" }}
      defaultBgColor="#1a66d1"
      defaultTextColor="#ffffff"
      {...brandingTexts}
      targetUrlPlaceholders={{
        link: "https://example.com",
        email: "name@example.com",
        phone: "+49 30 123456",
      }}
    />
  );
}
