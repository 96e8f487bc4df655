import { useEffect, useEffectEvent } from "react";
import { useConfigField } from "../../ui-kit/form-kit/useConfigField";

/** As long as it applies, the field of the surrounding form has this value and no other. */
export function useForcedValue<Value>(name: string, forcedValue: Value, applies: boolean): void {
  const { value, setValue } = useConfigField<Value>(name);
  const force = useEffectEvent(() => setValue(forcedValue));
  const isDue = applies && value !== forcedValue;
  useEffect(() => {
    if (isDue) force();
  }, [isDue]);
}
