/** The settings that every widget has: title, devices and, for administrators, the groups that see it. */
import { useFormikContext } from "formik";
import { type ReactNode, useEffect } from "react";
import { useConfigText } from "../ConfigI18nProvider";
import { ConfigInputOption } from "../ConfigInputOption";
import { DeviceCheckboxField, DeviceIcon, type DeviceIconProps } from "../DeviceCheckboxField";
import { GroupsSelectField } from "../fields/GroupsSelectField";
import { RadioField } from "../fields/RadioField";
import type { OptionLoader } from "../fields/usePagedOptions";
import { DeviceCheckboxWrapper, GroupVisibilityWrapper } from "../GeneralConfigSection";
import { SelectionInput } from "../SelectionInput";
import { TextField } from "../TextField";
import { useConfigField } from "../useConfigField";
import { useHint } from "../useHint";
import { BaseConfigSection, BaseSectionTitle } from "../WidgetConfigLayout";
import { type GroupOption, GroupVisibilityType, type WidgetConfigValues } from "../WidgetConfigSchema";

export interface GeneralSectionProps {
  isAdmin?: boolean;
  /**
   * Without a loader even an administrator gets no choice of groups.
   */
  loadGroups?: OptionLoader<GroupOption>;
}

/**
 * Reads and writes the surrounding Formik form by field name, so it works only inside one whose
 * values have the keys of WidgetConfigValues.
 */
export function GeneralSection({ isAdmin, loadGroups }: GeneralSectionProps): ReactNode {
  const text = useConfigText();
  const hint = useHint();
  // Called on every render, as hooks must be, even when the group choice below is not drawn. The
  // flag decides whether it does anything.
  useGroupsOnlyWhileSelected(isAdmin);
  return (
    <BaseConfigSection>
      <BaseSectionTitle>{text("General")}</BaseSectionTitle>
      <ConfigInputOption label={text("Title")}>
        <TextField name="widgetTitle" autoComplete="off" />
      </ConfigInputOption>
      <ConfigInputOption
        label={text("Device visibility")}
        hint={hint("Set on which devices <0/>this widget should be visible.", {
          label: "Hint: Set on which devices this widget should be visible.",
          isBold: true,
        })}
      >
        <DeviceCheckboxWrapper>
          <DeviceSwitch name="webVisibility" device="desktop" label={text("Desktop")} />
          <DeviceSwitch name="mobileVisibility" device="mobile" label={text("Mobile")} />
        </DeviceCheckboxWrapper>
      </ConfigInputOption>
      {isAdmin && loadGroups && (
        <ConfigInputOption label={text("Visibility in the app")}>
          <GroupVisibility loadGroups={loadGroups} />
        </ConfigInputOption>
      )}
    </BaseConfigSection>
  );
}

/** Whoever turns to "all users" starts from an empty selection again. */
function useGroupsOnlyWhileSelected(isAdmin = false): void {
  const { values, setFieldValue } = useFormikContext<WidgetConfigValues>();
  // True while an administrator's form holds groups that its type does not use. With type "all"
  // and one group, 1 !== 0 makes it true; once the list is [] it is false. A missing list has the
  // length undefined, which is not 0 either, so it is replaced by [] too. For anyone else the list
  // stays as it came, since they cannot see or change it here.
  const isSpare =
    isAdmin &&
    values.groupVisibilityType !== GroupVisibilityType.SELECTED &&
    values.groupVisibility?.length !== 0;
  // The form is changed in an effect because setting its state during rendering would update
  // another component mid-render. The emptied list turns isSpare false, so the effect does not
  // repeat itself.
  useEffect(() => {
    if (isSpare) void setFieldValue("groupVisibility", []);
  }, [isSpare, setFieldValue]);
}

interface DeviceSwitchProps extends Pick<DeviceIconProps, "device"> {
  name: string;
  label: string;
}

/**
 * The label is only read out, as the name of the switch; what is drawn is the device icon. A
 * change stores the opposite of the value last rendered and does not look at the event.
 */
function DeviceSwitch({ name, device, label }: DeviceSwitchProps): ReactNode {
  const { value, setValue, touch } = useConfigField<boolean>(name);
  // A value that is not set counts as off, which also keeps the input controlled from the first
  // render.
  const checked = Boolean(value);
  return (
    <SelectionInput
      type="checkbox"
      role="switch"
      aria-label={label}
      aria-checked={checked}
      {...{ name, checked }}
      onChange={() => setValue(!checked)}
      onBlur={touch}
    >
      <DeviceCheckboxField checked={checked}>
        <DeviceIcon {...{ device, checked }} />
      </DeviceCheckboxField>
    </SelectionInput>
  );
}

/**
 * The group select is mounted only while the type is "selected". Turning to "all" removes it and
 * also makes useGroupsOnlyWhileSelected empty the list, so turning back shows a select without
 * groups.
 */
function GroupVisibility({ loadGroups }: { loadGroups: OptionLoader<GroupOption> }): ReactNode {
  const text = useConfigText();
  const { value } = useConfigField<GroupVisibilityType>("groupVisibilityType");
  // Both radios carry the same name because they are two answers for one form value.
  const choice = { name: "groupVisibilityType" };
  const [all, selected] = [text("For all users"), text("For selected groups")];
  return (
    <GroupVisibilityWrapper>
      <RadioField {...choice} value={GroupVisibilityType.ALL} label={all} ariaLabel={all} />
      <RadioField {...choice} value={GroupVisibilityType.SELECTED} label={selected} ariaLabel={selected} />
      {value === GroupVisibilityType.SELECTED && (
        <GroupsSelectField
          name="groupVisibility"
          loadOptions={loadGroups}
          aria-label={text("Search groups...")}
          placeholder={text("Search groups...")}
          loadingMessage={text("Loading groups...")}
          noOptionsMessage={text("No groups found.")}
        />
      )}
    </GroupVisibilityWrapper>
  );
}
