/*
 * Shows the portfolio form with one panel that has a picture and one that has just a title.
 */
import { pictureForm } from "../../content/config/pictureForm";
import { samplePicture } from "../picture/samplePicture";
import { sampleInputs } from "../samples";
import { PortfolioWidgetConfig } from "./PortfolioWidgetConfig";

export const title = "Widget form: portfolio";

const panels = [
  {
    id: "1",
    title: "Warehouse &amp; <b>logistics</b>",
    url: "https://zavik.example",
    imageUrl: samplePicture,
  },
  { id: "2", title: "Stores" },
];

/**
 * `uploadFile` stands after the spread of `pictureForm` and so takes precedence. It turns a picked
 * file into a local object URL, and the upload works without a server.
 */
export default function PortfolioForm() {
  return (
    <PortfolioWidgetConfig
      {...sampleInputs}
      {...pictureForm}
      uploadFile={async (file) => URL.createObjectURL(file)}
      initialValues={{ panels }}
    />
  );
}
