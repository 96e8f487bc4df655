/** The component's dialogs offer captions and footers for tables, which no stored text can keep. */
import type { Editor } from "../component/hugerte";

interface Item {
  name?: string;
  value?: unknown;
  items?: Item[];
}

export function limitTableDialogs(editor: Editor): void {
  editor.on("init", () => {
    const { windowManager } = editor;
    const open = windowManager.open.bind(windowManager);
    windowManager.open = (spec, ...rest) =>
      open({ ...spec, body: limit(spec.body as Item) as typeof spec.body }, ...rest);
  });
}

function limit(item: Item): Item {
  if (!item.items) return item;
  const items = item.items
    .filter(({ name, value }) => name !== "caption" && value !== "footer")
    .map(limit)
    .filter((inner) => inner.items?.length !== 0);
  return { ...item, items };
}
