/*
 * Lets a colour be chosen by dragging, as hex digits, as numbers or from presets, and reports it
 * as text. Each way ends in `choose`, which shows the colour, remembers its text and calls
 * `onChoose`; dragging changes only what is shown until it ends. A `color` that differs from the
 * remembered text counts as set from outside and replaces what is shown, so the parent must hand
 * the chosen text back unchanged.
 */
import { css } from "@emotion/react";
import { type ReactNode, useLayoutEffect, useRef, useState } from "react";
import { HexColorInput, type RgbaColor, RgbaColorPicker } from "react-colorful";
import { useTranslate } from "../../../core/adapters/i18n";
import { UiCommonsColors } from "../uiCommons";
import { toColorText, toHexText, toRgba } from "./colorText";

export interface ColorPickerProps {
  color: string;
  /** Called when a choice is completed, not while it is dragged. */
  onChoose: (color: string) => void;
  /**
   * Each serves as key, accessible name and background, so they must differ from one another and
   * be valid in CSS.
   */
  presetColors?: string[];
}

/**
 * `name` ends the key of the translated label. `max` bounds the number field and also sets its
 * step: 0.1 where it is 1, otherwise 1.
 */
const channels = [
  { channel: "r", name: "red", max: 255 },
  { channel: "g", name: "green", max: 255 },
  { channel: "b", name: "blue", max: 255 },
  { channel: "a", name: "opacity", max: 1 },
] as const;

export function ColorPicker({ color: text, onChoose, presetColors = [] }: ColorPickerProps): ReactNode {
  const t = useTranslate();
  // Colour and text are kept together but move apart during a drag: the colour follows the pointer
  // while the text stays, so the comparison below does not take the drag for a change from
  // outside.
  const [{ color, chosenText }, setShown] = useState(() => ({ color: toRgba(text), chosenText: text }));
  // Somebody else has set another colour.
  if (text !== chosenText) setShown({ color: toRgba(text), chosenText: text });

  // `isFromNumbers` is true only for the number fields and is passed on to the making of the text.
  const choose = (next: RgbaColor, isFromNumbers = false) => {
    const nextText = toColorText(next, isFromNumbers);
    // Remembered along with the call, so that the same text coming back as `color` is not read in
    // again.
    setShown({ color: next, chosenText: nextText });
    onChoose(nextText);
  };
  const area = useRef<HTMLDivElement>(null);
  // The library names its sliders in English.
  useLayoutEffect(() => {
    // Relies on the order in which the library renders its sliders. There is no dependency list,
    // so this runs after every render and the spoken hex value keeps up with a drag.
    const [shade, hue, opacity] = area.current?.querySelectorAll<HTMLElement>("[role=slider]") ?? [];
    if (!shade || !hue || !opacity) return;
    shade.ariaLabel = t("color-picker.color");
    shade.ariaValueText = toHexText(color);
    hue.ariaLabel = t("color-picker.hue");
    opacity.ariaLabel = t("color-picker.opacity");
  });
  // The hex field reports unfinished input too. Only "#" with six digits, 7 characters, is taken,
  // so "#abc" changes nothing yet. Hex digits here carry no opacity, so the present one is kept.
  return (
    <div ref={area} css={look}>
      <RgbaColorPicker
        color={color}
        onChange={(next) => setShown({ color: next, chosenText })}
        onChangeEnd={(next) => choose(next)}
      />
      <div className="numbers">
        <label>
          <HexColorInput
            prefixed
            color={toHexText(color)}
            onChange={(hex) => hex.length === 7 && choose({ ...toRgba(hex), a: color.a })}
          />
          Hex
        </label>
        {channels.map(({ channel, name, max }) => (
          <label key={channel}>
            <input
              type="number"
              aria-label={t(`color-picker.${name}`)}
              {...{ min: 0, max, step: max === 1 ? 0.1 : 1, value: color[channel] }}
              onChange={({ target }) => {
                // An empty field would give NaN, and 300 for red is out of range; both are passed
                // over. Validity includes the step, so an opacity of 0.25 is not taken while 0.3
                // is.
                if (target.value && target.validity.valid)
                  choose({ ...color, [channel]: target.valueAsNumber }, true);
              }}
            />
            {channel.toUpperCase()}
          </label>
        ))}
      </div>
      {presetColors.length > 0 && (
        <div className="presets">
          {presetColors.map((preset) => (
            <button
              key={preset}
              type="button"
              aria-label={preset}
              style={{ background: preset }}
              onClick={() => choose(toRgba(preset))}
            />
          ))}
        </div>
      )}
    </div>
  );
}

/**
 * The wider first column holds the hex field, the four equal ones the channels. Browsers hide the
 * arrows of number fields in different ways, hence both `appearance` rules.
 */
const look = css`
  .react-colorful {
    width: 200px;
    height: 170px;
  }

  .numbers {
    display: grid;
    grid-template-columns: 62px repeat(4, 1fr);
    gap: 4px;
    margin-top: 10px;
    font-size: 11px;
    text-align: center;
  }

  input {
    min-height: 28px;
    margin: 0;
    padding: 2px;
    border: 1px solid ${UiCommonsColors.COLOR_BORDER};
    border-radius: 3px;
    font-size: 11px;
    text-align: center;
    appearance: textfield;
  }

  input::-webkit-inner-spin-button {
    appearance: none;
  }

  .presets {
    display: flex;
    flex-wrap: wrap;
    gap: 8px;
    margin-top: 10px;
  }

  .presets > button {
    width: 20px;
    height: 20px;
    border: 1px solid ${UiCommonsColors.COLOR_BORDER};
    border-radius: 3px;
  }
`;
