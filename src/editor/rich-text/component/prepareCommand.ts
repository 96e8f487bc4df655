/** Once the component knows where undo has to lead back to, the text or the caret can be made ready for a command. */
import type { Editor, EditorEvent } from "hugerte";

type CommandEvent = EditorEvent<{ command: string; value?: unknown }>;

export function prepareCommand(editor: Editor, prepare: (event: CommandEvent) => void): void {
  editor.on("PreInit", () => {
    editor.on("BeforeExecCommand", (event) => {
      if (!event.isDefaultPrevented()) prepare(event);
    });
  });
}
