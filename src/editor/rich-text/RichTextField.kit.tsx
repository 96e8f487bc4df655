/*
 * Shows the rich-text field in two forms, a static page with sample content and an empty comment,
 * to be tried out by hand. Field wraps the RichTextField class, which draws into an element of its
 * own, in a React component. Each change comes back through onValueChange and is printed as HTML
 * below the field, so one can see what the editor makes of the input. The feature flags are set
 * when the module loads, before a field is built.
 */
import { type ReactNode, useEffect, useRef, useState } from "react";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { ContentMode } from "./ContentMode";
import { RichTextField, type RichTextFieldOptions } from "./RichTextField";

export const title = "Rich-text field";

// The current flags are passed along, so that those already set stay on beside the ones added
// here.
FlagMgr.setDeployedFlags([
  ...FlagMgr.currentFlags,
  FeatureFlag.ANCHOR_LINK_PLUGIN,
  FeatureFlag.DYNAMIC_PAGE_WIDGETS,
  FeatureFlag.EXTENDED_ARTICLE_POSTS,
  FeatureFlag.HASHTAGS,
  FeatureFlag.INTRANET_CONTENT_WIDGETS,
  FeatureFlag.JOYFUL_ANIMATIONS,
  FeatureFlag.MENTIONS_POC,
  FeatureFlag.PERSONALIZED_PLACEHOLDERS,
]);

/**
 * Brings together headings, lists, a widget with its settings, a button and a quotation, so that
 * each can be seen in the editor at once.
 */
const page = `<h2>Opening day in Graz</h2>
<p>The new warehouse opens on <strong>Monday</strong>. Here is what you need to know.</p>
<ul><li>Two gates, one list</li><li>A helmet for everybody</li></ul>
<div data-widget-src="internal://quillmere.content.widgets.StaticContent" data-widget-conf-design="2"
  data-widget-title="Opening hours" data-widget-on-card="true"><p>Monday to Friday, 6 to 22</p></div>
<button-block link="https://zavik.example">Book a tour</button-block>
<blockquote><p>We have never moved so much in so little time.</p></blockquote>`;

function Field({ content = "", ...options }: RichTextFieldOptions & { content?: string }): ReactNode {
  const place = useRef<HTMLDivElement>(null);
  // Starts with the content as given. Once the field reports a change, its own HTML takes over.
  const [html, setHtml] = useState(content);
  // Runs once per mount, so later changes to the options have no effect on the field.
  useEffect(() => {
    const field = new RichTextField({
      ...options,
      slug: options.contentMode,
      headline: options.contentMode,
      contents: { en_US: content },
      autoFocus: false,
      minHeight: 120,
      placeholder: "Write something ...",
      onValueChange: setHtml,
    });
    if (place.current) field.render(place.current);
    // The contents are held by language, so the field is told which one to show, after it has been
    // given its place.
    field.switchLanguage("en_US");
    // The class knows nothing of React and has to be disposed of by hand when the component goes.
    return () => field.dispose();
    // oxlint-disable-next-line react-hooks/exhaustive-deps -- the options never change
  }, []);
  return (
    <div style={{ marginTop: 24 }}>
      <div ref={place} />
      <details>
        <summary>Text</summary>
        <pre style={{ whiteSpace: "pre-wrap" }}>{html}</pre>
      </details>
    </div>
  );
}

export default function RichTextFields(): ReactNode {
  return (
    <>
      <Field contentMode={ContentMode.StaticPage} content={page} />
      <Field contentMode={ContentMode.Comment} />
    </>
  );
}
