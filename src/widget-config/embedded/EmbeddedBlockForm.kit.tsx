/*
 * Shows the form for an embedded page with sample heights and without a URL.
 */
import { sampleInputs } from "../samples";
import { EmbeddedBlockForm } from "./EmbeddedBlockForm";

export const title = "Widget form: embedded page";

export default function EmbeddedForm() {
  return <EmbeddedBlockForm {...sampleInputs} initialValues={{ height: 600, heightMobile: 400 }} />;
}
