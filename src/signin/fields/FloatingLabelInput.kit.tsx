import type { ReactNode } from "react";
import { revealPassword } from "./revealPassword";
import { FloatingLabelInput } from "./FloatingLabelInput";

export const title = "Floating label";

export default function FloatingLabels(): ReactNode {
  const email = { type: "email", label: "Email address", placeholder: "Your email address", icon: "email" };
  return (
    <div
      className="sign-in"
      style={{ width: 320 }}
      onClick={({ nativeEvent }) => revealPassword(nativeEvent)}
    >
      <FloatingLabelInput {...email} description="Only you can see it." />
      <FloatingLabelInput {...email} value="lena@zavik.example" />
      <FloatingLabelInput {...email} value="lena@zavik.example" disabled />
      <FloatingLabelInput
        type="password"
        label="Password"
        placeholder="Your password"
        value="demo"
        revealable
      />
    </div>
  );
}
