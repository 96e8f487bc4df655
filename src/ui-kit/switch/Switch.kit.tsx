/*
 * Shows the switch off and on, enabled and disabled, in one row, with `touchActiveState` on one of
 * them.
 */
import { Switch } from "./Switch";

export const title = "Switches";

export default function Switches() {
  return (
    <div className="kit-row">
      <Switch label="Off" />
      <Switch label="On" status touchActiveState />
      <Switch label="Off, disabled" disabled />
      <Switch label="On, disabled" status disabled />
    </div>
  );
}
