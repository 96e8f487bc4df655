/*
 * Opens a `Modal` from a button. The open state lives here: the content's `close` only calls
 * `onClose`, and the modal goes away because that sets `isShown` to false.
 */
import { useState } from "react";
import { Modal } from "./Modal";

export const title = "Modal";

export default function Modals() {
  const [isShown, setShown] = useState(false);
  return (
    <>
      <button type="button" className="button" onClick={() => setShown(true)}>
        Modal
      </button>
      <Modal
        isShown={isShown}
        onClose={() => setShown(false)}
        content={(close) => (
          <>
            <h3>Gefällt 24 Personen</h3>
            <p>Anna Bauer, Mehmet Yılmaz und 22 weitere</p>
            <button type="button" className="positive" onClick={close}>
              Fertig
            </button>
          </>
        )}
      />
    </>
  );
}
