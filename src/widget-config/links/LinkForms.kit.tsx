/*
 * Shows both link forms with sample data. The tiles start with two links, one of them without an
 * icon, and with a background that differs from the default colour; the list gets just the shared
 * sample inputs.
 */
import { brandingTexts } from "../../content/config/brandingColors";
import { sampleInputs } from "../samples";
import { LinkListWidgetConfig } from "./LinkListWidgetConfig";
import { LinkTilesWidgetConfig } from "./LinkTilesWidgetConfig";

export const title = "Widget form: links";

const links = [
  { id: "1", title: "Canteen menu", link: "https://zavik.example/canteen", icon: "f" },
  { id: "2", title: "Report a defect", link: "https://zavik.example/defects" },
];

export default function LinkForms() {
  return (
    <>
      <h3>Tiles</h3>
      <LinkTilesWidgetConfig
        {...sampleInputs}
        initialValues={{ links, bgColor: "#1a7a48" }}
        defaultBgColor="#1a66d1"
        defaultTextColor="#ffffff"
        {...brandingTexts}
      />
      <h3>List</h3>
      <LinkListWidgetConfig {...sampleInputs} />
    </>
  );
}
