/*
 * Shows the form kit's switches, radio options and device tiles together, some of them disabled.
 * The controls keep no choice of their own here: `Choices` holds the state, passes it down as
 * `checked` or `status`, and a change comes back through a callback that sets it and renders anew.
 * The disabled ones have fixed values and no callback.
 */
import { type ReactNode, useState } from "react";
import { DeviceCheckboxField, DeviceIcon } from "./DeviceCheckboxField";
import { DeviceCheckboxWrapper } from "./GeneralConfigSection";
import { CheckIndicator, CheckWrapper, Container, Label, Wrapper } from "./RadioFieldStyles";
import { SelectionInput } from "./SelectionInput";
import { StatusToggle } from "./StatusToggle";
import { ToggleSwitch } from "./ToggleSwitch";

export const title = "Form kit: switches and choices";

/**
 * `value` is both the text and the identity of the option. The shared `name` makes the browser
 * treat the inputs as one group.
 */
function Radio({ value, chosen, onChoose }: Record<"value" | "chosen", string> & { onChoose: () => void }) {
  return (
    <Container>
      <SelectionInput type="radio" name="kit-radio" checked={value === chosen} onChange={onChoose}>
        <Wrapper>
          <CheckWrapper>{value === chosen && <CheckIndicator />}</CheckWrapper>
          <Label>{value}</Label>
        </Wrapper>
      </SelectionInput>
    </Container>
  );
}

export default function Choices(): ReactNode {
  // Two switches share this state, so using one also moves the other.
  const [isOn, setOn] = useState(true);
  // Has to equal one of the values listed below, or no option starts as chosen.
  const [chosen, setChosen] = useState("For all users");
  // The keys are the device names. Switching `mobile` copies the object and flips that one entry,
  // which gives true for both.
  const [devices, setDevices] = useState({ desktop: true, mobile: false });
  return (
    <>
      <div className="kit-row">
        <ToggleSwitch checked={isOn} onChange={setOn} label="On" offLabel="Off" ariaLabel="Comments" />
        <ToggleSwitch checked disabled ariaLabel="Comments, disabled" />
        <StatusToggle status={isOn} onClick={() => setOn(!isOn)} aria-label="Active colleagues" />
        <StatusToggle status={false} disabled aria-label="Active colleagues, disabled" />
      </div>
      {["For all users", "For selected groups"].map((value) => (
        <Radio key={value} {...{ value, chosen }} onChoose={() => setChosen(value)} />
      ))}
      <DeviceCheckboxWrapper>
        {(["desktop", "mobile"] as const).map((device) => (
          <SelectionInput
            key={device}
            type="checkbox"
            role="switch"
            aria-label={device}
            checked={devices[device]}
            onChange={() => setDevices({ ...devices, [device]: !devices[device] })}
          >
            <DeviceCheckboxField checked={devices[device]}>
              <DeviceIcon device={device} checked={devices[device]} />
            </DeviceCheckboxField>
          </SelectionInput>
        ))}
      </DeviceCheckboxWrapper>
    </>
  );
}
