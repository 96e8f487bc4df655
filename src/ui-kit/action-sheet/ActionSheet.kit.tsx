/*
 * Two buttons open the action sheet and the question through the runtime adapter, as other code
 * would, rather than by rendering the components here. The answers are discarded.
 */
import { getRuntimeAdapter } from "../../core/adapters/runtime";

export const title = "Action sheet and question";

/**
 * Each name becomes an action that merely returns it, so choosing one has no further effect.
 */
const actions = ["Foto aufnehmen", "Aus der Mediathek wählen", "Dokument wählen"];

function showActions(): void {
  void getRuntimeAdapter().showActions({
    title: "Datei anhängen",
    actions: actions.map((name) => ({ title: name, action: () => name })),
  });
}

function confirm(): void {
  void getRuntimeAdapter().confirm({
    title: "Chat verlassen?",
    message: "Sie sehen neue Nachrichten dann nicht mehr.",
    confirmButtonTitle: "Verlassen",
    cancelButtonTitle: "Bleiben",
  });
}

export default function Surfaces() {
  return (
    <div className="kit-row">
      <button type="button" className="button" onClick={showActions}>
        Action sheet
      </button>
      <button type="button" className="button" onClick={confirm}>
        Question
      </button>
    </div>
  );
}
