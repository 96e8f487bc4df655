/*
 * Shows the form of the create post widget with sample sources and `fab` as the chosen position.
 */
import { sampleSources } from "../news-source/sampleSources";
import { sampleInputs } from "../samples";
import { CreatePostWidgetConfig } from "./CreatePostWidgetConfig";

export const title = "Widget form: create post";

export default function CreatePostForm() {
  return <CreatePostWidgetConfig {...sampleInputs} {...sampleSources} initialValues={{ type: "fab" }} />;
}
