/*
 * Shows the form for joining a group with sample inputs and branding texts; the two colours come
 * last and win over spread values of the same name.
 */
import { brandingTexts } from "../../content/config/brandingColors";
import { sampleInputs } from "../samples";
import { GroupSubscriptionConfigForm } from "./GroupSubscriptionConfigForm";

export const title = "Widget form: joining a group";

export default function GroupSubscriptionForm() {
  return (
    <GroupSubscriptionConfigForm
      {...sampleInputs}
      {...brandingTexts}
      defaultBgColor="#1a66d1"
      defaultTextColor="#ffffff"
    />
  );
}
