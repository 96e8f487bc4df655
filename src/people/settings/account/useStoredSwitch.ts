/** A switch that shows a choice at once. Choices are saved one after the other, and the last one counts. */
import { useRef, useState } from "react";
import { inTime } from "../../../core/api/inTime";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";

/** `readStored` tells what holds after a save, or after its failure. */
export function useStoredSwitch(
  readStored: () => boolean,
  save: (isOn: boolean) => Promise<void>,
): [isOn: boolean, change: (isOn: boolean) => Promise<void>] {
  const [isOn, setOn] = useState(readStored);
  const last = useRef(Promise.resolve());
  const change = async (next: boolean) => {
    setOn(next);
    const saving = last.current.then(() => inTime(save(next))).catch(defaultOnError);
    last.current = saving;
    await saving;
    if (last.current === saving) setOn(readStored());
  };
  return [isOn, change];
}
