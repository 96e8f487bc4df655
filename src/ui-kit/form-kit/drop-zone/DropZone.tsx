/** Takes files that are dropped, or chosen after a click. */
import { type ReactNode, useState } from "react";
import "./drop-zone.css";

export interface DropZoneProps {
  onFiles: (files: File[]) => void;
  /** The choice of files opens. */
  onOpen?: () => void;
  /** As in a file input. What is dropped may be anything else. */
  accept?: string;
  multiple?: boolean;
  isInvalid?: boolean;
  className?: string;
  children: ReactNode;
}

export function DropZone(props: DropZoneProps): ReactNode {
  const { onFiles, onOpen, accept, multiple, isInvalid, className = "", children } = props;
  const [isOver, setOver] = useState(false);
  const take = (files: FileList | null) => {
    const list = [...(files ?? [])];
    if (list.length > 0) onFiles(multiple ? list : list.slice(0, 1));
  };
  return (
    <label
      className={`drop-zone ${className} ${isOver ? "is-over" : ""}`}
      onDragOver={(event) => {
        event.preventDefault();
        setOver(true);
      }}
      onDragLeave={() => setOver(false)}
      onDrop={(event) => {
        event.preventDefault();
        setOver(false);
        take(event.dataTransfer.files);
      }}
    >
      <input
        type="file"
        {...{ accept, multiple }}
        aria-invalid={isInvalid || undefined}
        onClick={onOpen}
        onChange={({ target }) => {
          take(target.files);
          // The same file can be chosen again.
          target.value = "";
        }}
      />
      {children}
    </label>
  );
}
