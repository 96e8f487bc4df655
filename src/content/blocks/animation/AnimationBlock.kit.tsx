/*
 * Offers a button for each animation type; a press plays it over the page after one second, unless
 * reduced motion is preferred.
 */
import { celebrate } from "./celebrate";
import { ANIMATION_TYPES } from "./animationTypes";

export const title = "Content: celebration";

export default function Animations() {
  return (
    <div className="kit-row">
      {ANIMATION_TYPES.map((type) => (
        <button key={type} type="button" className="button" onClick={() => celebrate(document.body, type)}>
          {type}
        </button>
      ))}
    </div>
  );
}
