/** For a toggle of the toolbar: it is on while the caret stands where the test holds. */
import type { Editor } from "./hugerte";

interface Toggle {
  setActive(isActive: boolean): void;
}

export const followNode = (editor: Editor, test: () => boolean) => (toggle: Toggle) => {
  const update = () => toggle.setActive(test());
  update();
  editor.on("NodeChange", update);
  return () => void editor.off("NodeChange", update);
};
