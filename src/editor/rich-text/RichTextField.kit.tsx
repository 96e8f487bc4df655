import { type ReactNode, useEffect, useRef, useState } from "react";
import { ContentMode } from "./ContentMode";
import { RichTextField } from "./RichTextField";

export const title = "Rich-text field";

const article = `<h2>Opening day in Graz</h2>
<p>The new warehouse opens on <strong>Monday</strong>. Here is what you need to know.</p>
<ul><li>Two gates, one list</li><li>A helmet for everybody</li></ul>
<blockquote><p>We have never moved so much in so little time.</p></blockquote>`;

function Field({ contentMode, content = "" }: { contentMode: ContentMode; content?: string }): ReactNode {
  const place = useRef<HTMLDivElement>(null);
  const [html, setHtml] = useState(content);
  useEffect(() => {
    const field = new RichTextField({
      slug: contentMode,
      headline: contentMode,
      contents: { en_US: content },
      contentMode,
      autoFocus: false,
      minHeight: 120,
      placeholder: "Write something ...",
      onValueChange: setHtml,
    });
    if (place.current) field.render(place.current);
    field.switchLanguage("en_US");
    return () => field.dispose();
  }, [contentMode, content]);
  return (
    <div>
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
      <Field contentMode={ContentMode.StaticPage} content={article} />
      <Field contentMode={ContentMode.Comment} />
    </>
  );
}
