/**
 * Gives the frame of the edited text the page's styles, so that editors see what readers will. Styles that the page
 * gets later follow.
 */
export function copyPageStyles(frame: Document): () => void {
  const copy = (node: Node) => {
    if (!(node instanceof Element) || !node.matches('style:not([data-emotion]), link[rel="stylesheet"]'))
      return;
    const style = frame.importNode(node, true);
    if (style instanceof HTMLLinkElement && node instanceof HTMLLinkElement) style.href = node.href;
    frame.head.append(style);
  };
  document.querySelectorAll("style, link").forEach(copy);
  const later = new MutationObserver((records) =>
    records.forEach(({ addedNodes }) => addedNodes.forEach(copy)),
  );
  later.observe(document.head, { childList: true });
  return () => later.disconnect();
}

/** The rules of styled components stand in no text, so they are written out. */
export function copyComponentStyles(frame: Document): void {
  const rules = Array.from(document.querySelectorAll<HTMLStyleElement>("style[data-emotion]"), ({ sheet }) =>
    Array.from(sheet?.cssRules ?? [], ({ cssText }) => cssText).join("\n"),
  ).join("\n");
  const id = "component-styles";
  const style = frame.head.querySelector(`#${id}`) ?? frame.head.appendChild(frame.createElement("style"));
  style.id = id;
  if (style.textContent !== rules) style.textContent = rules;
}
